/*
 * Fills `details` by hand instead of loading, then reads what the activity derives from it or
 * changes in it. The empty page handle is enough, as only `getactivity` uses the page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { PageHandle } from '@/libs/page'
import { activityDetails } from './activityDetails'

beforeEach(() => void vi.useFakeTimers())

test.each([
  ['2026-12-09T23:39:59', 1, true],
  ['2026-12-09T23:40:00', 1, false],
  ['2026-12-10T12:00:00', 0, true],
])('at %s, insured: %s, the premium comes back: %s', (now, isCurrBuyedInsure, isRefunded) => {
  // The limit is midnight in China less 20 minutes, so 23:40:00 itself is too late. The written
  // offset keeps the instant the same whatever the machine's time zone.
  vi.setSystemTime(new Date(`${now}+08:00`))
  const activity = activityDetails(1, {} as PageHandle)
  activity.details = { activityDate: '2026-12-10' }
  expect(activity.getIsCanCancelInsureCost(isCurrBuyedInsure)).toBe(isRefunded)
})

// With 0 or null the limit is the start itself; 100 hours are 4 days and 4 hours, hence 15:00 on
// the 6th.
test.each([
  [0, '2026-12-10 19:00'],
  [null, '2026-12-10 19:00'],
  [24, '2026-12-09 19:00'],
  [100, '2026-12-06 15:00'],
])('members may cancel until %s hours before the start: %s', (cancelApplyDeadline, text) => {
  const activity = activityDetails(1, {} as PageHandle)
  activity.details = { actStartTimeTamp: Date.parse('2026-12-10T19:00:00+08:00') / 1000, cancelApplyDeadline }
  expect(activity.cancelApplyText).toBe(text)
})

test('a cancelled payment ends a sign-up only while it is unpaid', () => {
  const activity = activityDetails(1, {} as PageHandle)
  activity.details = { isSign: 1 }
  // A record without a pay status does not count as unpaid, so the sign-up stays.
  activity.setCurWxPayStatus()
  expect(activity.details.isSign).toBe(1)
  activity.details = { isSign: 1, curWxPayStatus: 0 }
  activity.setCurWxPayStatus()
  expect(activity.details).toEqual({ isSign: 0, curWxPayStatus: 1 })
})
