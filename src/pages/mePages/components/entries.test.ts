/*
 * Pins the conversion: whole hours stay numbers, others become text with one decimal, and a
 * missing value is 0.
 */
import { expect, it } from 'vitest'
import { formatInfoNum } from './entries'

it.each([
  [90, '1.5'],
  [120, 2],
  [2, '0.0'],
  [0, 0],
  [undefined, 0],
])('shows %s minutes of sport as %s hours', (totalSportTime, hours) => {
  expect(formatInfoNum({ totalSportTime }, 'totalSportTime')).toBe(hours)
})
