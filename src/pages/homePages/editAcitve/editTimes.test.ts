/*
 * Pins down how an end follows a changed start, which days are offered and how a moment is split,
 * all under a stopped clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { settleEnd, startDays, timeValue } from './editTimes'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-12-22T09:00:00') }))
afterEach(() => void vi.useRealTimers())

// From minute 54 on the end goes to the next full hour, else five minutes past the start; the last
// row already ends later and stays.
it.each([
  ['2026-12-26 18:20', '2026-12-26 18:00', '2026-12-26 18:25'],
  ['2026-12-26 19:54', '2026-12-26 19:50', '2026-12-26 20:00'],
  ['2026-12-26 20:53', '2026-12-26 20:40', '2026-12-26 20:58'],
  ['2026-12-31 23:54', '2026-12-31 22:00', '2027-01-01 00:00'],
  ['2027-01-01 08:00', '2026-12-31 22:00', '2027-01-01 08:05'],
  ['2026-12-31 22:00', '2027-01-01 00:30', '2027-01-01 00:30'],
])('a start at %s moves the end %s to %s', (start, end, settled) => expect(settleEnd(start, end)).toBe(settled))

// Forty days counted from 22 December end on 30 January; 1 March lies beyond them, so the list
// starts there.
it('offers the days from that of the activity on, however far off it is', () => {
  const near = startDays('2026-12-24 19:00')
  expect([near[0], near.at(-1)]).toEqual(['2026-12-24', '2027-01-30'])
  expect(startDays('2027-03-01 19:00')[0]).toBe('2027-03-01')
  expect(timeValue('2026-12-26 09:05')).toEqual(['周六 12-26', '09', '05'])
})
