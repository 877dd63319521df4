import type { MatchDo } from '@/api/match'
import type { Route } from '@/common/pages'
import { MATCH_STATUS, MATCH_STEP, MATCH_TYPE } from '@/common/enums'

// The pages of pages/matchPages that fit the state of a match. Without one there is nothing to see yet.

type NameIn<To> = To extends `/pages/matchPages/${infer Name}` ? Name : never
export type MatchPage = Exclude<NameIn<Route>, 'choose-format'>

const { rotation, teams } = MATCH_TYPE

type Match = Partial<MatchDo>
/** By the kind of match, or by its step. */
type Pages = Record<number, MatchPage>

/** Where a team match is followed, by its step. */
const TEAM_SCORES: Pages = {
  [MATCH_STEP.groupStage]: 'group-match',
  [MATCH_STEP.groupStageOver]: 'group-match',
  [MATCH_STEP.knockout]: 'knockout-outs',
  [MATCH_STEP.over]: 'circulateM-end-match',
}

export function scoresPage({ matchType, matchStatus, matchStep = 0 }: Match): MatchPage | undefined {
  if (matchType === teams) return TEAM_SCORES[matchStep]
  if (matchType !== rotation) return
  if (matchStatus === MATCH_STATUS.finished) return 'end-match'
  const hasBegun = matchStatus === MATCH_STATUS.grouped || matchStatus === MATCH_STATUS.running
  return hasBegun ? 'match-outs' : undefined
}

/** The same for those who open the activity while the match runs: they want to see it at once. */
export function livePage(match: Match) {
  const isLive = match.matchStatus === MATCH_STATUS.running && match.matchStep !== MATCH_STEP.over
  return isLive ? scoresPage(match) : undefined
}

export const GROUPS_PAGE: Pages = { [rotation]: 'group-details', [teams]: 'after-teamGroup' }
export const GROUPING_PAGE: Pages = { [rotation]: 'before-grouping', [teams]: 'before-divideTroops' }
