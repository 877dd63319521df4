import { uploadFile } from '@/api/upload'
import { FILE_KIND } from '@/common/enums'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { deepClone } from '@/libs/tool'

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

type Part = { [name: string]: Part }

/** Puts what was changed here since the load into the record as it stands by now: others add photos, too. */
export function putChanges(changed: object, loaded: object, now: object) {
  const [before, held] = [loaded, now] as [Part, Part]
  for (const [name, value] of Object.entries(changed as Part)) {
    if (value && typeof value === 'object') putChanges(value, before[name] ?? {}, held[name] ?? {})
    else if (value !== before[name]) held[name] = value
  }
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
  let loaded: Podium | null = null
  const podium = useRecord(async () => {
    loaded = await load()
    return deepClone(loaded)
  })
  const send = useChange({ send: save })

  const submit = exclusive(async () => {
    const { value: record } = podium.record
    if (!record) return false
    const isStored = await page.wait(() => storePictures(record), '图片上传中')
    // Whoever has left the page drops what he had chosen.
    if (!(await page.whenSeen())) return false
    if (!isStored) return void showToast('图片上传失败，请重试')
    const now = await page.wait(load)
    if (!now) return false
    putChanges(record, loaded!, now)
    return Boolean(await send(now))
  })

  return { podium, submit }
}
