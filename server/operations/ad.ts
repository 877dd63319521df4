/*
 * Serves the ads shown between list cards and hands out a limited number of coffee coupons. Both
 * ad routes pass a fixed position to adsFor. The coupon route keeps its claimants in a set that
 * lives in memory and is shared by all calls.
 */
import type { AdItem, CouponClaim } from '@/api/ad'
import { COUPON_STATUS } from '@/common/enums'
import type { Operations } from '../call'
import { CAFE_COUPON, giveCoupon } from '../data/coupons'
import { DAY, dateText } from '../time'
import { adsFor } from '../records/adItem'

const FEED_CARD = 2
const ACTIVITY_CARD = 3
const COUPONS = 20

/** Ads between the cards of a list, and the coffee coupons. */
export function registerAd({ open, signedIn }: Operations) {
  open('GET /vorti/ad/adList', (call): AdItem | undefined => adsFor(FEED_CARD, call)[0])

  open('GET /vorti/ad/adListBySportId', (call): AdItem[] => adsFor(ACTIVITY_CARD, call))

  const claimed = new Set<number>()

  signedIn('POST /vorti/platMember/obtainCoffCouPon', ({ user, data, now }): CouponClaim => {
    // A function, not a value, because the count changes during the call: the first claimant is
    // told 19, not 20.
    const leftCount = () => COUPONS - claimed.size
    if (claimed.has(user.userId)) return { obtainStatus: 1, leftCount: leftCount() }
    // With none left, no coupon is made and the reply is obtainStatus 0 with leftCount 0.
    if (leftCount()) {
      claimed.add(user.userId)
      const invalidDate = dateText(now + 14 * DAY)
      const source = { obtainSourceText: '朗跃平台', invalidDate }
      giveCoupon({ ...CAFE_COUPON, ...source, holder: user.userId, couponStatus: COUPON_STATUS.waiting }, data)
    }
    return { obtainStatus: 0, leftCount: leftCount() }
  })
}
