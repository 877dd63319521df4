/*
 * Checks the sums of chosen slots with and without the club's discount, and who gets that
 * discount. `toMatchObject` compares just the fields a row names, so a row may leave out what it
 * doesn't test.
 */
import { expect, it } from 'vitest'
import { PROMOTION } from '@/common/enums'
import { amountsOf, hasClubDiscount } from './amounts'

const slot = (price: number, linePrice?: number) => ({
  promotionPriceId: price,
  price,
  linePrice,
  startTime: '',
  endTime: '',
})

// First row: 50 + 40 = 90 before discounts, 30 + 40 = 70 after, and 70 * 0.9 = 63. A line price of
// 0 counts as none, and 9.999 is rounded to 10.
it.each([
  [[slot(30, 50), slot(40, 40)], true, { originalPrice: 90, limitDiscountPrice: 20, payAmount: 63 }],
  [[slot(30, 50), slot(40, 40)], false, { originalPrice: 90, limitDiscountPrice: 20, payAmount: 70 }],
  [[slot(30, 0), slot(40)], false, { originalPrice: 70, limitDiscountPrice: 0, payAmount: 70 }],
  [[slot(11.11)], true, { payAmount: 10 }],
  [[], false, { originalPrice: 0, payAmount: 0 }],
])('%j with a club discount: %s', (slots, isUseClubDiscount, expected) => {
  expect(amountsOf(slots, isUseClubDiscount)).toMatchObject(expected)
})

it('only activities of well insured clubs are cheaper', () => {
  expect(hasClubDiscount(PROMOTION.activity, 4, 1)).toBe(true)
  expect(hasClubDiscount(PROMOTION.activity, 4)).toBe(true)
  expect(hasClubDiscount(PROMOTION.activity, 4, 2)).toBe(false)
  expect(hasClubDiscount(PROMOTION.activity, 3, 1)).toBe(false)
  expect(hasClubDiscount(PROMOTION.venue, 4, 1)).toBe(false)
})
