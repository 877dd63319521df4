/*
 * Answers status queries for orders by looking up orderNo in data.orders. The listed addresses
 * share one handler that returns the bare status, while the last route wraps it in an object.
 */
import type { OrderStatus } from '@/common/pay'
import type { Address, Operations } from '../call'

/** All orders lie in one book, whatever they buy, so every status operation reads the same. */
const STATUS_ADDRESSES: Address[] = [
  'GET /vorti/activity/getStatus',
  'GET /store/api/venue/getOrderStatus',
  'GET /vorti/clubMember/getStatus',
  'GET /vorti/clubPromotionWallet/getStatus',
  'GET /vorti/competition/getOrderStatus',
  'GET /vorti/digitalProduct/getOrderStatus',
  'GET /vorti/insurance/getOrderStatus',
  'GET /vorti/platMember/getStatus',
  'GET /vorti/promotionOrder/getStatus',
  'GET /vorti/smsSendOrder/getStatus',
  'GET /vorti/wallet/getStatus',
]

export function registerOrders({ open }: Operations) {
  for (const address of STATUS_ADDRESSES) {
    open(address, ({ data, query }): OrderStatus => data.orders.status(query.text('orderNo')))
  }

  open('GET /vorti/order/getOrderStatus', ({ data, query }) => {
    const orderNo = query.text('orderNo')
    // The order is looked up a second time for its bizId, which stays undefined when no order is
    // found.
    return { orderStatus: data.orders.status(orderNo), bizId: data.orders.find(orderNo)?.bizId }
  })
}
