import type { Id } from '@/common/request'

/** "cmb": in the staff zone of the partner bank. */
type Zone = { importType?: string }

declare module '@/common/pages' {
  interface Pages {
    '/pages/myOrder/applyRefund': { keys: { orderNo: string } }
    '/pages/myOrder/chooseDate': { keys: { id: Id } & Zone }
    '/pages/myOrder/confirmOrder': { keys: { ticketId: Id; placeType?: string; placeId?: Id } & Zone }
    '/pages/myOrder/orderDetail': { keys: { ticketOrderNo: string; ticketId?: Id; orderId?: Id } }
    /** "promotion": what the user promotes. "cmb": as above. */
    '/pages/myOrder/orderList': { keys: { type?: string } }
    '/pages/myOrder/refundDetail': { keys: { ticketOrderNo: string } }
    '/pages/myOrder/ticketEvaluate': { keys: { ticketId: Id; ticketOrderNo: string } }
    '/pages/myOrder/venueOrderDetail': { keys: { venueId: Id; orderId: string } }
    '/pages/myOrder/venueRefundStatus': { keys: { ticketOrderNo: string; venueId: Id } }
    /** `placeType` "2": of a store of the partner gym. */
    '/pages/myOrder/ticketDetail': { keys: { ticketId?: Id; salesNum?: number; placeType?: string; placeId?: Id } }
    /** "enteringVenues": for its operator, who has just had it listed. */
    '/pages/myOrder/venueDetail': { keys: { placeId?: Id; placeType?: string; importType?: 'enteringVenues' } }
    '/pages/myOrder/venueTicketDetail': { keys: { placeId?: Id } }
  }
}
