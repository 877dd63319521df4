import { type Ref, reactive } from 'vue'
import * as api from '@/api/match'
import type { MatchDo } from '@/api/match'
import { MATCH_TYPE } from '@/common/enums'
import { ask, navigateTo } from '@/common/util'
import { onLoad, usePageEntry } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { replyOf, replyOrNotice } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'
import { GROUPING_PAGE, GROUPS_PAGE, livePage, scoresPage } from './matchPages'

/** By the kind of match. */
const RESETS: Record<number, typeof api.resetMatch> = {
  [MATCH_TYPE.rotation]: api.resetMatch,
  [MATCH_TYPE.teams]: api.tresetMatch,
}

const MISSING_SCORES = '还有比赛未录入比分，现在结束，将按照已录入比分的比赛计算名次，是否确认现在结束比赛？'

/** The ways from an activity to the pages of its match. `moveButtonPop`: the "更多" sheet is open. */
export function useMatchEntry(activity: Activity, moveButtonPop: Ref<boolean>) {
  const page = usePageEntry()

  const open = (name?: string, query?: object) => openMatchPage(activity.matchDo, name, query)

  function toGrouping() {
    const { matchType = 0 } = activity.matchDo
    const query = matchType === MATCH_TYPE.teams ? { groupLength: activity.details.groupCount } : {}
    return open(GROUPING_PAGE[matchType], query)
  }

  const endMatch = exclusive(async () => {
    const { id, unCommitCount } = activity.matchDo
    const onYes = () => replyOrNotice(api.endMatch({ matchId: id! }))
    // A missing count tells nothing, so some scores may be missing, too.
    const question = unCommitCount === 0 ? '是否确认结束比赛？' : MISSING_SCORES
    if (await ask(question, { yes: '确认结束', onYes })) await open('update-photo')
  })

  const resetMatch = exclusive(async () => {
    moveButtonPop.value = false
    const { id, matchType = 0 } = activity.matchDo
    const reset = RESETS[matchType]
    if (!reset) return
    const onYes = () => replyOrNotice(reset({ matchId: id! }))
    if (await ask('重置比赛将回到比赛分组前的状态，是否确认？', { onYes })) await activity.getactivity()
  })

  onLoad(async () => {
    const match = await replyOf(api.getMatchByActId({ activityId: activity.id }))
    // Whoever has gone on meanwhile is not called back, nor sent there again after a reload of the app.
    if (match && page.isTop && !page.isRestored) void openMatchPage(match, livePage(match))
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

function openMatchPage({ id: matchId }: Partial<MatchDo>, name?: string, query: object = {}) {
  if (name) return navigateTo(`/pages/matchPages/${name}`, { matchId, ...query })
}

export type MatchEntry = ReturnType<typeof useMatchEntry>
