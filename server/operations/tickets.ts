import type { getOrderStatus } from '@/api/tickets'
import type { Operations, ReplyOf } from '../call'

export function registerTickets({ open, signedIn }: Operations) {
  // Nobody can buy tickets yet.
  signedIn('GET /store/api/tickets/order/queryOrderCount', (): number => 0)

  open('GET /vorti/order/getOrderStatus', ({ data, query }): ReplyOf<typeof getOrderStatus> => {
    const orderNo = query.text('orderNo')
    return { orderStatus: data.orders.status(orderNo), bizId: data.orders.find(orderNo)?.bizId }
  })
}
