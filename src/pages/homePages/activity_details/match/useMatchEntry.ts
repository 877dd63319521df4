/*
 * Connects an activity with the pages of its match and lets the match be ended or reset. The
 * handlers read `activity.matchDo` when they are called, while the first load asks the server for
 * the match itself and may go straight to a live one. Ending and resetting first ask the viewer,
 * send the change as part of the answer, and go on only if the question comes back with a yes.
 */
import { reactive } from 'vue'
import * as api from '@/api/match'
import type { MatchDo } from '@/api/match'
import { MATCH_STATUS, MATCH_TYPE } from '@/common/enums'
import type { Id } from '@/common/request'
import { onLoad, usePageEntry } from '@/host'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'
import { GROUPING_PAGE, GROUPS_PAGE, type MatchPage, livePage, scoresPage } from './matchPages'

/** By the kind of match. */
const RESETS: Record<number, typeof api.resetMatch> = {
  [MATCH_TYPE.rotation]: api.resetMatch,
  [MATCH_TYPE.teams]: api.tresetMatch,
}

const MISSING_SCORES = '还有比赛未录入比分，现在结束，将按照已录入比分的比赛计算名次，是否确认现在结束比赛？'

/** The ways from an activity to the pages of its match. */
export function useMatchEntry(activity: Activity) {
  const page = usePage()
  const { isRestored } = usePageEntry()

  const sendEnd = useChange({
    send: api.endMatch,
    // Looks at the match anew: it counts as ended only once its status is finished.
    async isDone() {
      const match = await api.getMatchByActId({ activityId: activity.id })
      return match && match.matchStatus === MATCH_STATUS.finished
    },
    onRefused: activity.getactivity,
  })
  // Twice does no harm.
  const sendReset = useChange({
    send: (reset: typeof api.resetMatch, match: { matchId: Id }) => reset(match),
    onRefused: activity.getactivity,
  })

  // Does nothing without a page or a match id, so callers can pass on the `undefined` of a lookup.
  // The match can be handed over, as the first load does with the one it has just fetched.
  async function open(name?: MatchPage, { id: matchId }: Partial<MatchDo> = activity.matchDo) {
    if (name && matchId) await page.open(`/pages/matchPages/${name}` as const, { matchId })
  }

  function toGrouping() {
    const { id: matchId, matchType } = activity.matchDo
    // The page for teams also needs the number of groups. An unknown type becomes 0, which
    // `GROUPING_PAGE` does not hold, so nothing opens.
    if (matchType !== MATCH_TYPE.teams) return open(GROUPING_PAGE[matchType ?? 0])
    const groupLength = activity.details.groupCount
    return page.open('/pages/matchPages/before-divideTroops', { matchId: matchId!, groupLength })
  }

  const endMatch = exclusive(async () => {
    const { id, unCommitCount } = activity.matchDo
    const onYes = () => sendEnd({ matchId: id! })
    // A missing count tells nothing, so some scores may be missing, too.
    const question = unCommitCount === 0 ? '是否确认结束比赛？' : MISSING_SCORES
    if (await page.ask(question, { yes: '确认结束', onYes })) await open('update-photo')
  })

  const resetMatch = exclusive(async () => {
    const { id, matchType = 0, matchStatus } = activity.matchDo
    // A match whose type is missing or unknown has no reset, and the viewer is not even asked.
    const reset = RESETS[matchType]
    if (!reset) return
    const onYes = () => sendReset(reset, { matchId: id! })
    // The warning that scores will be cleared is added only while the match runs.
    const scores = matchStatus === MATCH_STATUS.running ? '\n（已录入的比分也会清空）' : ''
    if (await page.ask(`重置比赛将回到比赛分组前的状态，是否确认？${scores}`, { onYes })) await activity.getactivity()
  })

  onLoad(async () => {
    const match = await replyOf(api.getMatchByActId({ activityId: activity.id }))
    // Whoever has gone on meanwhile is not called back, nor sent there again after a reload of the app.
    if (match && page.isTop && !isRestored) void open(livePage(match), match)
  })

  return reactive({
    toWatchOuts: () => open(scoresPage(activity.matchDo)),
    toWatchGroup: () => open(GROUPS_PAGE[activity.matchDo.matchType ?? 0]),
    toWatchTeam: () => open('after-divideTroops'),
    toGrouping,
    endMatch,
    resetMatch,
  })
}

export type MatchEntry = ReturnType<typeof useMatchEntry>
