import { useEventListener } from '@vueuse/core'
import { reactive, watch } from 'vue'
import {
  type MemberScoreRow,
  type StatisticsColumn,
  type TeamAgainst,
  GMMatchStatisticsTab,
  GMMemberScoreList,
  GMOutsInfo,
  GMUpdateMemberScore,
} from '@/api/match'
import { type Id, isSame, listOf } from '@/common/request'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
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

/** What the server holds of a team. */
export interface Sheet {
  rows: MemberScoreRow[]
  columns: StatisticsColumn[]
}

interface Match {
  matchId: Id
  againstId: Id
}

interface Listener {
  /** Whether the user wants it so. */
  ask: (question: string) => Promise<boolean | undefined>
  /** The columns only where they were asked for, too. */
  onRead: (teamId: Id, sheet: Partial<Sheet> & Pick<Sheet, 'rows'>) => void
  onSaved: (teamId: Id, teamScore: number) => void
}

type Save = NonNullable<Parameters<typeof GMUpdateMemberScore>[0]> & { field: StatisticsField }

export const rowOf = (rows: MemberScoreRow[], memberId: Id) => rows.find((row) => isSame(row.memberId, memberId))

/** With the columns: the organiser may change them at any time, and with them the index of each. */
export async function readSheet({ matchId, againstId }: Match, teamId: Id, keyWord = ''): Promise<Sheet | null> {
  const [rows, columns] = await Promise.all([
    GMMemberScoreList({ againstId, teamId, keyWord }),
    GMMatchStatisticsTab({ matchId }),
  ])
  return rows && columns && { rows: listOf(rows), columns: listOf(columns) }
}

/**
 * The scores of an against that the server does not have yet. They go out in turn, each counted from what the server
 * holds by then, for several judges write at once. None is lost because its judge has left the page.
 */
export function useScoreQueue(match: Match, { ask, onRead, onSaved }: Listener) {
  const { againstId } = match
  const edits = reactive(new Map<string, Edit>())
  const keyOf = ({ memberId, field }: Pick<Edit, 'memberId' | 'field'>) => `${memberId} ${field}`

  const find = (place: Pick<Edit, 'memberId' | 'field'>) => edits.get(keyOf(place))
  const drop = (done: Edit) => void edits.delete(keyOf(done))

  function findOrAdd(place: Pick<Edit, 'teamId' | 'memberId' | 'field'>) {
    const key = keyOf(place)
    return edits.get(key) ?? edits.set(key, { ...place, isDue: false, isFailed: false }).get(key)!
  }

  const user = useUserStore()
  let judge: Id | undefined

  /** Whoever signs in after him sends none of his scores: they wait. */
  function isJudgeHere() {
    judge ??= user.userinfo.userId
    return judge === undefined || isSame(judge, user.userinfo.userId)
  }

  /** The last save of each team whose total has not been looked at again. */
  const unchecked = new Map<Id, Save>()
  /** The typed scores that the judge wants to stay. */
  const kept = new Map<Id, number>()
  const next = () => [...edits.values()].find(({ isDue }) => isDue)

  const send: () => Promise<void> = exclusive(async () => {
    try {
      for (let due = next(); due || unchecked.size; due = next()) {
        if (!isJudgeHere()) return later()
        if (!due) await checkTotals()
        else {
          // A lost reply is not worth a word: the next try sees whether it counts.
          await sendOne(due).catch(() => sendOne(due!))
          if (!due.waiting && !due.sent) drop(due)
        }
      }
      leftBehind.delete(send)
    } catch {
      // They go out with the next change, or as soon as the network is back.
      for (const waiting of edits.values()) waiting.isFailed = waiting.isDue
      if (!retry) void showToast(NO_REPLY)
      later()
    }
  })

  let isLeft = false
  let retry: ReturnType<typeof setTimeout> | undefined

  function later() {
    if (!isLeft) return
    leftBehind.add(send)
    clearTimeout(retry)
    retry = setTimeout(send, RETRY_AFTER)
  }

  useEventListener('online', send)
  watch(() => user.userinfo.userId, send)

  /** Rejects without a reply. What is refused waits until the user comes back to it. */
  async function sendOne(changed: Edit): Promise<void> {
    const { teamId, memberId, field, sent } = changed
    // The total first: a colleague who saves just then is missing in it rather than in the rows.
    const [against, held] = await Promise.all([GMOutsInfo({ againstId }), readSheet(match, teamId)])
    const row = held && rowOf(held.rows, memberId)
    if (!row || !against) return refuse(changed)
    const before = valueOf(row, field)
    const change = sent?.before === before ? joined(sent.change, changed.waiting) : changed.waiting
    Object.assign(changed, { sent: undefined, waiting: undefined, isDue: false, isFailed: false })
    onRead(teamId, held)
    const index = placeOf(field, held.columns)
    if (!change || index < 0 || !(await isWanted(row, columnsOf(held.columns)[index]!, change))) return

    changed.sent = { change, before }
    const score = applied(before, change)
    const rows = held.rows.map((other) => (other === row ? { ...row, [field]: score } : other))
    const typed = typedScore(against, teamId, held.rows)
    const isKept = typed !== undefined && !(await isGivenUp(typed, changed, sumOf(rows, 'ownerScore')))
    const save = { againstId, teamId, memberId, index, score, teamScore: isKept ? typed : sumOf(rows, 'ownerScore') }
    const reply = await GMUpdateMemberScore(save).catch((error: unknown) => {
      changed.isDue = true
      throw error
    })
    changed.sent = undefined
    if (!reply) return refuse(changed, joined(change, changed.waiting))
    onRead(teamId, { ...held, rows })
    onSaved(teamId, save.teamScore)
    if (!isKept) unchecked.set(teamId, { ...save, field })
  }

  /** A score above the sum of the players was typed. One below it lacks what colleagues have saved at the same moment. */
  function typedScore({ leftTeamInfos: left, rightTeamInfos: right }: TeamAgainst, teamId: Id, rows: MemberScoreRow[]) {
    const { teamScore } = isSame(left.teamId, teamId) ? left : right
    return !unchecked.has(teamId) && Number(teamScore) > sumOf(rows, 'ownerScore') ? Number(teamScore) : undefined
  }

  /** Only points can take its place, and the judge is asked once. */
  async function isGivenUp(typed: number, { teamId, field }: Edit, sum: number) {
    if (field !== 'ownerScore' || typed === sum || kept.get(teamId) === typed) return false
    const isAgreed = await ask(`比分${typed}是直接录入的，是否改为队员得分之和${sum}？`)
    if (!isAgreed) kept.set(teamId, typed)
    return isAgreed
  }

  /** When his session has ended he is not to blame: it goes out once he is back. */
  function refuse(changed: Edit, waiting = changed.waiting) {
    Object.assign(changed, { waiting, isDue: !isJudgeHere(), isFailed: true })
  }

  /** Nobody replaces unseen what a colleague has just saved. */
  async function isWanted(row: MemberScoreRow, { name, field }: Column, change: Change) {
    const before = valueOf(row, field)
    const score = applied(before, change)
    if (score === before) return false
    const isSeen = !change.typed || change.typed.before === before
    return isSeen || ask(`${row.nickName}的${name}刚被更新为${before}，是否修改为${score}？`)
  }

  /** Who saved at the same moment did not know of these values, nor this phone of his. */
  async function checkTotals() {
    const saves = [...unchecked.values()]
    unchecked.clear()
    for (const { field, ...save } of saves) {
      const { teamId, memberId, score } = save
      const rows = listOf(await replyOf(GMMemberScoreList({ againstId, teamId, keyWord: '' })))
      const row = rowOf(rows, memberId)
      if (!row || valueOf(row, field) !== score) continue
      onRead(teamId, { rows })
      const teamScore = sumOf(rows, 'ownerScore')
      if (teamScore === save.teamScore || !(await replyOf(GMUpdateMemberScore({ ...save, teamScore })))) continue
      onSaved(teamId, teamScore)
      unchecked.set(teamId, { ...save, field, teamScore })
    }
  }

  return {
    edits,
    find,
    findOrAdd,
    drop,
    send,
    /** The page has closed. */
    leave() {
      isLeft = true
    },
  }
}
