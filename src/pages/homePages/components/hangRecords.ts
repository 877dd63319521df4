import { reactive, ref } from 'vue'
import { type HangRecord, deleteHangRecord, getHangRecord as loadHangRecord } from '@/api/activity'
import { listOf } from '@/common/request'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest, replyOf } from '@/libs/request'

/** What a deletion takes. */
const ONE = 1
const ALL = 2

/** The friends whom the user signed up before. */
export function useHangRecords() {
  const list = ref<HangRecord[]>([])

  async function getHangRecord() {
    list.value = listOf((await replyOf(loadHangRecord())) ?? [])
  }

  /** Both tell whether it is done. */
  const delItem = exclusive(async ({ id }: HangRecord) => {
    const isDone = await maskedRequest(deleteHangRecord({ type: ONE, id }))
    if (isDone) list.value = list.value.filter((record) => record.id !== id)
    return Boolean(isDone)
  })

  const delAllUser = exclusive(async () => {
    const isDone = await maskedRequest(deleteHangRecord({ type: ALL }))
    if (isDone) list.value = []
    return Boolean(isDone)
  })

  return reactive({ list, getHangRecord, delItem, delAllUser })
}
