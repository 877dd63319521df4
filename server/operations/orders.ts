import type { OrderStatus } from '@/common/pay'
import type { Operations } from '../call'

/** All orders lie in one book, whatever they buy, so every status operation reads the same. */
const STATUS_PATHS = [
  '/activity/getStatus',
  '/api/venue/getOrderStatus',
  '/clubMember/getStatus',
  '/clubPromotionWallet/getStatus',
  '/competition/getOrderStatus',
  '/digitalProduct/getOrderStatus',
  '/insurance/getOrderStatus',
  '/platMember/getStatus',
  '/promotionOrder/getStatus',
  '/smsSendOrder/getStatus',
  '/wallet/getStatus',
]

export function registerOrders({ open }: Operations) {
  for (const path of STATUS_PATHS) {
    open(path, ({ data, query }): OrderStatus => data.orders.status(query.text('orderNo')))
  }

  open('/order/getOrderStatus', ({ data, query }) => {
    const orderNo = query.text('orderNo')
    return { orderStatus: data.orders.status(orderNo), bizId: data.orders.find(orderNo)?.bizId }
  })
}
