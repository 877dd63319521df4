/*
 * Pins the edges of each status: 5 against 4, none left, and no hours at all.
 */
import { expect, it } from 'vitest'
import { dayStatus } from './dayStatus'

it.each([
  [5, 8, '充足'],
  [4, 8, '火爆'],
  [0, 8, '约满'],
  [3, 0, '不可订'],
])('%d of %d hours left: %s', (num, totalNum, text) => {
  expect(dayStatus({ num, totalNum }).text).toBe(text)
})
