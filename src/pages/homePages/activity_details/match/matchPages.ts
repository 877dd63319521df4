import type { MatchDo } from '@/api/match'
import { MATCH_STATUS, MATCH_TYPE } from '@/common/enums'

// The pages of pages/matchPages that fit the state of a match. Without one there is nothing to see yet.

const { rotation, teams } = MATCH_TYPE
const OVER = 6

type Match = Partial<MatchDo>

/** Where a team match is followed, by its step. */
const TEAM_SCORES: Record<number, string> = {
  3: 'group-match',
  4: 'group-match',
  5: 'knockout-outs',
  [OVER]: 'circulateM-end-match',
}

export function scoresPage({ matchType, matchStatus, matchStep = 0 }: Match) {
  if (matchType === teams) return TEAM_SCORES[matchStep]
  if (matchType !== rotation) return
  if (matchStatus === MATCH_STATUS.finished) return 'end-match'
  const hasBegun = matchStatus === MATCH_STATUS.grouped || matchStatus === MATCH_STATUS.running
  return hasBegun ? 'match-outs' : undefined
}

/** The same for those who open the activity while the match runs: they want to see it at once. */
export function livePage(match: Match) {
  const isLive = match.matchStatus === MATCH_STATUS.running && match.matchStep !== OVER
  return isLive ? scoresPage(match) : undefined
}

type ByType = Record<number, string>

export const GROUPS_PAGE: ByType = { [rotation]: 'group-details', [teams]: 'after-teamGroup' }
export const GROUPING_PAGE: ByType = { [rotation]: 'before-grouping', [teams]: 'before-divideTroops' }
