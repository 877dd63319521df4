import { computed, shallowRef } from 'vue'
import type { MemberScoreRow } from '@/api/match'
import type { Id } from '@/common/request'
import { isSame } from '@/common/request'
import { ask, onHide, onUnload } from '@/host'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { type StatisticsField, columnsOf } from '../statistics'
import { type Edit, applied, joined, valueOf } from './edits'
import { type Listener, readSheet, rowOf, type Sheet, useScoreQueue } from './scoreQueue'

/** What the members of a team did in an against. Changes show at once, and the queue sends them. */
export function useMemberScores(match: { matchId: Id; againstId: Id }, listener: Pick<Listener, 'onSaved' | 'onSent'>) {
  const page = usePage()
  const teamId = shallowRef<Id>()
  const keyWord = shallowRef('')
  const sheet = useRecord(() => readSheet(match, teamId.value!, keyWord.value))
  const queue = useScoreQueue(match, { ask: askUser, onRead: refresh, ...listener })

  /** Those who are listed get what the server holds of them. */
  function refresh(team: Id, { rows, columns }: Sheet) {
    const shown = sheet.record.value
    if (!shown || !isSame(team, teamId.value)) return
    const fresh = shown.rows.map((row) => rowOf(rows, row.memberId) ?? row)
    sheet.record.value = { columns, rows: fresh }
  }

  let hasClosed = false

  /** Who has left the page is asked over the one that he sees now. */
  async function askUser(question: string) {
    const answer = hasClosed ? undefined : await page.ask(question)
    return hasClosed ? (answer ?? ask(question, { isBinding: true })) : answer
  }

  const editOf = ({ memberId }: MemberScoreRow, field: StatisticsField) => queue.find({ memberId, field })
  const edit = ({ memberId }: MemberScoreRow, field: StatisticsField) =>
    queue.findOrAdd({ teamId: teamId.value!, memberId, field })

  function textOf(row: MemberScoreRow, field: StatisticsField) {
    const { sent, waiting } = editOf(row, field) ?? {}
    if (waiting?.typed && !waiting.added) return waiting.typed.text
    return String(applied(applied(valueOf(row, field), sent?.change), waiting))
  }

  const isFailed = (row: MemberScoreRow, field: StatisticsField) => Boolean(editOf(row, field)?.isFailed)

  /** Of what the fields show, but for what did not go out. */
  function sumOf(field: StatisticsField) {
    const rows = sheet.record.value?.rows ?? []
    return rows.reduce((sum, row) => sum + (isFailed(row, field) ? valueOf(row, field) : Number(textOf(row, field))), 0)
  }

  function type(row: MemberScoreRow, field: StatisticsField, text: string) {
    if (text === textOf(row, field)) return
    const { sent, waiting } = editOf(row, field) ?? {}
    const before = waiting?.typed?.before ?? applied(valueOf(row, field), sent?.change)
    Object.assign(edit(row, field), { waiting: { typed: { text, before }, added: 0 }, isDue: false })
  }

  /** Leaving a field saves what was typed there, unless that stood there before, and what did not go out. */
  function leave(left: Edit | undefined) {
    if (!left?.waiting && !left?.isFailed) return
    if (!left.sent && applied(NaN, left.waiting) === left.waiting?.typed?.before) {
      return void Object.assign(left, { waiting: undefined, isDue: false, isFailed: false })
    }
    left.isDue = true
    void queue.send()
  }

  function addOne(row: MemberScoreRow, field: StatisticsField) {
    const changed = edit(row, field)
    changed.waiting = joined(changed.waiting ?? { added: 0 }, { added: 1 })
    changed.isDue = true
    void queue.send()
  }

  // The page may close, and the app go to the background, while the user is still in a field.
  const leaveAll = () => [...queue.edits.values()].forEach(leave)
  onHide(leaveAll)
  onUnload(() => {
    hasClosed = true
    queue.leave()
    leaveAll()
  })

  return {
    teamId,
    keyWord,
    sheet,
    columns: computed(() => columnsOf(sheet.record.value?.columns ?? [])),
    isFailed,
    textOf,
    sumOf,
    type,
    leave: (row: MemberScoreRow, field: StatisticsField) => leave(editOf(row, field)),
    addOne,
  }
}

export type MemberScores = ReturnType<typeof useMemberScores>
