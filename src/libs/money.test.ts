/*
 * Covers exact sums, rounding for display and the reading of typed amounts, with values that plain
 * floating point or a simple parse would get wrong.
 */
import { expect, it } from 'vitest'
import { money, typedAmount } from './money'

it('computes amounts exactly', () => {
  expect(money.add(0.1, '0.2', null, undefined, '')).toBe(0.3)
  expect(money.subtract(100, 33.3, 33.3, 33.3)).toBe(0.1)
  expect(money.multiply(3, 9.9)).toBe(29.7)
  expect(money.multiply(66.6, 8.5, 0.1)).toBe(56.61)
  expect([money.divide(190, 5), money.divide(190, 0)]).toEqual([38, 0])
  expect(money.compare(29.7, money.multiply(3, 9.9))).toBe(0)
  expect(money.compare('9.99', 10)).toBe(-1)
})

it.each([
  [1.005, '1.01', '1.005'],
  [25.415, '25.42', '25.415'],
  [-0.001, '0.00', '-0.001'],
  ['19.90', '19.90', '19.9'],
  [1e-7, '0.00', '0.0000001'],
  [undefined, '0.00', '0'],
  ['abc', '0.00', '0'],
])('writes %s as %s and as %s', (amount, text, plain) => {
  // Rounding -0.001 leaves a negative zero, whose sign `text` drops; `plain` does not round and
  // keeps it.
  expect(money.text(amount)).toBe(text)
  expect(money.plain(amount)).toBe(plain)
})

it.each([
  ['62。5', 62.5],
  ['￥１,234．56 元', 1234.56],
  ['12元', 12],
  ['-.5', -0.5],
  ['元', ''],
  ['-', ''],
  ['5.', ''],
])('reads "%s" as %s', (text, amount) => {
  // "5." gives nothing instead of 5, because a number may not be followed by a further point.
  expect(typedAmount(text)).toBe(amount)
})
