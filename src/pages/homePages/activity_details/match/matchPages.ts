import type { MatchDo } from '@/api/match'

// The pages of pages/matchPages that fit the state of a match. Without one there is nothing to see yet.

const ROTATION = 1
const TEAMS = 2
const GROUPED = 1
const RUNNING = 2
const FINISHED = 3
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
  if (matchType === TEAMS) return TEAM_SCORES[matchStep]
  if (matchType !== ROTATION) return
  if (matchStatus === FINISHED) return 'end-match'
  return matchStatus === GROUPED || matchStatus === RUNNING ? 'match-outs' : undefined
}

/** The same for those who open the activity while the match runs: they want to see it at once. */
export function livePage(match: Match) {
  const isLive = match.matchStatus === RUNNING && match.matchStep !== OVER
  return isLive ? scoresPage(match) : undefined
}

type ByType = Record<number, string>

export const GROUPS_PAGE: ByType = { [ROTATION]: 'group-details', [TEAMS]: 'after-teamGroup' }
export const GROUPING_PAGE: ByType = { [ROTATION]: 'before-grouping', [TEAMS]: 'before-divideTroops' }
