/*
 * Registers the one open operation that answers a call with what orderStatusOf gives.
 */
import type { OrderStatus } from '@/common/pay'
import { orderStatusOf } from '../access'
import type { Operations } from '../call'

export function registerCompetition({ open }: Operations) {
  open('GET /vorti/competition/getOrderStatus', (call): OrderStatus => orderStatusOf(call))
}
