/*
 * Checks which question a new time raises about the insurance, and when none is raised. The rows
 * of the table vary the kind of insurance, the present day and the new times against one fixed
 * activity and one fixed policy.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { insuranceQuestion, isPolicyConcerned } from './insuranceQuestion'

/** On Saturday 26 December, from 14:00 to 17:00. */
const details = {
  isBuyInsure: 0,
  isOpenClubInsure: 1,
  activityDate: '2026-12-26',
  startTime: '14:00',
  endDate: '2026-12-26',
  endTime: '17:00',
  actStartTimeTamp: new Date('2026-12-26T14:00:00').getTime() / 1000,
}
const policy = { id: 1, status: 1, effectiveDate: '2026-12-01 00:00:00', expirationDate: '2026-12-27 23:59:59' }

afterEach(() => void vi.useRealTimers())

// Exactly four hours still lead to buyAgain, one minute more to giveBack. The policy ends on 27
// December, so for the period kind an end on the 28th is uncovered, while 23:30 on the 27th is
// not.
it.each([
  ['once', '2026-12-24', '2026-12-27 09:15', '2026-12-27 13:15', 'buyAgain'],
  ['once', '2026-12-24', '2026-12-27 09:15', '2026-12-27 13:16', 'giveBack'],
  ['once', '2026-12-24', '2026-12-27 22:00', '2026-12-28 01:00', undefined],
  ['once', '2026-12-26', '2026-12-27 09:00', '2026-12-27 20:00', 'lost'],
  ['period', '2026-12-24', '2026-12-27 22:00', '2026-12-28 01:00', 'uncovered'],
  ['period', '2026-12-24', '2026-12-27 22:00', '2026-12-27 23:30', undefined],
])('%s, on %s, moved to %s until %s: %s', (kind, today, start, end, question) => {
  vi.useFakeTimers({ now: new Date(`${today}T09:00:00`) })
  const insured = { ...details, clubInsureType: kind === 'once' ? 1 : 2 }
  expect(insuranceQuestion(insured, { isChangeTime: 1, start, end }, [policy])).toBe(question)
})

// Equal times do not count as a change even with isChangeTime set, and other times do not count
// without it.
it('asks nothing while the time stands', () => {
  const times = { isChangeTime: 1, start: '2026-12-26 14:00', end: '2026-12-26 17:00' }
  expect(isPolicyConcerned(details, times)).toBe(false)
  expect(isPolicyConcerned(details, { ...times, end: '2026-12-26 18:00' })).toBe(true)
  expect(isPolicyConcerned(details, { ...times, end: '2026-12-26 18:00', isChangeTime: 0 })).toBe(false)
})
