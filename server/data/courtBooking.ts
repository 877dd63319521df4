import type { VenueOrderForm } from '@/api/venue'
import { VENUE_ORDER, VENUE_ORDER_KIND } from '@/common/enums'
import { fail, type SignedInCall } from '../call'
import { DAY, dateText, momentOf } from '../time'
import type { World } from '.'
import { type CourtHour, courtHours, demandOn, isTakenByOthers } from './courts'
import { sport } from './sports'
import { sell } from './ticketPurchase'
import { type CourtBooking, type TicketOrder } from './ticketOrders'
import type { Venue } from './venues'

export const DAYS_AHEAD = 7
const MOST_HOURS = 4

export interface CourtDay {
  venue: Venue
  sportId: number
  date: string
}

type AskedHour = Pick<CourtHour, 'siteNo' | 'beginTime'>

interface Chance {
  hour: CourtHour
  isFree: boolean
}

/**
 * The hours of one day, court by court, as they stand now; none while the courts are closed. What only an unpaid order of
 * the `viewer` holds is free for him: he may have lost the app while he paid, and gives that order up with the next one.
 */
export function courtsOn({ venue, sportId, date }: CourtDay, data: World, viewer?: number): Chance[][] {
  const demand = demandOn(venue, sportId, date)
  // Written in another way, the same day would have its courts once more.
  const isDay = dateText(momentOf(date)) === date
  if (!isDay || demand === 'closed' || !venue.sportIds.includes(sportId)) return []
  const isOwn = ({ status, userId }: TicketOrder) => status === unpaid && userId === viewer
  const booked = bookingsOn({ venue, sportId, date }, data).filter((order) => isHeld(order, data) && !isOwn(order))
  const isBooked = (hour: CourtHour) => booked.some((order) => holds(order, hour))
  const now = data.now()
  const isOpen = ({ beginTime }: CourtHour) =>
    momentOf(date, beginTime) > now && momentOf(date) < now + DAYS_AHEAD * DAY
  return courtHours(venue, sportId).map((hours) =>
    hours.map((hour) => ({ hour, isFree: isOpen(hour) && !isTakenByOthers(hour, demand) && !isBooked(hour) })),
  )
}

const bookingsOn = ({ venue, sportId, date }: CourtDay, { ticketOrders }: World) =>
  ticketOrders.filter(
    ({ venueId, booking }) => venueId === venue.id && booking?.sportId === sportId && booking.date === date,
  )

const holds = ({ booking }: TicketOrder, { siteNo, beginTime }: AskedHour) =>
  booking?.hours.some((hour) => hour.siteNo === siteNo && hour.beginTime === beginTime)

const { unpaid, toUse, used } = VENUE_ORDER

/** Courts wait for the money as long as it can be paid. */
const isHeld = ({ status, ticketsOrderNo }: TicketOrder, { orders }: World) =>
  status === unpaid ? orders.find(ticketsOrderNo)?.state === 'open' : status === toUse || status === used

export function bookCourts(day: CourtDay, call: SignedInCall) {
  const { data, query } = call
  const { venue, sportId, date } = day
  const { bookInfos = [], fullName = '', mobile = '' } = query.record<VenueOrderForm>()
  if (!bookInfos.length || bookInfos.length > MOST_HOURS) fail(`最多可同时预定${MOST_HOURS}个场次`)
  if (!mobile) fail('请填写手机号码')
  const asked = bookInfos.map(({ siteNo, beginTime }): AskedHour => ({ siteNo: Number(siteNo), beginTime }))
  const chances = courtsOn(day, data).flat()
  const hours = asked.map(
    ({ siteNo, beginTime }) =>
      chances.find(({ hour, isFree }) => isFree && hour.siteNo === siteNo && hour.beginTime === beginTime)?.hour ??
      fail('所选场次已被预订，请重新选择'),
  )
  return sell('预订场地', call, {
    type: VENUE_ORDER_KIND.courts,
    venueId: venue.id,
    ticketsId: 0,
    name: sport(sportId).sportName,
    picture: venue.picture,
    price: 0,
    buyNum: hours.length,
    booking: { sportId, date, hours, fullName, mobile },
  })
}

/** The venues ask for a day's notice. */
export const startsSoon = ({ date, hours }: CourtBooking, now: number) =>
  hours.some(({ beginTime }) => momentOf(date, beginTime) < now + DAY)

/** Gives the courts of an unpaid order back. */
export function cancelBooking(order: TicketOrder, { orders }: World) {
  orders.withdraw(order.ticketsOrderNo)
  order.status = VENUE_ORDER.cancelled
}
