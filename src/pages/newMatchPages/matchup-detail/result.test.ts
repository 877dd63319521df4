/*
 * Checks both forms of a finished game's result, for games with and without a referee. One set of
 * 18:21 must come out as 0:2 for the whole game.
 */
import { expect, test } from 'vitest'
import { scoringRuleOf } from '../scoring'
import { resultOf, secondForm } from './result'
import { refereeOf } from './seat'

// No referee adds no fields, the number 7 goes under one name, and 'u7', being no number, goes
// under two.
test.each([
  [{}, {}],
  [
    { referee: { userId: 7 }, matchRefereeId: 12 },
    { refereeUserId: 7, matchRefereeId: '12' },
  ],
  [{ refereeFrontUserId: 'u7' }, { refereeUserId: 'u7', refereeFrontUserId: 'u7' }],
])('a result names its referee %j', (game, payload) => {
  const result = resultOf('30017', scoringRuleOf(), [{ roundNo: 1, scoreA: 18, scoreB: 21 }], refereeOf(game))
  const gameScores = [{ gameNo: 1, scoreA: 18, scoreB: 21 }]
  const form = { matchScheduleId: 30017, scheduleStatusCode: 'FINISHED', gameScores, scoreA: 0, scoreB: 2, ...payload }
  expect(result).toEqual(form)
  expect(secondForm(result)).toEqual({
    ...form,
    matchScheduleId: '30017',
    rounds: [{ roundNo: 1, scoreA: 18, scoreB: 21 }],
    gameScoresJson: '[{"gameNo":1,"scoreA":18,"scoreB":21}]',
  })
})
