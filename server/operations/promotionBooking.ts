/*
 * Offers what a user can promote, the hours or days still free with their prices, and books them
 * as unpaid promotions. Activities, venues and coaches are booked by the hour through `book`,
 * brand positions by whole days through `createBrandOrder`; both end in `keep`, which adds to
 * `data.promotions`. The queries and the bookings share `offeredHours` and `takenDays`, so an
 * order is checked against the same source that the page was drawn from. Payment is not handled
 * here.
 */
import type {
  BrandPosition,
  brandPromotionDay,
  brandPromotionMonth,
  CoachDayPrices,
  PromotableActivity,
  PromotionDayPrices,
  PromotionOrderParams,
} from '@/api/promotion'
import type { PlaceItem } from '@/api/venue'
import { ACTIVITY_STATUS, PROMOTION } from '@/common/enums'
import type { Id, PageResult } from '@/common/request'
import { activityWith, heldActivity, managedBy, managerRole, organizingClub, representsCoach } from '../access'
import { asset } from '../assets'
import { type Call, fail, type Operations, pageOf, type ReplyOf, type SignedInCall } from '../call'
import {
  type BookedSlot,
  BRAND_PLACES,
  hoursOf,
  isHeld,
  noFigures,
  OWN_VENUES,
  type Promotion,
} from '../data/promotions'
import { MAIN_USER } from '../data/users'
import { operatesVenue } from '../data/venueApplications'
import { isOnOffer } from '../data/venues'
import { activityCard } from '../records/activityCard'
import { discounted, INSURED } from '../records/promotionOrder'
import { placeItem } from '../records/venueRecords'
import { chinaTime, DAY, dateText, momentAt, momentFrom, momentOf, weekday } from '../time'
import { isListed, payerOf } from './coach'

const MONTHS = 3

/** What can be promoted, where and when, and the orders for it. */
export function registerPromotionBooking({ open, signedIn }: Operations) {
  signedIn('GET /vorti/promotion/willHoldAct', (call): PageResult<PromotableActivity> => {
    const { data, query, now } = call
    const clubId = query.number('clubId')
    // An activity qualifies if the caller has a role in managing it and it starts within the next
    // seven days. Without a club id, or with 0, activities of all clubs pass.
    const found = data.activities.filter(
      (activity) =>
        managerRole(activity, call) &&
        activity.activityStatus !== ACTIVITY_STATUS.cancelled &&
        activity.start > now &&
        activity.start < now + 7 * DAY &&
        (!clubId || activity.settings.clubId === clubId),
    )
    return pageOf(
      found.toSorted((a, b) => a.start - b.start).map((activity) => activityCard(activity, call)),
      query,
    )
  })

  signedIn('GET /vorti/promotion/userPlaceList', (call): PageResult<PlaceItem & { sportIds: string }> => {
    const venues = call.data.venues.filter((venue) => isOnOffer(venue) && isOwnVenue(venue.id, call))
    return pageOf(
      venues.map((venue): PlaceItem & { sportIds: string } => ({
        ...placeItem(venue, call),
        sportIds: venue.sportIds.join(),
      })),
      call.query,
    )
  })

  // Gives seven numbers, today first: for each day the hours not sold out, summed over all
  // positions. An hour free in two positions counts twice.
  const freeHours = (call: Call): number[] =>
    Array.from({ length: 7 }, (_, day) => {
      const positions = Object.values(
        offeredHours(call.query.number('type') ?? 0, dateText(call.now + day * DAY), call),
      )
      return positions.flatMap(({ data: slots = [] }) => slots).filter(({ isSoldOut }) => !isSoldOut).length
    })
  open('GET /vorti/promotion/promotionDateSoldInfo', (call): number[] => freeHours(call))
  open('GET /vorti/promotion/coachPromotionDateSoldInfo', (call): number[] => freeHours(call))

  open('GET /vorti/promotion/promotionInfoByDay', (call): PromotionDayPrices =>
    offeredHours(call.query.number('type') ?? PROMOTION.activity, call.query.text('day'), call),
  )
  open(
    'GET /vorti/promotion/coachPromotionInfoByDay',
    (call): CoachDayPrices => offeredHours(PROMOTION.coach, call.query.text('day'), call) as CoachDayPrices,
  )

  signedIn('POST /vorti/promotionOrder/createOrder', (call): Id => book(call))
  signedIn('POST /vorti/promotionOrder/createCoachPromotionOrder', (call): Id => book(call))

  open('GET /vorti/promotion/brandPromotionList', (call): BrandPosition[] =>
    brandPlaces(call).map((place): BrandPosition => ({
      ...place,
      type: place.id,
      sketchImg: asset(`staticImg/static/putInAdPages/put-preview${place.id}.png`),
    })),
  )

  // Going to the start of the month before adding keeps the steps even. In November this gives
  // November, December and January of the next year.
  open('GET /vorti/promotion/brandPromotionMonth', ({ now }): ReplyOf<typeof brandPromotionMonth> =>
    Array.from({ length: MONTHS }, (_, index): { month: string; monthShow: string } => {
      const month = chinaTime(now).startOf('month').add(index, 'month')
      return { month: month.format('YYYY-MM'), monthShow: month.format('YYYY年M月') }
    }),
  )

  open('GET /vorti/promotion/brandPromotionDay', ({ query, now }): ReplyOf<typeof brandPromotionDay> => {
    const first = chinaTime(momentOf(`${query.text('month')}-01`))
    // Dates written as YYYY-MM-DD sort as text in the order of time, so comparing strings drops
    // the days before today. For a month already over the list is empty.
    return Array.from({ length: first.daysInMonth() }, (_, index) => first.add(index, 'day'))
      .filter((day) => day.format('YYYY-MM-DD') >= dateText(now))
      .map((day): { day: string; dayShow: string; week: string } => ({
        day: day.format('YYYY-MM-DD'),
        dayShow: day.format('D'),
        week: weekday(momentAt(day)),
      }))
  })

  open('GET /vorti/promotion/checkPromotionByMonth', (call): string[] => takenDays(call))

  signedIn('POST /vorti/promotionOrder/createBrandOrder', (call): Id => {
    const { data, user, query, now } = call
    const targetId = query.number('targetId')
    const place = brandPlaces(call).find(({ id }) => id === targetId) ?? fail('推广位置不存在')
    const days = query.texts('promotionDate')
    const taken = takenDays(call)
    // The days come from the caller, so they are checked again: an empty choice, a day gone by or
    // one already taken refuses the whole order, and no part of it is booked.
    if (!days.length || days.some((day) => day < dateText(now) || taken.includes(day)))
      fail('所选日期已被预订，请重新选择')
    // Three days at 250 cost 750. There is no discount on brand positions, so line amount and
    // price are equal.
    const price = days.length * place.price
    return keep(data.promotions, {
      userId: user.userId,
      type: PROMOTION.brand,
      targetId: place.id,
      promotionDate: days.join(),
      city: query.text('city'),
      slots: [],
      price,
      lineAmount: price,
      hasClubDiscount: false,
      createdAt: now,
      state: 'unpaid',
    })
  })
}

/**
 * `endOf` reads the target from the query, so callers must send `targetId` for the hours to stop
 * where the target ends.
 */
const offeredHours = (type: number, day: string, call: Call) => hoursOf(type, day, endOf(type, call), call)

/** Until when there is anything to be shown. */
function endOf(type: number, { data, query }: Call) {
  const id = query.number('targetId')
  // An activity that is not found sets no limit, and neither does a type other than activity or
  // coach.
  if (type === PROMOTION.activity) return activityWith(id, data)?.end ?? Infinity
  const coach = type === PROMOTION.coach && data.coaches.find((one) => one.id === id)
  // A coach's hours end when the membership of whoever pays for him expires; if there is no expiry
  // time, they run on without limit.
  const { expirationTime } = coach ? payerOf(coach, data) : {}
  return expirationTime ? momentFrom(expirationTime) : Infinity
}

/** One city is cheaper than the whole country, and seen by fewer. */
const brandPlaces = ({ query }: Call) =>
  BRAND_PLACES.map(({ price, viewCount, ...place }): (typeof BRAND_PLACES)[number] => {
    // For a position at 800, one city costs 200, and its views are cut to a quarter too. Both the
    // list and the order use this, so they agree on the price.
    const share = query.flag('isAllCity') ? 1 : 1 / 4
    return { ...place, price: price * share, viewCount: viewCount * share }
  })

/** Christmas is gone everywhere; else what others have booked of this position in this city. */
function takenDays(call: Call) {
  const { data, query, now } = call
  // The city is part of the match, so a day booked in one city stays free in another.
  const isSame = ({ type, targetId, city }: Promotion) =>
    type === PROMOTION.brand && targetId === query.number('targetId') && city === query.text('city')
  const held = data.promotions.filter((one) => isSame(one) && isHeld(one, now))
  // One promotion stores its days as a single text joined by commas, so it is split to give the
  // single days back.
  return [`${chinaTime(now).year()}-12-25`, ...held.flatMap(({ promotionDate }) => promotionDate.split(','))]
}

/**
 * The id is the new length of the list, so ids stay unique only as long as promotions are never
 * removed from it. Ended ones change their `state` instead.
 */
function keep(promotions: Promotion[], promotion: Omit<Promotion, 'id' | 'figures'>) {
  const id = promotions.length + 1
  promotions.push({ id, figures: noFigures(), ...promotion })
  return id
}

/** Hours of one day for an activity, a venue or a coach. */
function book(call: SignedInCall) {
  const { data, user, query, now } = call
  // A missing choice or date becomes empty here and leads to a refusal further down, not to an
  // error while reading it.
  const { promotionPriceConfigDoList = [], promotionDate = '', payAmount } = query.record<PromotionOrderParams>()
  const type = (query.number('type') ?? PROMOTION.activity) as Promotion['type']
  const targetId = query.number('targetId') ?? 0
  // The right to the target is settled before any hour is looked at, and the answer decides which
  // price is expected below.
  const hasClubDiscount = checkTarget(type, targetId, call)
  // `hour` is the index in the position's full list, so hours not chosen must be dropped inside
  // this callback; filtering the list beforehand would shift the numbers.
  const slots = Object.entries(offeredHours(type, promotionDate, call)).flatMap(([position, { data: hours = [] }]) =>
    hours.flatMap(({ promotionPriceId, price = 0, linePrice, isSoldOut }, hour): BookedSlot[] => {
      // Only the ids are taken from the caller. Price and line price come from the offer worked
      // out here.
      if (!promotionPriceConfigDoList.some((chosen) => chosen.promotionPriceId === promotionPriceId)) return []
      // The offer is worked out afresh, so an hour sold since the page was loaded stops the order.
      if (isSoldOut) fail('所选时段已售出，请重新选择')
      // An hour without a line price uses its own price, so the line amount still covers all
      // slots.
      return [{ id: String(promotionPriceId), position, hour, price, linePrice: linePrice || price }]
    }),
  )
  if (!slots.length) fail('请选择投放时段')
  const price = slots.reduce((sum, slot) => sum + slot.price, 0)
  // The amount the caller saw must equal the one worked out now, with the club's discount if there
  // is one. A missing `payAmount` becomes NaN, which equals nothing, and is refused.
  if (Number(payAmount) !== discounted({ price, hasClubDiscount })) fail('价格已变动，请重新选择')
  return keep(data.promotions, {
    userId: user.userId,
    type,
    targetId,
    promotionDate,
    slots,
    price,
    lineAmount: slots.reduce((sum, slot) => sum + slot.linePrice, 0),
    hasClubDiscount,
    createdAt: now,
    state: 'unpaid',
  })
}

/**
 * Besides venues that the user operates, the main user owns those listed in OWN_VENUES.
 */
const isOwnVenue = (id: number, { user, data }: SignedInCall) =>
  operatesVenue(user, id, data) || (user.userId === MAIN_USER && OWN_VENUES.includes(id))

/** Everybody promotes what is his. Answers whether his club has a discount on it. */
function checkTarget(type: number, targetId: number, call: SignedInCall) {
  const { data } = call
  if (type === PROMOTION.activity) {
    // The activity has to exist, then be managed by the caller, then pass `heldActivity`; the
    // first that does not hold ends the call.
    const activity = heldActivity(managedBy(call, activityWith(targetId, data) ?? fail('活动不存在或已删除')))
    return organizingClub(activity, data)?.insureBadge === INSURED
  }
  if (type === PROMOTION.coach) {
    const coach = data.coaches.find(({ id }) => id === targetId)
    // An unknown coach and one whom the caller does not represent get the same answer.
    if (!coach || !representsCoach(coach, call)) fail('没有权限')
    if (!isListed(coach, call)) fail('该教练暂未公开展示，请先完善资料或续费')
  } else if (!isOwnVenue(targetId, call)) fail('没有权限')
  // Coaches and venues have no organising club here, so there is no discount for them.
  return false
}
