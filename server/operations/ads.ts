/*
 * Answers with the promotions placed at a numbered position, narrowed by the sport and city of the
 * query. The ad and banner routes go through placed, which turns each placement into an AdItem by
 * looking up the activity or coach it names. The coupon route stands apart and only counts
 * claimants in a set held in memory.
 */
import type { AdItem } from '@/api/ad'
import { type Call, type Operations } from '../call'
import { adsAt, type Placement } from '../data/ads'
import { activityTime, showCost } from '../data/activities'
import { coachCard } from '../records/coachCard'

const FEED_CARD = 2
const ACTIVITY_CARD = 3
const COUPONS = 20

/** Banners, ads and paid promotions by their position. */
export function registerAds({ open, signedIn }: Operations) {
  open('GET /vorti/banner/noticeList', (call) => {
    const ads = placed(call.query.number('promotionLocation') ?? 1, call)
    return call.query.flag('isReturnPromotion') ? ads : ads.filter(({ isPromotion }) => !isPromotion)
  })

  open('GET /vorti/ad/adList', (call) => placed(FEED_CARD, call)[0])

  open('GET /vorti/ad/adListBySportId', (call) => placed(ACTIVITY_CARD, call))

  const claimed = new Set<number>()
  signedIn('POST /vorti/platMember/obtainCoffCouPon', ({ user }) => {
    // Read before the add below, or a first claim would already look like a repeat. The first
    // caller gets 0 with 19 left; if he asks again, he gets 1 and still 19.
    const obtainStatus = claimed.has(user.userId) ? 1 : 0
    if (claimed.size < COUPONS) claimed.add(user.userId)
    return { obtainStatus, leftCount: COUPONS - claimed.size }
  })
}

function placed(location: number, call: Call) {
  return adsAt(location, call.query.number('sportId'), call.query.text('city')).map((one) => adItem(one, call))
}

/** A promotion shows what it promotes, as it is now. */
function adItem({ ad, activityId, coachId }: Placement, call: Call): AdItem {
  const activity = call.data.activities.find((one) => one.activityId === activityId)
  const coach = call.data.coaches.find(({ id }) => id === coachId)
  // Later spreads win, so an activity's picture, link and params replace those of the ad. Without
  // a match the spread adds nothing and the ad keeps its own.
  return {
    ...ad,
    ...(activity && {
      homePic: activity.settings.activityAvatar,
      link: '/pages/homePages/activity_details',
      params: { id: activity.activityId },
      actInfo: {
        activityTitle: activity.settings.activityTitle,
        activityTime: activityTime(activity),
        showCost: showCost(activity),
      },
    }),
    ...(coach && {
      link: '/pages/coach/coach_detail',
      params: { id: coach.id, type: coach.type ?? 0 },
      coachDetailDto: coachCard(coach, call),
    }),
  }
}
