import type { PlatMemberCoupon } from '@/api/platMember'
import { COUPON_KIND, COUPON_STATUS } from '@/common/enums'
import type { World } from '.'
import { dateText } from '../time'

export interface Coupon extends Omit<PlatMemberCoupon, 'id' | 'isSend' | 'userName'> {
  id: number
  /** The club that got it from the platform. */
  clubId?: number
  /** Of a club's coupons, 1: for its members, 2: for the club itself. */
  tab?: number
  /** Whose it is. */
  holder?: number
  /** The welfare pack that brought it. */
  packId?: number
  /** What this free-play right has saved, in yuan. */
  savedAmount?: number
}

/** Half a coffee at a partner's. */
export const CAFE_COUPON = { cate: 9, type: COUPON_KIND.coupon, cateText: '咖啡半价券' }

export const couponCode = (id: number) => `LY${(id * 7919 + 104729).toString(36).toUpperCase()}`

/** They hold until the end of their last day. */
export function endCoupons({ coupons }: World, now: number) {
  const today = dateText(now)
  for (const coupon of coupons) {
    const isOver = coupon.couponStatus === COUPON_STATUS.waiting && coupon.invalidDate < today
    if (isOver) coupon.couponStatus = COUPON_STATUS.expired
  }
}

export function giveCoupon(coupon: Omit<Coupon, 'id' | 'couponCode'>, { coupons }: World) {
  const id = coupons.length + 1
  coupons.push({ ...coupon, id, couponCode: couponCode(id) })
}
