import { computed, reactive } from 'vue'
import { type HangRecord, deleteHangRecord, getHangRecord as loadHangRecord } from '@/api/activity'
import { listOf } from '@/common/request'
import { useChange } from '@/libs/change'
import { useRecord } from '@/libs/record'

/** What a deletion takes. */
const ONE = 1
const ALL = 2

/** The friends whom the user signed up before. */
export function useHangRecords() {
  const { record, failure, reload } = useRecord(async () => {
    const reply = await loadHangRecord()
    return reply && listOf(reply)
  })
  const remove = useChange({ send: deleteHangRecord })

  /** Both tell whether it is done. */
  async function delItem({ id }: HangRecord) {
    const isDone = Boolean(await remove({ type: ONE, id }))
    if (isDone) record.value = record.value?.filter((other) => other.id !== id)
    return isDone
  }

  async function delAllUser() {
    const isDone = Boolean(await remove({ type: ALL }))
    if (isDone) record.value = []
    return isDone
  }

  return reactive({ list: computed(() => record.value ?? []), failure, getHangRecord: reload, delItem, delAllUser })
}
