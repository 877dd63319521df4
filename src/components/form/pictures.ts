import { type Ref, nextTick, shallowRef } from 'vue'
import { uploadFile } from '@/api/upload'
import type { Code, FILE_KIND } from '@/common/enums'
import { showToast } from '@/common/util'
import { onUnload } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { premissionCheck } from '@/libs/permission'
import { type MediaSource, chooseImage, cropImage } from '@/platform/media'
import { GRANTED } from '@/platform/permission'

export interface PictureOptions {
  type: Code<typeof FILE_KIND>
  max?: number
  /** Width by height: each picture is cut to it. */
  ratio?: number
  sources?: MediaSource[]
  /** The camera that looks at the user. */
  isFront?: boolean
  /** What somebody is told who does not let the app take pictures. */
  refusal?: string
  /** Each choice takes the place of the one before. */
  isReplacing?: boolean
}

const isLocal = (url: string) => /^(blob|data|file):/.test(url)
const letGo = (url: string) => URL.revokeObjectURL(url)

/** Pictures of a form, in a look of its own: addresses of the server, and local ones until `upload` has sent them. */
export function usePictures(urls: Ref<string[]>, options: () => PictureOptions) {
  const sending = shallowRef('')
  const failed = shallowRef<string[]>([])
  let hasLeft = false
  /** The chooser may still be on its way when the form is sent: what is chosen then goes along. */
  let arrival: Promise<void> | undefined

  async function choose() {
    const { max = 9, ratio, sources, isFront, refusal, isReplacing } = options()
    if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE', refusal)) !== GRANTED) return
    const chosen = await chooseImage({ count: isReplacing ? max : max - urls.value.length, sources, isFront })
    const pictures = ratio ? await cutAll(chosen, ratio) : chosen
    if (!pictures.length) return
    if (isReplacing) urls.value.forEach(letGo)
    urls.value = [...(isReplacing ? [] : urls.value), ...pictures].slice(0, max)
    await nextTick()
  }

  /** Who leaves the cutting does without that picture. */
  async function cutAll(chosen: string[], ratio: number) {
    const pictures: string[] = []
    for (const url of chosen) {
      const picture = await cropImage(url, ratio).catch(() => void showToast('图片无法裁剪，请换一张'))
      letGo(url)
      if (picture) pictures.push(picture)
    }
    return pictures
  }

  function remove(url: string) {
    urls.value = urls.value.filter((other) => other !== url)
    letGo(url)
  }

  /**
   * Sends what is local and gives all addresses. Nothing when a picture failed, or when the user has left the form: then
   * it must not be sent.
   */
  async function upload(): Promise<string[] | undefined> {
    await arrival?.catch(() => {})
    failed.value = []
    for (const url of urls.value.filter(isLocal)) {
      sending.value = url
      const stored = await uploadFile({ filePath: url, type: options().type })
      if (hasLeft) return
      if (stored) {
        urls.value = urls.value.map((other) => (other === url ? stored : other))
        await nextTick()
        letGo(url)
      } else failed.value = [...failed.value, url]
    }
    sending.value = ''
    if (!failed.value.length) return urls.value
    void showToast('图片上传失败，请重试')
  }

  onUnload(() => {
    hasLeft = true
    urls.value.forEach(letGo)
  })

  return {
    /** The one on its way, and those that the server has not. */
    sending,
    failed,
    add: exclusive(() => (arrival = choose())),
    remove,
    upload,
  }
}
