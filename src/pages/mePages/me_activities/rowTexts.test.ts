/*
 * Holds the price and the collection text of the same activity side by side, as they differ: a
 * prepaid 45 is "¥45" as a price but "预付 ¥ 45" as a collection.
 */
import { expect, it } from 'vitest'
import { collectedPayment, priceText } from './rowTexts'

it.each([
  [0, '线下收费', 0, '线下收费', '线下收费'],
  [1, 'AA制', 1, 'AA制', '已发起收款'],
  [2, '免费', 0, '免费', '免费'],
  [2, '0', 0, '免费', '免费'],
  [2, '45', 0, '¥45', '预付 ¥ 45'],
  [3, '60', 2, '¥60', '收款完成'],
  [3, '0', 0, '¥0', '未发起收款'],
  [3, '免费', 0, '¥0', '未发起收款'],
])('tells what activity %s with cost %s and collection %s costs', (paymentType, showCost, receiveStatus, ...texts) => {
  const item = { paymentType, showCost, receiveStatus } as Parameters<typeof priceText>[0]
  expect([priceText(item), collectedPayment(item).text]).toEqual(texts)
})
