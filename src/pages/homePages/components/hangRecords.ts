/*
 * Reads a list of stored records from the server and deletes one entry or all of them. A deletion
 * that went through replaces the held list on the spot, without another load; a refused one
 * reloads it, so the page shows what the server still has.
 */
import { computed, reactive } from 'vue'
import { type HangRecord, deleteHangRecord, getHangRecord as loadHangRecord } from '@/api/activity'
import { isSame, listOf } from '@/common/request'
import { useChange } from '@/libs/change'
import { useRecord } from '@/libs/record'

/** What a deletion takes. */
const ONE = 1
const ALL = 2

/** The friends whom the user signed up before. */
export function useHangRecords() {
  async function load() {
    const reply = await loadHangRecord()
    return reply && listOf(reply)
  }

  const { record, failure, reload, update } = useRecord(load)
  const remove = useChange({
    send: deleteHangRecord,
    // Judged by a fresh list: after ALL a single remaining entry means it is not done, after ONE
    // only the deleted id must be gone. A load without a reply is not taken as success.
    async isDone(deletion) {
      const left = await load()
      return left && !left.some(({ id }) => deletion.type === ALL || isSame(id, deletion.id))
    },
    onRefused: reload,
  })

  /** Both tell whether it is done. */
  async function delItem({ id }: HangRecord) {
    const isDone = Boolean(await remove({ type: ONE, id }))
    if (isDone) void update((record.value ?? []).filter((other) => other.id !== id))
    return isDone
  }

  async function delAllUser() {
    const isDone = Boolean(await remove({ type: ALL }))
    if (isDone) void update([])
    return isDone
  }

  return reactive({ list: computed(() => record.value ?? []), failure, getHangRecord: reload, delItem, delAllUser })
}
