/*
 * Checks, in two tables of cases, what a poster says about the price and which posters an activity
 * can choose from.
 */
import { expect, test } from 'vitest'
import type { ActivityDetails } from '@/api/activity'
import { postersOf } from './posterList'
import { priceText } from './posterTexts'

// For prepaid activities `totalCost` goes before `showCost`, and with neither the price counts as
// free.
test.each<[activity: Partial<ActivityDetails>, full: string, short: string, card: string]>([
  [{ paymentType: 0, totalCost: 20 }, '线下收费', '线下收费', '线下收费'],
  [{ paymentType: 1 }, 'AA制', 'AA制', 'AA制'],
  [{ paymentType: 2, totalCost: 0 }, '免费', '免费', '免费'],
  [{ paymentType: 2 }, '免费', '免费', '免费'],
  [{ paymentType: 2, showCost: '30' }, '预付金额 ¥ 30', '预付金额 ¥ 30', '¥30'],
  [{ paymentType: 2, totalCost: 25 }, '预付金额 ¥ 25', '预付金额 ¥ 25', '¥25'],
  [{ paymentType: 3, showCost: '30' }, '￥30起', '', ''],
  [{ paymentType: 3, showCost: '免费' }, '免费', '', ''],
  [{}, '', '', ''],
])('writes the price of %o', (activity, ...texts) => {
  // The styles stand in the order of the table's columns.
  expect((['full', 'short', 'card'] as const).map((style) => priceText(activity, style))).toEqual(texts)
})

// The order counts too: a club's own posters, then those for insured clubs, the sport's and the
// standard ones. The last case drops the first two groups because its organiser is no club.
test.each<[activity: Partial<ActivityDetails>, types: number[]]>([
  [{}, [1, 2, 3]],
  [{ organizeType: 0, clubId: 1501, sportId: 1, organizerInfoDto: { insureBadge: 2 } }, [102, 103, 10, 11, 1, 2, 3]],
  [{ organizeType: 0, clubId: '4309', sportId: 52, organizerInfoDto: { insureBadge: 1 } }, [101, 10, 5, 1, 2, 3]],
  [{ organizeType: 1, clubId: 4309, sportId: 4, organizerInfoDto: { insureBadge: 1 } }, [6, 1, 2, 3]],
])('offers the posters of %o', (activity, types) => {
  expect(postersOf(activity).map(({ type }) => type)).toEqual(types)
})
