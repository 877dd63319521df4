import { uploadFile } from '@/api/upload'
import { FILE_KIND } from '@/common/enums'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'

/** A picture of this phone, which the server must never see named. */
const isLocal = (value: unknown): value is string => typeof value === 'string' && value.startsWith('blob:')

/** Stores the local pictures of a record one after another, those of its lists first. Answers whether all are stored. */
export async function storePictures(record: object): Promise<boolean> {
  const entries = Object.entries(record)
  for (const [, value] of entries) {
    if (value && typeof value === 'object' && !(await storePictures(value as object))) return false
  }
  for (const [name, value] of entries.filter(([, value]) => isLocal(value))) {
    const stored = await uploadFile({ filePath: value as string, type: FILE_KIND.album })
    if (!stored) return false
    Object.assign(record, { [name]: stored })
    URL.revokeObjectURL(value as string)
  }
  return true
}

/**
 * The podium of a finished match, whose photos are changed in the record itself. They stay on the phone until `submit`,
 * which answers whether they are saved.
 */
export function useMatchPhotos<Podium extends object>(
  load: () => Promise<Podium | null>,
  save: (podium: Podium) => Promise<object | null>,
) {
  const page = usePage()
  const podium = useRecord(load)
  const send = useChange({ send: save })

  const submit = exclusive(async () => {
    const { value: record } = podium.record
    if (!record) return false
    const isStored = await page.wait(() => storePictures(record), '图片上传中')
    // Whoever has left the page drops what he had chosen.
    if (!(await page.whenSeen())) return false
    if (!isStored) return void showToast('图片上传失败，请重试')
    return Boolean(await send(record))
  })

  return { podium, submit }
}
