import type { TicketItem } from '@/api/ticketsRecommend'
import type { PlaceItem, TicketOffer, VenueItem } from '@/api/venue'
import { type Call, distanceTo } from '../call'
import { sport } from '../data/sports'
import type { Ticket, Venue } from '../data/venues'

/** A venue that sells tickets. */
export function placeItem(venue: Venue, { query }: Call): PlaceItem & { placeId: number } {
  return {
    id: venue.id,
    placeId: venue.id,
    placeName: venue.place.placeName,
    address: venue.place.address,
    doorPics: venue.picture,
    score: venue.score,
    distance: distanceTo(venue.place, query),
    ticketsDtoList: venue.tickets.map(
      ({ ticketsId, sportId, ticketsName, discountsMoney, ticketsMoney }): TicketOffer => ({
        id: ticketsId,
        type: sportId,
        ticketsName,
        discountsMoney,
        ticketsMoney,
      }),
    ),
    isPromotion: Boolean(venue.promotion),
    ...venue.promotion,
  }
}

/** A venue whose courts can be booked. */
export function venueItem(venue: Venue, distance: string): VenueItem {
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
    isPromotion: Boolean(venue.promotion),
    ...venue.promotion,
  }
}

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
