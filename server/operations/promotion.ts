/*
 * Answers the payment status of a promotion order through the shared `orderStatusOf`.
 */
import type { OrderStatus } from '@/common/pay'
import { orderStatusOf } from '../access'
import type { Operations } from '../call'

export function registerPromotion({ open }: Operations) {
  open('GET /vorti/promotionOrder/getStatus', (call): OrderStatus => orderStatusOf(call))
}
