/*
 * Checks the wording of a publication time against a clock that stands at nine.
 */
import { expect, test, vi } from 'vitest'
import { formatTime } from './evaluationRules'

// Whole minutes count: 08:56:01 is 3 minutes and 59 seconds ago and still fresh, 08:56:00 is 4
// minutes ago and is not.
test.each([
  ['2026-12-22 08:56:01', '刚刚发布'],
  ['2026-12-22 08:56:00', '08:56发布'],
  ['2026-12-21 23:59:00', '2026年12月21日发布'],
  ['2026-12-22 09:30:00', '刚刚发布'],
  ['', ''],
])('at nine, %s reads %s', (time, text) => {
  vi.useFakeTimers({ now: new Date('2026-12-22T09:00:00+08:00') })
  expect(formatTime(time)).toBe(text)
})
