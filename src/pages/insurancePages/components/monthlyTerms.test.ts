/*
 * Pins down the dates and the head count of a monthly insurance at their edges.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { endOf, headCount, startDates } from './monthlyTerms'

afterEach(() => void vi.useRealTimers())

it('begins tomorrow at the earliest, and ends 30 days later, not a month', () => {
  vi.useFakeTimers({ now: new Date('2026-12-22T23:30:00') })
  const dates = startDates()
  // Nine days of December and 21 of January make 30.
  expect([dates.length, dates[0], dates.at(-1)]).toEqual([30, '2026-12-23', '2027-01-21'])
  expect(endOf('2026-12-31')).toBe('2027-01-30')
  // February 2024 has 29 days: 14 remain after the 15th, and 16 fall in March.
  expect(endOf('2024-02-15')).toBe('2024-03-16')
})

it.each([
  [undefined, 30],
  [{ actMemberCount: 1500 }, 30],
  [{ actMemberCount: 1501 }, 50],
  [{}, 50],
])('of a club with %o the partner insures %i people', (members, count) => {
  expect(headCount(members)).toBe(count)
})
