/*
 * Derives the state of a refund from the status of its ticket order, and its number from the
 * order's by putting R for the first character.
 */
import type { RefundDetail } from '@/api/tickets'
import { REFUND, VENUE_ORDER } from '@/common/enums'
import { fail } from '../call'
import { PAY, type TicketOrder } from '../data/ticketOrders'
import { dateTimeText } from '../time'

/**
 * The fields below read refund unchecked, so fail must not return.
 */
export function refundRecord({ refund, status, payType, ticketsOrderNo }: TicketOrder): RefundDetail {
  if (!refund) fail('该订单没有退款')
  const isRefused = status === VENUE_ORDER.refused || status === VENUE_ORDER.refundFailed
  return {
    refundStatus: isRefused ? REFUND.failed : status === VENUE_ORDER.refunding ? REFUND.running : REFUND.done,
    refundTime: dateTimeText(refund.time),
    payType: payType === PAY.points ? undefined : payType,
    money: refund.money,
    list: refund.steps,
    outRefundNo: `R${ticketsOrderNo.slice(1)}`,
  }
}
