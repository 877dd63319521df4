/*
 * Builds a sample of the app's screens for each position that a promotion bought, filled with live
 * activities, venues or coaches. promotionPreviews walks the positions and hands each to the
 * builder for its type, which puts the promoted thing among others of its kind. The keys of the
 * positions decide whether a banner, a sport or a plain list is shown.
 */
import type { PromotionPreviewItem, SketchedActivity } from '@/api/promotion'
import { PROMOTION } from '@/common/enums'
import type { ActivityCard } from '@/api/common'
import { activityWith, organizingClub } from '../access'
import type { Call } from '../call'
import type { World } from '../data'
import { type Promotion, positionsOf } from '../data/promotions'
import { activityCard } from './activityCard'
import { coachCard } from './coachCard'
import { organizerRecord } from './organizer'
import { placeItem } from './venueRecords'

/**
 * Applied before the promoted activity is taken out of the rows, so two rows may remain where it
 * was among the first three.
 */
const SHOWN = 3
/** Where a coach is shown, as the app tells the places apart; elsewhere his sport stands. */
const COACH_PLACES: Partial<Record<string, number>> = { indexBanner: -1, coachBanner: -3, coachRecommendation: -4 }

/** What a phone shows at each position that was bought. */
export function promotionPreviews(promotion: Promotion, call: Call): PromotionPreviewItem[] {
  const { type, slots } = promotion
  const show = { [PROMOTION.activity]: ofActivity, [PROMOTION.venue]: ofVenue, [PROMOTION.coach]: ofCoach }
  // Brands have no builder in show, so they must leave before show[type] is read.
  if (type === PROMOTION.brand) return []
  // The number counts all positions of the type, bought or not: if just the second was bought, its
  // preview still says 2.
  return positionsOf(type).flatMap(({ key }, index) =>
    slots.some(({ position }) => position === key) ? show[type](promotion, key, index + 1, call) : [],
  )
}

type Row = { id: number; data: ActivityCard }

/** What else is on, of one sport or of all. */
function others(call: Call, sportId?: number): Row[] {
  // Activities that have begun are left out. A sportId of 0 or undefined lets every sport through.
  const { data, now } = call
  return data.activities
    .filter(({ start, settings }) => start > now && (!sportId || settings.sportId === sportId))
    .slice(0, SHOWN)
    .map((activity): Row => ({ id: activity.activityId, data: activityCard(activity, call) }))
}

function ofActivity({ targetId }: Promotion, key: string, position: number, call: Call): PromotionPreviewItem[] {
  const activity = activityWith(targetId, call.data)
  if (!activity) return []
  const { sportId, activityAvatar } = activity.settings
  const own = activityCard(activity, call)
  const isOfSport = key === 'sport' || key === 'actSearch'
  const rows = others(call, isOfSport ? sportId : undefined).filter(({ id }) => id !== targetId)
  // The promotion mark and the zero views come after the card's own fields and so replace them.
  const promoted: Row = { id: targetId, data: { ...own, isPromotion: true, viewCount: 0 } }
  // On a banner the activity stands in actInfo, with its picture, and is kept out of the list
  // below.
  const isBanner = key === 'banner'
  return [
    {
      position,
      sportId: isOfSport ? sportId : 0,
      actList: isBanner ? rows : [promoted, ...rows],
      bannerHomeUrl: isBanner ? activityAvatar : undefined,
      actInfo: isBanner ? own : undefined,
    },
  ]
}

function ofVenue({ targetId }: Promotion, key: string, position: number, call: Call): PromotionPreviewItem[] {
  const { venues } = call.data
  const own = venues.filter(({ id }) => id === targetId)
  const rest = venues.filter(({ id }) => id !== targetId).slice(0, SHOWN)
  // A venue that is not found leaves own empty: the sport falls to 0 and the list holds just the
  // other venues.
  const sportId = key === 'sport' || key === 'actSearch' ? (own[0]?.sportIds[0] ?? 0) : 0
  const bannerHomeUrl = key === 'banner' ? own[0]?.picture : undefined
  return [{ position, sportId, bannerHomeUrl, actList: [...own, ...rest].map((venue) => placeItem(venue, call)) }]
}

function ofCoach({ targetId }: Promotion, key: string, position: number, call: Call): PromotionPreviewItem[] {
  const { coaches } = call.data
  const coach = coaches.find(({ id }) => id === targetId)
  if (!coach) return []
  const sportId = COACH_PLACES[key] ?? coach.sportId
  const rows = others(call, coach.sportId)
  const coachInfo = coachCard(coach, call)
  // A positive sportId means a place outside COACH_PLACES, which shows one activity of the coach's
  // sport, or undefined when none is coming.
  if (sportId > 0) return [{ position, sportId, coachInfo, actInfo: rows[0] && sketched(rows[0], call.data) }]
  // The two coach places that remain after this line list colleagues of the same sport instead of
  // activities.
  if (key === 'indexBanner') return [{ position, sportId, coachInfo, actList: rows }]
  const colleagues = coaches.filter(({ id, sportId }) => id !== targetId && sportId === coach.sportId)
  return [{ position, sportId, coachInfo, coachList: colleagues.slice(0, SHOWN).map((one) => coachCard(one, call)) }]
}

/** The activity on whose page a coach is shown. */
function sketched({ id, data: card }: Row, data: World): SketchedActivity {
  // The row was made from these same activities, so the lookup is taken to succeed.
  const activity = activityWith(id, data)!
  const { isBadge } = organizingClub(activity, data) ?? {}
  return { ...card, ...organizerRecord(activity, data), pubChannel: 0, des: activity.settings.des, isBadge }
}
