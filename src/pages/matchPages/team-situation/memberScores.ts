import { useEventListener } from '@vueuse/core'
import { computed, reactive, shallowRef, watch } from 'vue'
import {
  type MemberScoreRow,
  type StatisticsColumn,
  GMMatchStatisticsTab,
  GMMemberScoreList,
  GMUpdateMemberScore,
} from '@/api/match'
import { type Id, isSame, listOf } from '@/common/request'
import { showToast } from '@/common/util'
import { onHide, onUnload } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { NO_REPLY, replyOf } from '@/libs/request'
import { useUserStore } from '@/store/modules/user'
import { type Column, type StatisticsField, columnsOf, placeOf } from '../statistics'
import { type Change, type Edit, applied, joined, sumOf, valueOf } from './edits'

/** In milliseconds, once the page has closed. */
const RETRY_AFTER = 10_000

/** The saves of closed pages that found no network yet. */
const leftBehind = new Set<() => Promise<unknown>>()

/** Who comes back would count once more what he does not see yet. */
export const saveLeftBehind = () => Promise.all([...leftBehind].map((save) => save()))

interface Sheet {
  rows: MemberScoreRow[]
  columns: StatisticsColumn[]
}

const rowOf = (rows: MemberScoreRow[], memberId: Id) => rows.find((row) => isSame(row.memberId, memberId))

/**
 * What the members of a team did in an against. Several judges write at once, so every change counts from what the
 * server holds when it is sent. Changes show at once and are saved in turn.
 */
export function useMemberScores(
  { matchId, againstId }: { matchId: Id; againstId: Id },
  onSaved: (teamId: Id, teamScore: number) => void,
) {
  const page = usePage()
  const teamId = shallowRef<Id>()
  const keyWord = shallowRef('')

  /** With the columns: the organiser may change them at any time, and with them the index of each. */
  async function ask(team: Id, word = ''): Promise<Sheet | null> {
    const [rows, columns] = await Promise.all([
      GMMemberScoreList({ againstId, teamId: team, keyWord: word }),
      GMMatchStatisticsTab({ matchId }),
    ])
    return rows && columns && { rows: listOf(rows), columns: listOf(columns) }
  }
  const sheet = useRecord(() => ask(teamId.value!, keyWord.value))

  /** Those who are listed get what the server holds of them. */
  function refresh(team: Id, { rows, columns }: Sheet) {
    const shown = sheet.record.value
    if (!shown || !isSame(team, teamId.value)) return
    sheet.record.value = { columns, rows: shown.rows.map((row) => rowOf(rows, row.memberId) ?? row) }
  }

  /* What the user does. */

  const edits = reactive(new Map<string, Edit>())
  const keyOf = ({ memberId }: Pick<Edit, 'memberId'>, field: StatisticsField) => `${memberId} ${field}`
  const editOf = (row: MemberScoreRow, field: StatisticsField) => edits.get(keyOf(row, field))

  function edit(row: MemberScoreRow, field: StatisticsField) {
    const { memberId } = row
    const blank = { teamId: teamId.value!, memberId, field, isDue: false, isFailed: false }
    return editOf(row, field) ?? edits.set(keyOf(row, field), blank).get(keyOf(row, field))!
  }

  function textOf(row: MemberScoreRow, field: StatisticsField) {
    const { sent, waiting } = editOf(row, field) ?? {}
    if (waiting?.typed && !waiting.added) return waiting.typed.text
    return String(applied(applied(valueOf(row, field), sent?.change), waiting))
  }

  function type(row: MemberScoreRow, field: StatisticsField, text: string) {
    const shown = textOf(row, field)
    if (text === shown) return
    const before = editOf(row, field)?.waiting?.typed?.before ?? Number(shown)
    Object.assign(edit(row, field), { waiting: { typed: { text, before }, added: 0 }, isDue: false })
  }

  /** Leaving a field saves what was typed there, unless that stood there before, and what did not go out. */
  function leave(left: Edit | undefined) {
    if (!left?.waiting && !left?.isFailed) return
    if (!left.sent && applied(NaN, left.waiting) === left.waiting?.typed?.before) return drop(left)
    left.isDue = true
    void saveAll()
  }

  function addOne(row: MemberScoreRow, field: StatisticsField) {
    const changed = edit(row, field)
    changed.waiting = joined(changed.waiting ?? { added: 0 }, { added: 1 })
    changed.isDue = true
    void saveAll()
  }

  const drop = (done: Edit) => void edits.delete(keyOf(done, done.field))

  /* Saving. */

  let isLeft = false
  let retry: ReturnType<typeof setTimeout> | undefined

  const user = useUserStore()
  let judge: Id | undefined

  /** Whoever signs in after him sends none of his scores: they wait. */
  function isJudgeHere() {
    judge ??= user.userinfo.userId
    return judge === undefined || isSame(judge, user.userinfo.userId)
  }

  const saveAll: () => Promise<void> = exclusive(async () => {
    if (!isJudgeHere()) return later()
    const next = () => [...edits.values()].find(({ isDue }) => isDue)
    try {
      for (let due = next(); due; due = next()) {
        await save(due)
        if (!due.waiting) drop(due)
      }
      leftBehind.delete(saveAll)
    } catch {
      // They go out with the next change, or as soon as the network is back.
      for (const waiting of edits.values()) waiting.isFailed = waiting.isDue
      if (!retry) void showToast(NO_REPLY)
      later()
    }
  })

  /** No score is lost because its judge has left the page. */
  function later() {
    if (!isLeft) return
    leftBehind.add(saveAll)
    clearTimeout(retry)
    retry = setTimeout(saveAll, RETRY_AFTER)
  }

  // The page may close, and the app go to the background, while the user is still in a field.
  const leaveAll = () => [...edits.values()].forEach(leave)
  onHide(leaveAll)
  onUnload(() => {
    isLeft = true
    leaveAll()
  })
  useEventListener('online', saveAll)
  watch(() => user.userinfo.userId, saveAll)

  /** Rejects without a reply. What is refused waits until the user comes back to it. */
  async function save(changed: Edit, isRepeated = false): Promise<void> {
    const { teamId: team, memberId, field, sent } = changed
    const held = await ask(team)
    const row = held && rowOf(held.rows, memberId)
    if (!row) return void Object.assign(changed, { isDue: false, isFailed: true })
    const before = valueOf(row, field)
    const change = sent?.before === before ? joined(sent.change, changed.waiting) : changed.waiting
    Object.assign(changed, { sent: undefined, waiting: undefined, isDue: false, isFailed: false })
    refresh(team, held)
    const index = placeOf(field, held.columns)
    if (!change || index < 0 || !(await isWanted(row, columnsOf(held.columns)[index]!, change))) return

    changed.sent = { change, before }
    const score = applied(before, change)
    const rows = held.rows.map((other) => (other === row ? { ...row, [field]: score } : other))
    const values = { againstId, teamId: team, memberId, index, score, teamScore: sumOf(rows, 'ownerScore') }
    let reply
    try {
      reply = await GMUpdateMemberScore(values)
    } catch (error) {
      changed.isDue = true
      if (isRepeated) throw error
      return save(changed, true)
    }
    changed.sent = undefined
    if (!reply) return void Object.assign(changed, { waiting: joined(change, changed.waiting), isFailed: true })
    refresh(team, { ...held, rows })
    onSaved(team, values.teamScore)
    await replyOf(checkTotal(values, field))
  }

  /** Nobody replaces unseen what a colleague has just saved. */
  async function isWanted(row: MemberScoreRow, { name, field }: Column, change: Change) {
    const before = valueOf(row, field)
    const score = applied(before, change)
    if (score === before) return false
    const isSeen = !change.typed || change.typed.before === before
    return isSeen || page.ask(`${row.nickName}的${name}刚被更新为${before}，是否修改为${score}？`)
  }

  /** Who saved at the same moment did not know of this value, nor this phone of his. */
  async function checkTotal(saved: Parameters<typeof GMUpdateMemberScore>[0] & object, field: StatisticsField) {
    const { teamId: team, memberId, score } = saved
    const held = await ask(team)
    const row = held && rowOf(held.rows, memberId)
    if (!row || valueOf(row, field) !== score) return
    refresh(team, held)
    const teamScore = sumOf(held.rows, 'ownerScore')
    if (teamScore === saved.teamScore || !(await GMUpdateMemberScore({ ...saved, teamScore }))) return
    onSaved(team, teamScore)
    await checkTotal({ ...saved, teamScore }, field)
  }

  return {
    teamId,
    keyWord,
    sheet,
    columns: computed(() => columnsOf(sheet.record.value?.columns ?? [])),
    isFailed: (row: MemberScoreRow, field: StatisticsField) => Boolean(editOf(row, field)?.isFailed),
    textOf,
    type,
    leave: (row: MemberScoreRow, field: StatisticsField) => leave(editOf(row, field)),
    addOne,
  }
}

export type MemberScores = ReturnType<typeof useMemberScores>
