import { getOrderList, queryOrderDetail } from '@/api/tickets'
import { cancelVenueOrder, getVenueOrderDetail } from '@/api/venue'
import type { OrderKind } from '@/libs/checkout'
import { TO_USE } from './orderRules'

const UNPAID = 1
const CANCELLED = 9

/** The user's latest order that he can use, and how many there are; null when that is not known. */
export async function latestOrder() {
  const orders = await getOrderList({ orderStatus: TO_USE, pageNo: 1, pageSize: 1 })
  return orders && { count: orders.total, ticketOrderNo: orders.records[0]?.ticketsOrderNo }
}

const venueOrder = {
  codes: { weChat: 1, wallet: 2, points: 6 },
  getStanding: latestOrder,
  read(reply) {
    const status = typeof reply === 'object' ? reply?.orderStatus : reply
    if (status === undefined || status === UNPAID) return undefined
    return status === CANCELLED ? 'error' : 'success'
  },
  lead: (page) => page.replace('/pages/myOrder/orderList'),
} satisfies Partial<OrderKind>

export const ticketOrder: OrderKind = {
  ...venueOrder,
  name: 'tickets',
  getStatus: ({ orderNo }) => queryOrderDetail({ ticketsOrderNo: orderNo, latitude: '', longitude: '' }),
}

/** Courts wait for the money: who cancels gives them back. */
export const courtOrder: OrderKind = {
  ...venueOrder,
  name: 'courts',
  getStatus: ({ orderNo }) => getVenueOrderDetail({ ticketsOrderNo: orderNo }),
  withdraw: ({ orderSn }) => cancelVenueOrder({ ticketsOrderNo: orderSn }),
}
