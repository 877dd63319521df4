/*
 * Checks the limit on friends and the level that a friend takes over from the history.
 */
import { expect, it } from 'vitest'
import { isOverHangCount, levelFromHistory } from './friendRules'

it('counts those signed up before against the limit', () => {
  // The earlier count comes as text and must be added as a number: 1 + 2 reaches the limit of 3, 1
  // + 3 passes it.
  const details = { isAllowHang: 1, hangCount: 3, currUserHangCount: '1' }
  expect([2, 3].map((friends) => isOverHangCount(details, friends))).toEqual([false, true])
  expect(isOverHangCount({ ...details, hangCount: -1 }, 50)).toBe(false)
  // Not loaded yet.
  expect(isOverHangCount({}, 50)).toBe(false)
})

it('takes over a level where the sport knows it', () => {
  const levels = [3, 3.5, 5].map((sportLevel) => ({ sportLevel }))
  // Sport 2 has named levels, with 3 among them but neither 3.5 nor 5, so those two start at 1.
  expect(levels.map((record) => levelFromHistory(record, 2))).toEqual([3, 1, 1])
  expect(levels.map((record) => levelFromHistory(record, '3'))).toEqual([3, 3.5, 5])
})
