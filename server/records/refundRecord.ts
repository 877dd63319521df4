import type { RefundDetail } from '@/api/tickets'
import { fail } from '../call'
import { ORDER_STATUS, type TicketOrder } from '../data/ticketOrders'
import { dateTimeText } from '../time'

const FAILED = 0
const REFUNDED = 1
const UNDER_WAY = 2

export function refundRecord({ refund, status, payType, ticketsOrderNo }: TicketOrder): RefundDetail {
  if (!refund) fail('该订单没有退款')
  const isRefused = status === ORDER_STATUS.refused || status === ORDER_STATUS.refundFailed
  return {
    refundStatus: isRefused ? FAILED : status === ORDER_STATUS.refunding ? UNDER_WAY : REFUNDED,
    refundTime: dateTimeText(refund.time),
    payType,
    money: refund.money,
    list: refund.steps,
    outRefundNo: `R${ticketsOrderNo.slice(1)}`,
  }
}
