import type { PromotionPriceSlot } from '@/api/promotion'
import { PROMOTION } from '@/common/enums'
import type { Id } from '@/common/request'
import { money } from '@/libs/money'

export type ChosenSlot = PromotionPriceSlot & { name: string; id: Id }

/** What the details of a price show. */
export interface DiscountDetails {
  originalPrice: number
  limitDiscountPrice: number
  isUseClubDiscount: boolean
  /** In tenths of the price. */
  clubDiscount?: number
  payAmount: number
}

export const CLUB_DISCOUNT = 9
/** The highest level of a club's insurance brings the discount, but for one of its sub-levels. */
const INSURED = 4
const WITHOUT_DISCOUNT = 2

export const hasClubDiscount = (type: number, level = 0, subLevel = 0) =>
  type === PROMOTION.activity && level === INSURED && subLevel !== WITHOUT_DISCOUNT

export function amountsOf(slots: readonly PromotionPriceSlot[], isUseClubDiscount: boolean): DiscountDetails {
  const price = money.add(...slots.map((slot) => slot.price))
  const originalPrice = money.add(...slots.map((slot) => slot.linePrice || slot.price))
  return {
    originalPrice,
    limitDiscountPrice: money.subtract(originalPrice, price),
    isUseClubDiscount,
    clubDiscount: CLUB_DISCOUNT,
    payAmount: money.round(isUseClubDiscount ? money.multiply(price, CLUB_DISCOUNT / 10) : price),
  }
}
