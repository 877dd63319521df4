/*
 * Checks the countdown's text: seconds round down, and 3660 seconds show one minute.
 */
import { expect, test } from 'vitest'
import { countdownText } from './useUnpaidOrder'

test.each([
  [9.9, '09秒'],
  [75, '01分种15秒'],
  [61 * 60, '01分种00秒'],
])('%s seconds are shown as %s', (seconds, text) => {
  expect(countdownText(seconds * 1000)).toBe(text)
})
