import { storeFile } from '@/api/upload'
import type { Code, FILE_KIND } from '@/common/enums'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { premissionCheck } from '@/libs/permission'
import { type MediaSource, chooseImage, cropImage } from '@/platform/media'
import { checkPermission, GRANTED } from '@/platform/permission'

export interface PhotoQuestion {
  type: Code<typeof FILE_KIND>
  sources?: MediaSource[]
  /** The camera that looks at the user. */
  isFront?: boolean
  /** What somebody is told who does not let the app take pictures. */
  refusal?: string
  /** Width by height: the photo is cut to it. */
  ratio?: number
  /** What the mask says while it is stored. */
  title?: string
}

/** Lets the user take or choose one photo, and stores it at once. Answers its address; nothing when there is none. */
export function usePhoto(question: () => PhotoQuestion) {
  const page = usePage()

  return exclusive(async () => {
    const { type, sources = ['album', 'camera'], isFront, refusal, ratio, title = '图片上传中' } = question()
    const hasCamera = sources.includes('camera')
    // For the album alone it explains itself, and phones that never grant it open the album all the same.
    if (!hasCamera) await checkPermission('WRITE_EXTERNAL_STORAGE')
    else if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE', refusal)) !== GRANTED) return
    const [photo] = await chooseImage({ count: 1, sources, isFront })
    if (!photo) return
    // One that can't be cut is stored whole.
    const filePath = ratio ? await cropImage(photo, ratio).catch(() => photo) : photo
    const store = () => storeFile({ filePath: filePath!, type }).catch(() => void showToast('图片上传失败，请重试'))
    const stored = filePath && (await page.wait(store, title))
    URL.revokeObjectURL(photo)
    if (filePath) URL.revokeObjectURL(filePath)
    return stored || undefined
  })
}
