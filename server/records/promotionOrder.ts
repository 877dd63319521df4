/*
 * Turns a stored promotion into the order that a club or coach sees, and its slots into priced
 * positions. The order joins three things: the sum to pay, a status reckoned from the days bought,
 * and the title and picture of whatever is promoted. periodsOf stands apart and is given the set
 * of names to use.
 */
import type { PromotionOrder, PromotionPeriodEntry } from '@/api/promotion'
import { PROMOTION } from '@/common/enums'
import { activityWith, organizingClub } from '../access'
import { asset } from '../assets'
import type { World } from '../data'
import { activityTime } from '../data/activities'
import { BRAND_PLACES, type Promotion, positionsOf } from '../data/promotions'
import { cents } from '../data/wallets'
import { dateText, dateTimeText } from '../time'

/**
 * An unpaid order and a dropped one share 0, so orderStats alone does not tell them apart.
 */
const STATUS = { unpaid: 0, dropped: 0, running: 1, finished: 2, cancelled: 3 }

/** The level of a club's insurance that brings it a discount. */
export const INSURED = 4
/** What the club pays from its promotion money, in tenths of the price. */
export const CLUB_DISCOUNT = 9

/**
 * A price of 200 with the discount comes to 200 * 9 / 10 = 180; without it the price passes
 * unchanged.
 */
export const discounted = ({ price, hasClubDiscount }: Pick<Promotion, 'price' | 'hasClubDiscount'>) =>
  hasClubDiscount ? cents((price * CLUB_DISCOUNT) / 10) : price

export function promotionOrder(promotion: Promotion, data: World): PromotionOrder {
  // A recorded paidAmount goes before the reckoned price, even when it is 0.
  const { id, type, promotionDate, lineAmount, createdAt, figures, paidAmount } = promotion
  return {
    id,
    type,
    promotionDate,
    lineAmount,
    payAmount: paidAmount ?? discounted(promotion),
    createTime: dateTimeText(createdAt),
    orderStats: STATUS[stateOf(promotion, data.now())],
    ...subjectOf(promotion, data),
    ...figures,
  }
}

/**
 * The days are compared as text, which needs promotionDate in the same year-first, zero-padded
 * form as dateText. Today still counts as running; the order is finished once every day lies
 * before it.
 */
function stateOf({ state, promotionDate }: Promotion, now: number) {
  if (state !== 'paid') return state
  return promotionDate.split(',').some((day) => day >= dateText(now)) ? 'running' : 'finished'
}

/**
 * The coach is the last case, reached by whatever type the checks above let through. A target that
 * is gone leaves title and picture undefined instead of failing the order.
 */
function subjectOf({ type, targetId }: Promotion, data: World): Partial<PromotionOrder> {
  if (type === PROMOTION.activity) {
    const activity = activityWith(targetId, data)
    if (!activity) return {}
    const { activityTitle: title, activityAvatar: picUrl } = activity.settings
    return { title, picUrl, actTime: activityTime(activity), clubName: organizingClub(activity, data)?.clubName }
  }
  if (type === PROMOTION.venue) {
    const venue = data.venues.find(({ id }) => id === targetId)
    return { title: venue?.place.placeName, picUrl: venue?.picture }
  }
  if (type === PROMOTION.brand) {
    const title = BRAND_PLACES.find(({ id }) => id === targetId)?.title
    return { title, picUrl: asset('cover/badminton-3.jpg') }
  }
  const coach = data.coaches.find(({ id }) => id === targetId)
  return { title: coach?.nickName, picUrl: coach?.avatar }
}

/** The bought positions, by the names that they have in that kind of order. */
export function periodsOf({ type, slots }: Promotion, names: 'unpaid' | 'paid'): Record<string, PromotionPeriodEntry> {
  // The order follows positionsOf and not the slots, and a position without a slot is left out.
  const bought = positionsOf(type).filter(({ key }) => slots.some(({ position }) => position === key))
  return Object.fromEntries(
    bought.map((position) => {
      const own = slots.filter((slot) => slot.position === position.key)
      // An hour of 9 becomes 9:00 to 10:00, without a leading zero, and 23 ends at 24:00.
      const timeItemList = own.map(({ hour }): { startTime: string; endTime: string } => ({
        startTime: `${hour}:00`,
        endTime: `${hour + 1}:00`,
      }))
      const entry: PromotionPeriodEntry = {
        title: position.title,
        price: own.reduce((sum, { price }) => sum + price, 0),
        linePrice: own.reduce((sum, { linePrice }) => sum + linePrice, 0),
        dateList: [{ timeItemList }],
      }
      return [position[names], entry]
    }),
  )
}
