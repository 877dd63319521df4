/*
 * Shapes venues and their tickets for the lists and pages that show them, both those that sell
 * tickets and those whose courts are booked by the hour. The list items share promotionFields, and
 * staffVenueItem starts from venueItem and corrects it for venues without an hourly price. Details
 * that an operator has listed go before the built-in ones. Distances are reckoned here from the
 * query, except in venueItem, which is given one.
 */
import type { BusinessPeriod } from '@/api/me'
import type { TicketItem } from '@/api/ticketsRecommend'
import type {
  BookedSport,
  BookingVenueDetail,
  PlaceItem,
  TicketOffer,
  VenueDetail,
  VenueItem,
  VenueTicket,
} from '@/api/venue'
import { PROMOTION, VENUE_KIND } from '@/common/enums'
import { type Call, distanceTo } from '../call'
import { CLOSING_HOUR, OPENING_HOUR } from '../data/courts'
import { promotionMark } from '../data/promotions'
import { sport } from '../data/sports'
import { listingOf, listingPeriod, operatesVenue } from '../data/venueApplications'
import { WEEK } from '../data/weeklyForm'
import { OPENING_TIMES, type Ticket, type Venue } from '../data/venues'
import { chinaTime } from '../time'

/** A venue that sells tickets. */
export function placeItem(venue: Venue, call: Call): PlaceItem & { placeId: number } {
  return {
    id: venue.id,
    placeId: venue.id,
    placeType: ticketKind(venue),
    placeName: venue.place.placeName,
    address: venue.place.address,
    doorPics: venue.picture,
    score: venue.score,
    distance: distanceTo(venue.place, call.query),
    ticketsDtoList: venue.tickets.map(ticketOffer),
    ...promotionFields(venue, call),
  }
}

/**
 * A promotion found for the venue goes before the sample stored with it. With neither, just
 * isPromotion: false is added, as spreading undefined adds nothing.
 */
function promotionFields({ id, promotion: sample }: Venue, call: Call): Partial<PlaceItem> {
  const promotion = promotionMark(PROMOTION.venue, id, call) ?? sample
  return { isPromotion: Boolean(promotion), ...promotion }
}

const ticketKind = ({ isPartnerGym }: Venue) => (isPartnerGym ? VENUE_KIND.partnerGym : VENUE_KIND.tickets)

const ticketOffer = ({ ticketsId, sportId, ticketsName, discountsMoney, ticketsMoney }: Ticket): TicketOffer => ({
  id: ticketsId,
  type: sportId,
  ticketsName,
  discountsMoney,
  ticketsMoney,
})

/**
 * A venue's listing is used field by field where there is one; otherwise come the pictures of its
 * first three tickets, a stock description and the usual opening times.
 */
export function venueDetail(venue: Venue, { data, user, now }: Call): VenueDetail {
  const { placeName, address, latitude, longitude } = venue.place
  const { listing } = venue
  // Counts just for a venue without a listing, which is open from 9 until before 21: at 20:59 it
  // is, at 21:00 it is not. With a listing, isBusiness decides.
  const hour = chinaTime(now).hour()
  const application = listingOf(user, venue.id, data)
  // Somebody without an application for this venue gets the empty list, so both dates are
  // undefined.
  const [effectiveDate, expirationDate] = application ? listingPeriod(application) : []
  return {
    placeName,
    address,
    latitude,
    longitude,
    isPublisher: Boolean(application),
    phone: venue.phone,
    doorPics: venue.picture,
    albumPicList: listing?.albumPics.split(',') ?? venue.tickets.slice(0, 3).map(({ ticketsPics }) => ticketsPics),
    venueDetail: listing?.venueDetail ?? '塑胶场地，灯光分区控制，有更衣室、淋浴和停车位。请穿运动鞋入场。',
    score: venue.score,
    isBusiness: listing ? listing.isBusiness === 1 : hour >= 9 && hour < 21,
    bussinessTimeList: listing?.placeBusinessTimeDoList?.map(periodText) ?? OPENING_TIMES,
    effectiveDate,
    expirationDate,
    ticketsDtoList: venue.tickets.map(venueTicket),
  }
}

function periodText({ week, startTime, endTime }: BusinessPeriod) {
  // Days count from 1 and WEEK from 0, so '1,3' reads WEEK[0] and WEEK[2]. Joining without a
  // separator puts a comma between them.
  const days = week.split(',').map((day) => `周${WEEK[Number(day) - 1]}`)
  return `${days.join()} ${startTime}-${endTime}`
}

const venueTicket = ({ ticketsId, ticketsName, discountsMoney, ticketsMoney, num }: Ticket): VenueTicket => ({
  ticketsId,
  ticketsName,
  discountsMoney,
  ticketsMoney,
  salesVolume: num,
})

/** A venue whose courts can be booked. */
export function venueItem(venue: Venue, distance: string, call: Call): VenueItem {
  // A venue without an hourly price gets a minPrice of 0 here, not its cheapest ticket.
  return {
    id: venue.id,
    venueId: venue.id,
    venueName: venue.place.placeName,
    place: venue.place.address,
    signImg: venue.picture,
    sportName: venue.sportIds.map((id) => sport(id).sportName).join(','),
    score: venue.score,
    distance,
    minPrice: venue.minPrice ?? 0,
    ...promotionFields(venue, call),
  }
}

/** One of any kind, as the partner bank's staff see it. */
export function staffVenueItem(venue: Venue, distance: string, call: Call): VenueItem {
  // Built first for both kinds; what follows adds the kind and, for ticket venues, replaces the
  // price.
  const item = venueItem(venue, distance, call)
  // Compared with undefined and not by truth, so an hourly price of 0 still makes it a booking
  // venue.
  if (venue.minPrice !== undefined) return { ...item, placeType: VENUE_KIND.booking }
  // No hourly price is left at this point, so lowestPrice goes by the tickets: discounted prices
  // of 30 and 45 give 30. It needs at least one ticket, as the minimum of none is Infinity.
  return {
    ...item,
    placeType: ticketKind(venue),
    minPrice: lowestPrice(venue),
    ticketsDtoList: venue.tickets.map(ticketOffer),
  }
}

/** Of an hour, or of a ticket. */
export const lowestPrice = ({ minPrice, tickets }: Venue) =>
  minPrice ?? Math.min(...tickets.map(({ discountsMoney }) => discountsMoney))

/**
 * The sports to book are listed only with a minPrice above zero; without one sportTypeInfos is
 * empty. The hours come from the shared opening and closing constants, not from the venue's
 * listing.
 */
export function bookingVenueDetail(venue: Venue, { data, user, query }: Call): BookingVenueDetail {
  const { placeName, address, latitude, longitude } = venue.place
  return {
    venueId: venue.id,
    venueName: placeName,
    signImg: venue.picture,
    score: venue.score,
    stime: OPENING_HOUR,
    etime: CLOSING_HOUR,
    place: address,
    distance: distanceTo(venue.place, query),
    phone: venue.phone,
    latitude,
    longitude,
    tips: '开场前 24 小时可免费取消。<br/>请穿<b>运动鞋</b>入场，迟到不延时。',
    fiedDesc: '塑胶场地，灯光分区控制，室内恒温。<br/>每片场地配有休息长椅和饮水处。',
    traffic: '距地铁 3 号线步行 6 分钟；地下停车场 2 小时内免费。',
    equipment: ['免费停车', '更衣淋浴', '器材租借', '饮料零食'].map((equipmentName) => ({ equipmentName })),
    isPublisher: operatesVenue(user, venue.id, data),
    sportTypeInfos: venue.minPrice
      ? venue.sportIds.map((id): BookedSport => ({ sportType: id, sportName: sport(id).sportName, orderType: 1 }))
      : [],
  }
}

/**
 * Name, picture, address and distance are taken from the venue passed in, and nothing here checks
 * the pair, so the caller must give the venue that sells this ticket.
 */
export function ticketItem(ticket: Ticket, venue: Venue, { query }: Call): TicketItem {
  const { ticketsId, ticketsName, ticketsPics, discountsMoney, ticketsMoney, useTime, num } = ticket
  return {
    id: ticketsId,
    ticketsId,
    ticketsName,
    ticketsPics,
    discountsMoney,
    ticketsMoney,
    useTime,
    num,
    placeName: venue.place.placeName,
    doorPics: venue.picture,
    address: venue.place.address,
    distance: distanceTo(venue.place, query),
  }
}
