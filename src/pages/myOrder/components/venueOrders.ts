import { getOrderList, queryOrderDetail, type TicketsOrder } from '@/api/tickets'
import { cancelVenueOrder, getVenueOrderDetail } from '@/api/venue'
import { VENUE_ORDER } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import type { OrderKind } from '@/libs/checkout'
import { replyOf } from '@/libs/request'
import { isBooking } from './orderRules'

const ANY_STATUS = 0

/** The number of the user's latest order that holds it and was paid: "" for none, null when that is not known. */
async function latestPaid(holds: (order: TicketsOrder) => boolean) {
  const orders = await getOrderList({ orderStatus: ANY_STATUS, pageNo: 1, pageSize: 20 })
  const isPaid = ({ orderStatus }: TicketsOrder) =>
    orderStatus !== VENUE_ORDER.unpaid && orderStatus !== VENUE_ORDER.cancelled
  return orders && (orders.records?.find((order) => isPaid(order) && holds(order))?.ticketsOrderNo ?? '')
}

export const latestOfTicket = (ticketId: Id) =>
  latestPaid((order) => !isBooking(order) && isSame(order.ticketsId, ticketId))
export const latestOfCourts = (venueId: Id) => latestPaid((order) => isBooking(order) && isSame(order.placeId, venueId))

const venueOrder = {
  codes: { weChat: 1, wallet: 2, points: 6 },
  read(reply) {
    const status = typeof reply === 'object' ? reply?.orderStatus : reply
    if (status === undefined || status === VENUE_ORDER.unpaid) return undefined
    return status === VENUE_ORDER.cancelled ? 'error' : 'success'
  },
  trustsProvider: true,
} satisfies Partial<OrderKind>

export const ticketOrder: OrderKind = {
  ...venueOrder,
  name: 'tickets',
  getStanding: ({ subject }) => latestOfTicket(subject),
  getStatus: ({ orderNo }) => queryOrderDetail({ ticketsOrderNo: orderNo, latitude: '', longitude: '' }),
  async lead(page, ticketId) {
    const ticketOrderNo = await replyOf(latestOfTicket(ticketId))
    if (ticketOrderNo) void page.replace('/pages/myOrder/orderDetail', { ticketOrderNo })
  },
}

/** Courts wait for the money: who cancels gives them back. */
export const courtOrder: OrderKind = {
  ...venueOrder,
  name: 'courts',
  getStanding: ({ subject }) => latestOfCourts(subject),
  getStatus: ({ orderNo }) => getVenueOrderDetail({ ticketsOrderNo: orderNo }),
  withdraw: ({ orderSn }) => cancelVenueOrder({ ticketsOrderNo: orderSn }),
  async lead(page, venueId) {
    const orderId = await replyOf(latestOfCourts(venueId))
    if (orderId) void page.replace('/pages/myOrder/venueOrderDetail', { type: 'Venue', venueId, orderId })
  },
}
