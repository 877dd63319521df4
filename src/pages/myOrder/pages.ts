import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    /** "promotion": what the user promotes. */
    '/pages/myOrder/orderList': { keys: { type?: string } }
    '/pages/myOrder/ticketDetail': { keys: { ticketId?: Id; salesNum?: number } }
    '/pages/myOrder/venueDetail': { keys: { placeId?: Id } }
    '/pages/myOrder/venueTicketDetail': { keys: { placeId?: Id } }
  }
}
