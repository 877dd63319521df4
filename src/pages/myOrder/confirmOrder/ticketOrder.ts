import { getOrderList, queryOrderDetail } from '@/api/tickets'
import type { OrderKind } from '@/libs/checkout'
import { TO_USE } from '../components/orderRules'

const UNPAID = 1
const CANCELLED = 9

/** The user's latest order that he can use, and how many there are; null when that is not known. */
export async function latestOrder() {
  const orders = await getOrderList({ orderStatus: TO_USE, pageNo: 1, pageSize: 1 })
  return orders && { count: orders.total, ticketOrderNo: orders.records[0]?.ticketsOrderNo }
}

export const ticketOrder: OrderKind = {
  name: 'tickets',
  codes: { weChat: 1, wallet: 2, points: 6 },
  getStanding: latestOrder,
  getStatus: ({ orderNo }) => queryOrderDetail({ ticketsOrderNo: orderNo, latitude: '', longitude: '' }),
  read(reply) {
    const status = typeof reply === 'object' ? reply?.orderStatus : reply
    if (status === undefined || status === UNPAID) return undefined
    return status === CANCELLED ? 'error' : 'success'
  },
  lead: (page) => page.replace('/pages/myOrder/orderList'),
}
