/*
 * Pins down how rules, set scores and doubts fit together. Codes and raw sets are first turned
 * into a rule and numbered sets; wins, the sent score and the question put to the referee are then
 * worked out from these. The cases share two rules, one of a single set and one of best of three,
 * both to 21 points.
 */
import { expect, test } from 'vitest'
import { doubtAboutEnd, doubtAboutNext, gameScore, hasWinner, scoringRuleOf, setsOf, setWins } from './scoring'

const sets = (...scores: [number, number][]) =>
  scores.map(([scoreA, scoreB], index) => ({ roundNo: index + 1, scoreA, scoreB }))

const SINGLE = scoringRuleOf({ ruleCode: 'ONE_ROUND', rulePointsCode: 'POINTS_21' })
const BEST_OF_THREE = scoringRuleOf({ ruleCode: 'BEST_OF_THREE' })

// Unknown codes fall back instead of failing: TWO_ROUNDS matches no rule, so the first one holds,
// and POINT_8 is no option, so 21 points remain.
test.each([
  [{}, '本场一局定胜负，21分制', 1],
  [{ ruleCode: 'BEST_OF_FIVE' }, '本场五局三胜，21分制', 5],
  [{ ruleCode: 'THREE_ROUNDS', rulePointsCode: 'POINTS_15' }, '本场三局两胜，15分制', 3],
  [{ ruleCode: 'TWO_ROUNDS', rulePointsCode: 'POINT_8' }, '本场一局定胜负，21分制', 1],
])('the codes %j are a rule', (codes, ruleText, totalRounds) => {
  expect(scoringRuleOf(codes)).toMatchObject({ ruleText, totalRounds })
})

test('the sets of a game are read under all of their names, and equal ones are won by nobody', () => {
  // An empty `gameScores` must not hide `rounds`. Sets without a number take their place in the
  // list, so `{}` becomes set 3 at 0:0.
  const played = setsOf({
    gameScores: [],
    rounds: [{ scoreA: 21, scoreB: 15 }, { round: 2, scoreA: 18, scoreB: 21 }, {}],
  })
  expect(played).toEqual(sets([21, 15], [18, 21], [0, 0]))
  expect(setWins(played)).toEqual([1, 1])
  expect(hasWinner(BEST_OF_THREE, played)).toBe(false)
})

test.each([
  [SINGLE, sets([18, 21]), [0, 2]],
  [SINGLE, [], [0, 0]],
  [BEST_OF_THREE, sets([21, 18], [15, 21], [21, 19]), [2, 1]],
  [BEST_OF_THREE, sets([15, 10]), [1, 0]],
])('a result is sent with the score of the game', (rule, played, score) => {
  // A lone 18:21 is one win for B, doubled to 0:2; best of three sends the wins as they are.
  expect(gameScore(rule, played)).toEqual(score)
})

test.each([
  // The rule, the sets before, the one that is entered; what is asked before the next set and before the end.
  ['a single set that is won', SINGLE, sets([21, 19]), 'reachedRounds', undefined],
  ['a single set at 1:0', SINGLE, sets([1, 0]), 'reachedRounds', undefined],
  ['a set without two points between them', SINGLE, sets([21, 20]), 'difference', undefined],
  ['an equal one at its end', SINGLE, sets([20, 20]), 'difference', 'difference'],
  ['an equal one before', SINGLE, sets([15, 15]), 'tie', 'tie'],
  ['a first set', BEST_OF_THREE, sets([21, 15]), undefined, 'missingRounds'],
  ['a first set that is not full', BEST_OF_THREE, sets([15, 10]), 'unfinishedSet', 'unfinishedSet'],
  ['a second set that decides', BEST_OF_THREE, sets([21, 15], [21, 18]), 'exceededRounds', undefined],
  ['a set after the game was won', BEST_OF_THREE, sets([21, 15], [21, 12], [0, 0]), 'tie', undefined],
  ['a fourth set', BEST_OF_THREE, sets([21, 15], [12, 21], [20, 20], [30, 29]), 'difference', undefined],
])('%s', (_, rule, played, beforeNext, beforeEnd) => {
  // The last set plays the one being entered, the others those already stored.
  const [stored, entered] = [played.slice(0, -1), played.at(-1)!]
  expect(doubtAboutNext(rule, stored, entered)).toBe(beforeNext)
  expect(doubtAboutEnd(rule, stored, entered)).toBe(beforeEnd)
})

test('a set that is corrected counts with its new score alone', () => {
  const stored = sets([21, 15], [21, 12])
  // Replacing set 2 turns 2:0 into 1:1, so a third set is needed again.
  const turned = { roundNo: 2, scoreA: 12, scoreB: 21 }
  expect(doubtAboutEnd(BEST_OF_THREE, stored, turned)).toBe('missingRounds')
  expect(doubtAboutNext(BEST_OF_THREE, stored, turned)).toBeUndefined()
})
