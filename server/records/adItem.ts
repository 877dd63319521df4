import type { AdItem } from '@/api/ad'
import { ACTIVITY_STATUS, PROMOTION } from '@/common/enums'
import { activityWith } from '../access'
import type { Call } from '../call'
import { type Activity, activityTime, showCost } from '../data/activities'
import { adsAt, type Placement } from '../data/ads'
import type { Coach } from '../data/coaches'
import { type Promotion, promotedNow } from '../data/promotions'
import type { Venue } from '../data/venues'
import { coachCard } from './coachCard'

/** The ads of one place in the app; first those that somebody pays for in this hour. */
export function adsFor(location: number, call: Call): AdItem[] {
  const sportId = call.query.number('sportId')
  const paid = paidPlacements(location, call).filter(({ sportId: own }) => !own || own === sportId)
  return [...paid, ...adsAt(location, sportId, call.query.text('city'))].map((one) => adItem(one, call))
}

const HOME = 1
/** Where a coach is shown: above the home page, on the pages of his sport's activities, above the coaches. */
const COACH_POSITIONS: Record<number, string> = { [HOME]: 'indexBanner', 3: 'sport', 6: 'coachBanner' }
/** Their ids begin above those of the platform's own. */
const PAID_ADS = 1000

function paidPlacements(location: number, call: Call): Placement[] {
  const { data, now } = call
  const placement = ({ id, type }: Promotion, subject: Partial<Placement>): Placement => ({
    location,
    ad: { adId: PAID_ADS + id, type: 3, isPromotion: true, promotionType: type, promotionOid: id },
    ...subject,
  })
  const isOn = ({ end, activityStatus }: Activity) => end > now && activityStatus !== ACTIVITY_STATUS.cancelled
  const shown = (type: Promotion['type'], position: string) => promotedNow(type, call, position)
  const onHome = location === HOME ? shown(PROMOTION.activity, 'banner') : []
  const activities = onHome.filter(({ targetId }) =>
    data.activities.some((one) => one.activityId === targetId && isOn(one)),
  )
  const venues = location === HOME ? shown(PROMOTION.venue, 'banner') : []
  const position = COACH_POSITIONS[location]
  const coaches = position ? shown(PROMOTION.coach, position) : []
  return [
    ...activities.map((one) => placement(one, { activityId: one.targetId })),
    ...venues.map((one) => placement(one, { venueId: one.targetId })),
    ...coaches.map((one) => {
      const { sportId } = data.coaches.find(({ id }) => id === one.targetId) ?? {}
      return placement(one, { coachId: one.targetId, sportId: position === 'sport' ? sportId : undefined })
    }),
  ]
}

/** A promotion shows what it promotes, as it is now. */
function adItem({ ad, activityId, coachId, venueId }: Placement, call: Call): AdItem {
  const activity = activityWith(activityId, call.data)
  const coach = call.data.coaches.find(({ id }) => id === coachId)
  const venue = call.data.venues.find(({ id }) => id === venueId)
  return {
    ...ad,
    ...(activity && promotedActivity(activity)),
    ...(coach && promotedCoach(coach, call)),
    ...(venue && promotedVenue(venue)),
  }
}

const promotedVenue = ({ id: placeId, picture: homePic }: Venue): AdItem => ({
  homePic,
  link: '/pages/myOrder/venueDetail',
  params: { placeId },
})

function promotedActivity(activity: Activity): AdItem {
  const { activityId, settings } = activity
  const { activityTitle, activityAvatar } = settings
  return {
    homePic: activityAvatar,
    link: '/pages/homePages/activity_details',
    params: { id: activityId },
    actInfo: { activityTitle, activityTime: activityTime(activity), showCost: showCost(activity) },
  }
}

function promotedCoach(coach: Coach, call: Call): AdItem {
  const { id, type = 0 } = coach
  return { link: '/pages/coach/coach_detail', params: { id, type }, coachDetailDto: coachCard(coach, call) }
}
