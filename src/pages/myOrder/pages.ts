import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/myOrder/orderList': Plain
    '/pages/myOrder/ticketDetail': { keys: { ticketId?: Id; salesNum?: number } }
    '/pages/myOrder/venueDetail': { keys: { placeId?: Id } }
    '/pages/myOrder/venueTicketDetail': { keys: { placeId?: Id } }
  }
}
