/*
 * Checks opensByItself just before and just after each limit, against a fixed clock.
 */
import { expect, it, vi } from 'vitest'
import { opensByItself } from './notices'

it.each([
  [{ insureType: 3, openNotice: 0, expirationDate: '2027-01-21' }, true],
  [{ insureType: 3, openNotice: 0, expirationDate: '2027-01-22' }, false],
  [{ insureType: 3, openNotice: 1, expirationDate: '2026-12-27' }, true],
  [{ insureType: 3, openNotice: 1, expirationDate: '2026-12-28' }, false],
  [{ insureType: 2, openNotice: 1 }, true],
  [{ insureType: 2, openNotice: 2 }, false],
  [{ insureType: 1, openNotice: 0, expirationDate: '2026-12-23' }, false],
])('the insurance notice %o opens by itself: %s', (notice, isOpen) => {
  // At 09:00, 30 days on is nine hours into that day: an expiry at its midnight is past, one a day
  // later is not.
  vi.useFakeTimers({ now: new Date('2026-12-22T09:00:00+08:00') })
  expect(opensByItself(notice)).toBe(isOpen)
})
