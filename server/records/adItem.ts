/*
 * Collects the ads for one place in the app and gives each its picture, link and parameters.
 * Bought promotions are first turned into the same Placement shape as the entries of ADS, so that
 * one filter and one function can treat both alike. A placement holds only ids; adItem looks the
 * activity, coach or venue up again and fills in its present data.
 */
import type { AdItem } from '@/api/ad'
import { PROMOTION } from '@/common/enums'
import { activityWith } from '../access'
import type { Call } from '../call'
import { type Activity, activityTime, isOn, showCost } from '../data/activities'
import { ADS, isMeantFor, type Placement } from '../data/ads'
import type { Coach } from '../data/coaches'
import { type Promotion, promotedNow } from '../data/promotions'
import type { Venue } from '../data/venues'
import { coachCard } from './coachCard'

/** Their ids begin above those of the platform's own. */
const PAID_ADS = 1000
/**
 * More than a label: promotedSubject compares the position with it to decide whether a coach's ad
 * is tied to his sport.
 */
const COACH_OF_SPORT = 'sport'

/** The ads of one place in the app; first those that somebody pays for in this hour. */
export function adsFor(location: number, call: Call): AdItem[] {
  const [sportId, city] = [call.query.number('sportId'), call.query.text('city')]
  // Paid ads stand in front, and filter and map keep that order. Sport and city are checked
  // afterwards, so a bought ad also has to suit the query.
  return [...paidPlacements(location, call), ...ADS.filter((one) => one.location === location)]
    .filter((one) => isMeantFor(one, sportId, city))
    .map((one) => adItem(one, call))
}

/** What can be bought above the home page, on the pages of activities, and above the coaches. */
const POSITIONS: Record<number, [type: Promotion['type'], position: string][]> = {
  1: [
    [PROMOTION.activity, 'banner'],
    [PROMOTION.venue, 'banner'],
    [PROMOTION.coach, 'indexBanner'],
  ],
  3: [[PROMOTION.coach, COACH_OF_SPORT]],
  6: [[PROMOTION.coach, 'coachBanner']],
}

const paidPlacements = (location: number, call: Call) =>
  (POSITIONS[location] ?? []).flatMap(([type, position]) =>
    promotedNow(type, call, position).flatMap(({ id, targetId }): Placement[] => {
      // Promotion 7 gets adId 1007, clear of the platform's ids, and keeps 7 as promotionOid.
      // Without a subject the empty list makes flatMap drop the ad.
      const subject = promotedSubject(type, targetId, position, call)
      const ad = { adId: PAID_ADS + id, type: 3, isPromotion: true, promotionType: type, promotionOid: id }
      return subject ? [{ location, ad, ...subject }] : []
    }),
  )

/** Nothing for an activity that is over or called off. */
function promotedSubject(
  type: number,
  id: number,
  position: string,
  { data, now }: Call,
): Partial<Placement> | undefined {
  if (type === PROMOTION.activity) {
    const activity = activityWith(id, data)
    return activity && isOn(activity, now) ? { activityId: id, city: activity.settings.placeDo.city } : undefined
  }
  // An id that finds no venue or coach still gives a subject, only without a city; an activity
  // that is not on gives none at all.
  if (type === PROMOTION.venue) return { venueId: id, city: data.venues.find((venue) => venue.id === id)?.place.city }
  const { city, sportId } = data.coaches.find((coach) => coach.id === id) ?? {}
  // The sport is left undefined for other positions, so the coach's ad there carries no sport for
  // isMeantFor to compare.
  return { coachId: id, city, sportId: position === COACH_OF_SPORT ? sportId : undefined }
}

/** A promotion shows what it promotes, as it is now. */
function adItem({ ad, activityId, coachId, venueId }: Placement, call: Call): AdItem {
  // A placement without one of the ids finds nothing for it, and spreading undefined adds no
  // fields, so a plain ad goes out as it is. What is found comes after the ad's own fields and
  // replaces those of the same name.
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
  // A coach without a type is linked with 0. No homePic is set here; the coach's card goes along
  // instead.
  const { id, type = 0 } = coach
  return { link: '/pages/coach/coach_detail', params: { id, type }, coachDetailDto: coachCard(coach, call) }
}
