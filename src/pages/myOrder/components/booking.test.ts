/*
 * Checks which numbers `isPhoneNumber` takes.
 */
import { expect, it } from 'vitest'
import { isPhoneNumber } from './booking'

it('takes the numbers of phones and of landlines', () => {
  // The first five are valid and the last four not; `slice(0, 5)` below depends on that order.
  const numbers = [
    ...['13800000007', '16800000007', '010-8799100', '0571-879910', '057187991001'],
    ...['12800000007', '1380000000', '87991001', '0571-879910012'],
  ]
  expect(numbers.filter(isPhoneNumber)).toEqual(numbers.slice(0, 5))
})
