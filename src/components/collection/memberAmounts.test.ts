/*
 * Checks member discounts from the single payer's line up to the totals of an activity. Short rows
 * are turned into payers by `payer`, and each case compares the texts and both totals, before and
 * after the discount.
 */
import { expect, it } from 'vitest'
import type { PayPeopleInfo } from '@/api/common'
import { DISCOUNT_WAY, PAYMENT } from '@/common/enums'
import { money } from '@/libs/money'
import { discountedAmount, discountText, isDiscounted, totalsOf } from './memberAmounts'

/**
 * `amount` is for all the people of the row together. `discount` is in tenths of the price or in
 * yuan per person, depending on the discount way.
 */
type Row = [people: number, amount: number, discount?: number, more?: Partial<PayPeopleInfo>]

const { rate, amount: yuan } = DISCOUNT_WAY
const FREE = { payType: 5 }
const PARTNER = { enrollChannel: 5 }
const MIXED: Row[] = [
  [1, 60],
  [3, 90, 8],
  [1, 40, 9, FREE],
]
const YUAN: Row[] = [
  [2, 100, 5],
  [2, 24, 15],
]
/**
 * Only 9.5 lowers the price here; 0, 10 and 12 leave the full 80.
 */
const ODD_RATES: Row[] = [
  [3, 50, 9.5],
  [1, 80, 0],
  [1, 80, 10],
  [1, 80, 12],
]
const THIRDS: Row[] = Array.from({ length: 3 }, () => [1, 33.3, 9])
/**
 * 45.45 × 0.9 = 40.905 is rounded to 40.91 in each row before adding: 3 × 40.91 = 122.73, where a
 * late rounding would give 122.72.
 */
const HALF_CENTS: Row[] = Array.from({ length: 3 }, () => [1, 45.45, 9])

// Three people owe 90 at 8 tenths. With friends at 0 only one share of 30 falls to 24, which makes
// 84; with friends at 1 all of it falls to 72.
it.each([
  [rate, 0, MIXED, ['', '(V2会员再打8折，应付84.00元)', ''], '190.00 / 144.00'],
  [rate, 1, MIXED, ['', '(V2会员再打8折，应付72.00元)', ''], '190.00 / 132.00'],
  [rate, 0, ODD_RATES, ['(V2会员再打9.5折，应付49.17元)', '', '', ''], '290.00 / 289.17'],
  [yuan, 1, YUAN, ['(V2会员再减5元 /人，应付90.00元)', '(V2会员再减15元 /人，应付0.00元)'], '124.00 / 90.00'],
  [yuan, 0, YUAN, ['(V2会员再减5元 /人，应付95.00元)', '(V2会员再减15元 /人，应付9.00元)'], '124.00 / 104.00'],
  [rate, 1, THIRDS, THIRDS.map(() => '(V2会员再打9折，应付29.97元)'), '99.90 / 89.91'],
  [rate, 1, HALF_CENTS, HALF_CENTS.map(() => '(V2会员再打9折，应付40.91元)'), '136.35 / 122.73'],
])('discount way %i, friends %i: %j', (discountWay, isHangDiscount, rows, lines, totals) => {
  const rules = { paymentType: PAYMENT.aa, isAaOpenMemberDiscount: 1, discountWay, isHangDiscount } as const
  const payers = rows.map(payer)
  expect(payers.map((one) => discountText(rules, one))).toEqual(lines)
  const { totalReceivable, totalReceivableDiscount } = totalsOf(rules, payers)
  expect(`${money.text(totalReceivable)} / ${money.text(totalReceivableDiscount)}`).toBe(totals)
})

it('gives the discount neither to people of the partner platform nor where the activity has none', () => {
  const rules = { paymentType: PAYMENT.settledLater, isAaOpenMemberDiscount: 1, discountWay: rate } as const
  // Settled later, this payer keeps the full 60; under `PAYMENT.aa` the same one gets 48.
  const payers = [payer([1, 60, 8, PARTNER])]
  expect(discountedAmount(rules, payers[0]!)).toBe(60)
  expect(isDiscounted(totalsOf(rules, payers))).toBe(false)
  expect(discountText({ ...rules, paymentType: PAYMENT.aa }, payers[0]!)).toBe('(V2会员再打8折，应付48.00元)')
  expect(discountText({ ...rules, isAaOpenMemberDiscount: 0 }, payer([1, 60, 8]))).toBe('')
})

it('shares what is to be received among all persons', () => {
  const rules = { paymentType: PAYMENT.aa, discountWay: rate } as const
  // 190 / 5 = 38; without a head count the share is 0, not a division by zero.
  expect(totalsOf(rules, MIXED.map(payer), 5).unitPayAmount).toBe(38)
  expect(totalsOf(rules, MIXED.map(payer)).unitPayAmount).toBe(0)
})

const payer = ([applyCount, amount, clubMemberDiscount, more]: Row): Partial<PayPeopleInfo> => ({
  applyCount,
  originalAmount: amount,
  realAmount: amount,
  clubMemberDiscountLevel: 2,
  clubMemberDiscount,
  ...more,
})
