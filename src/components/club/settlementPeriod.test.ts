import { expect, it } from 'vitest'
import { weekValueToIndex, weekValueToItem, weekValueToText } from './settlementPeriod'

it.each([
  [0, '周', 0],
  ['2', '季度', 2],
  ['', '--', 0],
  [null, '--', 0],
  [undefined, '--', 0],
  [7, '--', 0],
])('names the period %o %s', (period, text, index) => {
  expect([weekValueToText(period), weekValueToIndex(period)]).toEqual([text, index])
  expect(weekValueToItem(period).text2 === '').toBe(text === '--')
})
