/*
 * A period may come as number or string; what names none gives "--" and an empty `text2`.
 */
import { expect, it } from 'vitest'
import { weekValueToItem, weekValueToText } from './settlementPeriod'

it.each([
  [0, '周'],
  ['2', '季度'],
  ['', '--'],
  [null, '--'],
  [undefined, '--'],
  [7, '--'],
])('names the period %o %s', (period, text) => {
  expect(weekValueToText(period)).toBe(text)
  expect(weekValueToItem(period).text2 === '').toBe(text === '--')
})
