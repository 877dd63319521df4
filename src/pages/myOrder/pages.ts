// Orders of every kind; tickets and courts: venue, checkout, refund, evaluation.

import type { Id } from '@/common/request'

/** "cmb": in the staff zone of the partner bank. */
type Zone = { importType?: string }

declare module '@/common/pages' {
  interface Pages {
    '/pages/myOrder/applyRefund': { keys: { orderNo: string } }
    /** Without a sport it opens with the first one, without a date today. */
    '/pages/myOrder/chooseDate': {
      keys: { id: Id; sportId?: Id; orderType?: Id; bookDate?: string } & Zone
    }
    '/pages/myOrder/confirmOrder': { keys: { ticketId: Id; placeType?: Id; placeId?: Id } & Zone }
    '/pages/myOrder/orderDetail': { keys: { ticketOrderNo: string; ticketId?: Id; orderId?: Id } }
    /** "promotion", and without a type: what the user promotes. "venue": what he booked and bought. "cmb": as above. */
    '/pages/myOrder/orderList': { keys: { type?: string } }
    '/pages/myOrder/refundDetail': { keys: { ticketOrderNo: string } }
    '/pages/myOrder/ticketEvaluate': { keys: { ticketId: Id; ticketOrderNo: string } }
    '/pages/myOrder/venueOrderDetail': { keys: { venueId: Id; orderId: string; type?: 'Venue' } }
    /** What is to be booked lies in the storage, as `orderInfo`. */
    '/pages/myOrder/venuePayDetail': { keys: { venueId: Id } & Zone }
    '/pages/myOrder/venueRefundDetail': { keys: { venueId: Id; orderId: string } }
    '/pages/myOrder/venueRefundStatus': { keys: { ticketOrderNo: string; venueId: Id } }
    /** `placeType` "2": of a store of the partner gym. */
    '/pages/myOrder/ticketDetail': { keys: { ticketId?: Id; salesNum?: number; placeType?: Id; placeId?: Id } }
    /** "enteringVenues": for its operator, who has just had it listed. */
    '/pages/myOrder/venueDetail': { keys: { placeId?: Id; placeType?: Id; importType?: 'enteringVenues' } }
    /** The same of a venue whose courts are booked. */
    '/pages/myOrder/venueTicketDetail': { keys: { placeId?: Id; importType?: 'enteringVenues' } }
  }
}
