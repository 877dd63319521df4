/*
 * Pins the yearly fee, the price of added places and the dates of a renewal with worked cases.
 */
import { expect, it } from 'vitest'
import { COACH_OWNER } from '@/common/enums'
import { expansionFee, renewedDays, yearlyFee } from './settledFees'

const { coach, institution, club } = COACH_OWNER

// Eight coaches of an institution are three beyond the five included: 999 + 3 × 230 = 1689.
it.each([
  [coach, undefined, 299],
  [institution, undefined, 999],
  [institution, 5, 999],
  [institution, 8, 1689],
  [institution, 25, 5599],
  [club, 1, 299],
  [club, 2, 598],
])('a year of %s with %s coaches costs %s', (owner, places, fee) => expect(yearlyFee(owner, places)).toBe(fee))

// Two places for 292 days: 2 × 230 × 292 / 365 = 368.
it.each([
  [institution, 2, 292, 368],
  [institution, 1, 100, 63.01],
  [club, 1, 183, 149.91],
  [club, 1, 1, 0.82],
  [institution, 20, 365, 4600],
  [institution, 2, 0, 0],
])('%s takes %s more coaches for %s days', (owner, places, days, fee) =>
  expect(expansionFee(owner, places, days)).toBe(fee),
)

// A year from 2023-03-01 ends the day before 2024-03-01, which is 29 February in a leap year.
it.each([
  ['2025-05-01', '2025-06-30', '2025-07-01', '2026-06-30'],
  ['2025-08-15', undefined, '2025-08-15', '2026-08-14'],
  ['2023-01-01', '2023-02-28', '2023-03-01', '2024-02-29'],
  ['2024-02-29', undefined, '2024-02-29', '2025-02-28'],
])('renewed on %s, a listing until %s goes from %s to %s', (today, lastDay, first, last) =>
  expect(renewedDays(today, lastDay)).toEqual([first, last]),
)
