/*
 * Lists tickets on offer, as a short recommendation for a city or as a full paged list, and makes
 * the code that a buyer shows at the venue. Both lists start from listedTickets, so they draw on
 * the same offer.
 */
import type { RecommendedTicket, TicketItem } from '@/api/ticketsRecommend'
import type { PageResult } from '@/common/request'
import { pageCode } from '../assets'
import { type Operations, pageOf } from '../call'
import { ownOrder } from '../data/ticketOrders'
import { isSameCity } from '../data/places'
import { sport } from '../data/sports'
import { listedTickets } from '../data/venues'
import { ticketItem } from '../records/venueRecords'

export function registerTicketsRecommend({ open, signedIn }: Operations) {
  // Best sellers come first, by num. The cut to six follows the sort, so of eight matching tickets
  // the two with the lowest num drop out, and isTop marks the first two left.
  open('GET /store/api/tickets/recommendationTicket', ({ data, query }): RecommendedTicket[] =>
    listedTickets(data.venues)
      .filter(({ venue }) => isSameCity(query.text('city'), venue.place.city))
      .map(({ ticket }) => ticket)
      .toSorted((a, b) => b.num - a.num)
      .slice(0, 6)
      .map(({ ticketsId, ticketsName, ticketsPics, discountsMoney, sportId, num }, index): RecommendedTicket => ({
        ticketsId,
        ticketsName,
        discountsMoney,
        ticketsPic: ticketsPics,
        sportName: sport(sportId).sportName,
        isTop: index < 2,
        salesVolume: num,
      })),
  )

  open('GET /store/api/tickets/ticketList', (call): PageResult<TicketItem> =>
    pageOf(
      listedTickets(call.data.venues).map(({ ticket, venue }) => ticketItem(ticket, venue, call)),
      call.query,
    ),
  )

  // Each code has an id of its own: the staff can tell an old one.
  signedIn('GET /store/api/tickets/order/createTicketQrcode', ({ user, data, query, now }): string => {
    const order = ownOrder(user.userId, query.text('orderId'), data)
    // Overwriting codeId is what makes an earlier picture out of date. Order 12 at a now of
    // 1700000000000 gets the scene 12_1700000000000, and the scanning route compares the second
    // part with the stored one.
    order.codeId = String(now)
    return pageCode(`pages/ticket/ticketVerification?scene=${order.id}_${order.codeId}`)
  })
}
