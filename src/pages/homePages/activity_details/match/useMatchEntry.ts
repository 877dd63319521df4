import { type Ref, reactive, toRefs } from 'vue'
import * as api from '@/api/match'
import type { MatchDo } from '@/api/match'
import { MATCH_TYPE } from '@/common/enums'
import { navigateTo } from '@/common/util'
import { onLoad, usePageEntry } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest, replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'
import { GROUPING_PAGE, GROUPS_PAGE, livePage, scoresPage } from './matchPages'

/** By the kind of match. */
const RESETS: Record<number, typeof api.resetMatch> = {
  [MATCH_TYPE.rotation]: api.resetMatch,
  [MATCH_TYPE.teams]: api.tresetMatch,
}

/** The ways from an activity to the pages of its match. `moveButtonPop`: the "更多" sheet is open. */
export function useMatchEntry(activity: Activity, moveButtonPop: Ref<boolean>) {
  const page = usePageEntry()
  const state = reactive({
    /** The question before the match ends: with all scores, and with some missing. */
    endMatchAfPop: false,
    endMatchRPop: false,
    resertMatchPop: false,
  })

  const open = (name?: string, query?: object) => openMatchPage(activity.matchDo, name, query)

  function toGrouping() {
    const { matchType = 0 } = activity.matchDo
    const query = matchType === MATCH_TYPE.teams ? { groupLength: activity.details.groupCount } : {}
    return open(GROUPING_PAGE[matchType], query)
  }

  function askEndMatch() {
    // A missing count tells nothing, so some scores may be missing, too.
    if (activity.matchDo.unCommitCount === 0) state.endMatchAfPop = true
    else state.endMatchRPop = true
  }

  const endMatch = exclusive(async () => {
    if (!(await maskedRequest(api.endMatch({ matchId: activity.matchDo.id! })))) return
    state.endMatchAfPop = state.endMatchRPop = false
    await open('update-photo')
  })

  function askResetMatch() {
    moveButtonPop.value = false
    state.resertMatchPop = true
  }

  const resetMatch = exclusive(async () => {
    const { id, matchType = 0 } = activity.matchDo
    const reset = RESETS[matchType]
    if (!reset || !(await maskedRequest(reset({ matchId: id! })))) return
    state.resertMatchPop = false
    await activity.getactivity()
  })

  onLoad(async () => {
    const match = await replyOf(api.getMatchByActId({ activityId: activity.id }))
    // Whoever has gone on meanwhile is not called back.
    if (match && page.isTop) void openMatchPage(match, livePage(match))
  })

  return reactive({
    ...toRefs(state),
    toWatchOuts: () => open(scoresPage(activity.matchDo)),
    toWatchGroup: () => open(GROUPS_PAGE[activity.matchDo.matchType ?? 0]),
    toWatchTeam: () => open('after-divideTroops'),
    toGrouping,
    askEndMatch,
    endMatch,
    askResetMatch,
    resetMatch,
  })
}

function openMatchPage({ id: matchId }: Partial<MatchDo>, name?: string, query: object = {}) {
  if (name) return navigateTo(`/pages/matchPages/${name}`, { matchId, ...query })
}

export type MatchEntry = ReturnType<typeof useMatchEntry>
