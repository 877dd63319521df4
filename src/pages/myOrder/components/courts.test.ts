/*
 * Pins the limits between the day statuses and the phone formats that are accepted.
 */
import { expect, it } from 'vitest'
import { isPhoneNumber, statusOf } from './courts'

// Five left is still plenty, four is few; a total of 0 wins over courts left.
it.each([
  [5, 8, 1],
  [4, 8, 2],
  [0, 8, 3],
  [3, 0, 4],
])('%d of %d courts left: status %d', (num, totalNum, status) => {
  expect(statusOf({ num, totalNum })).toBe(status)
})

it('takes the numbers of phones and of landlines', () => {
  const numbers = [
    '13800000007',
    '010-8799100',
    '0571-879910',
    '010-87991001',
    '12800000007',
    '16800000007',
    '1380000000',
  ]
  expect(numbers.filter(isPhoneNumber)).toEqual(['13800000007', '010-8799100', '0571-879910'])
})
