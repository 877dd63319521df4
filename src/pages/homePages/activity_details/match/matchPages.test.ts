/*
 * Puts each state of a match to both lookups: where its scores are, and where a viewer is led at
 * once. The two agree only while there is a running match to follow.
 */
import { expect, test } from 'vitest'
import type { MatchDo } from '@/api/match'
import { livePage, scoresPage } from './matchPages'

type Row = [
  ...Partial<[MatchDo['matchType'], MatchDo['matchStatus'], MatchDo['matchStep']]>,
  scores?: string,
  live?: string,
]

// In the row `2, 2, 6` the status still says running, but the step is the last one: the final
// scores can be seen, yet nobody is led there at once.
test.each<Row>([
  // matchType, matchStatus, matchStep; the scores, and where a viewer is led at once.
  [1, 0, 0, undefined, undefined],
  [1, 1, 0, 'match-outs', undefined],
  [1, 2, 0, 'match-outs', 'match-outs'],
  [1, 3, 0, 'end-match', undefined],
  [2, 2, 2, undefined, undefined],
  [2, 2, 3, 'group-match', 'group-match'],
  [2, 2, 4, 'group-match', 'group-match'],
  [2, 2, 5, 'knockout-outs', 'knockout-outs'],
  [2, 2, 6, 'circulateM-end-match', undefined],
  [2, 3, 6, 'circulateM-end-match', undefined],
  [undefined, undefined, undefined, undefined, undefined],
])('a match of type %s with status %s at step %s is followed on %s, at once on %s', (...row) => {
  const [matchType, matchStatus, matchStep, scores, live] = row
  const match = { matchType, matchStatus, matchStep }
  expect([scoresPage(match), livePage(match)]).toEqual([scores, live])
})
