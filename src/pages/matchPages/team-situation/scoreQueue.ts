import { useEventListener } from '@vueuse/core'
import { reactive, watch } from 'vue'
import {
  type MemberScoreRow,
  type StatisticsColumn,
  GMMatchStatisticsTab,
  GMMemberScoreList,
  GMUpdateMemberScore,
} from '@/api/match'
import { type Id, isSame, listOf } from '@/common/request'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { NO_REPLY, replyOf } from '@/libs/request'
import { useUserStore } from '@/store/modules/user'
import { type Column, columnsOf, placeOf } from '../statistics'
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

type Place = Pick<Edit, 'memberId' | 'field'>

export interface Listener {
  /** Whether the user wants it so. */
  ask: (question: string) => Promise<boolean | undefined>
  onRead: (teamId: Id, sheet: Sheet) => void
  /** `teamScore` is what counts for the team then. */
  onSaved: (teamId: Id, teamScore: number) => void
  /** All is sent, and colleagues may have gone on meanwhile. */
  onSent: () => Promise<unknown>
}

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
export function useScoreQueue(match: Match, { ask, onRead, onSaved, onSent }: Listener) {
  const { againstId } = match
  const edits = reactive(new Map<string, Edit>())
  const keyOf = ({ memberId, field }: Place) => `${memberId} ${field}`

  const find = (place: Place) => edits.get(keyOf(place))

  function findOrAdd(place: Place & Pick<Edit, 'teamId'>) {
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

  /** The team that was written to last, until the page shows how it stands now. */
  let stale: Id | undefined
  const next = () => [...edits.values()].find(({ isDue }) => isDue)

  const send: () => Promise<void> = exclusive(async () => {
    try {
      for (let due = next(); due || stale !== undefined; due = next()) {
        if (!isJudgeHere()) return later()
        if (!due) await lookAgain(stale!)
        else {
          // A lost reply is not worth a word: the next try sees whether it counts.
          await sendOne(due).catch(() => sendOne(due!))
          if (!due.waiting && !due.sent) edits.delete(keyOf(due))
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
    const held = await readSheet(match, teamId)
    const row = held && rowOf(held.rows, memberId)
    if (!row) return refuse(changed)
    const before = valueOf(row, field)
    const change = sent?.before === before ? joined(sent.change, changed.waiting) : changed.waiting
    Object.assign(changed, { sent: undefined, waiting: undefined, isDue: false, isFailed: false })
    onRead(teamId, held)
    stale = teamId
    const index = placeOf(field, held.columns)
    const column = columnsOf(held.columns)[index]
    if (!change || !column || !(await isWanted(row, column, change, sent?.before))) return

    changed.sent = { change, before }
    const score = applied(before, change)
    const rows = held.rows.map((other) => (other === row ? { ...row, [field]: score } : other))
    const sum = sumOf(rows, 'ownerScore')
    const save = { againstId, teamId, memberId, index, score, teamScore: sum }
    const reply = await GMUpdateMemberScore(save).catch((error: unknown) => {
      changed.isDue = true
      throw error
    })
    changed.sent = undefined
    if (!reply) return refuse(changed, joined(change, changed.waiting))
    onRead(teamId, { ...held, rows })
    onSaved(teamId, reply.teamScore ?? sum)
  }

  async function lookAgain(teamId: Id) {
    stale = undefined
    const [held] = await Promise.all([replyOf(readSheet(match, teamId)), onSent()])
    if (held) onRead(teamId, held)
  }

  /** When his session has ended he is not to blame: it goes out once he is back. */
  function refuse(changed: Edit, waiting = changed.waiting) {
    Object.assign(changed, { waiting, isDue: !isJudgeHere(), isFailed: true })
  }

  /** Nobody replaces unseen what a colleague has just saved. */
  async function isWanted(row: MemberScoreRow, { name, field }: Column, change: Change, known?: number) {
    const before = valueOf(row, field)
    const score = applied(before, change)
    if (score === before) return false
    const isSeen = !change.typed || [change.typed.before, known].includes(before)
    return isSeen || ask(`${row.nickName}的${name}刚被更新为${before}，是否修改为${score}？`)
  }

  return {
    edits,
    find,
    findOrAdd,
    send,
    /** The page has closed. */
    leave() {
      isLeft = true
    },
  }
}
