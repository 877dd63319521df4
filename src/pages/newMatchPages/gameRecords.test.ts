/*
 * Checks how a win rate is read and when a period filters. The rate 1 is the edge: it already
 * counts as a percentage and shows as 1, not as 100.
 */
import { expect, test } from 'vitest'
import { periodQuery, winRateNumber } from './gameRecords'

test.each([
  [undefined, 0],
  [0.5, 50],
  [0.666, 67],
  [1, 1],
  [1.5, 2],
  [66.4, 66],
])('the win rate %s is shown as %d percent', (rate, percent) => {
  expect(winRateNumber(rate)).toBe(percent)
})

test('a period filters only with both of its ends', () => {
  expect(periodQuery({ startDate: '2026-12-01', endDate: '' })).toEqual({})
  expect(periodQuery({ startDate: '2026-12-01', endDate: '2026-12-01' })).toEqual({
    dateFilter: 'CUSTOM',
    startTime: '2026-12-01 00:00:00',
    endTime: '2026-12-01 23:59:59',
  })
})
