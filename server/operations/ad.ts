import type { AdItem, CouponClaim } from '@/api/ad'
import type { Operations } from '../call'
import { adsFor } from '../records/adItem'

const FEED_CARD = 2
const ACTIVITY_CARD = 3
const COUPONS = 20

/** Ads between the cards of a list, and the coffee coupons. */
export function registerAd({ open, signedIn }: Operations) {
  open('GET /vorti/ad/adList', (call): AdItem | undefined => adsFor(FEED_CARD, call)[0])

  open('GET /vorti/ad/adListBySportId', (call): AdItem[] => adsFor(ACTIVITY_CARD, call))

  const claimed = new Set<number>()

  signedIn('POST /vorti/platMember/obtainCoffCouPon', ({ user }): CouponClaim => {
    const obtainStatus = claimed.has(user.userId) ? 1 : 0
    if (claimed.size < COUPONS) claimed.add(user.userId)
    return { obtainStatus, leftCount: COUPONS - claimed.size }
  })
}
