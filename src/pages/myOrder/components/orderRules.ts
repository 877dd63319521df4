/*
 * Decides from an order's kind and status what can be shown for it: label, mark, list actions,
 * refund information. These are pure functions over the codes of `VENUE_ORDER`, so a new status
 * has to be considered in the label map and in each list of codes. A status that is missing there
 * gets no label and is marked as done.
 */
import type { RefundDetail, TicketsOrder } from '@/api/tickets'
import { VENUE_ORDER, VENUE_ORDER_KIND } from '@/common/enums'

const { created, unpaid, toUse, toEvaluate, refunded, evaluated, autoRefunded } = VENUE_ORDER
const { booking, used, cancelled, refused, refunding, refundFailed, bookingFailed } = VENUE_ORDER

const isOneOf = (codes: number[], status: number) => codes.includes(status)

export const orderStatusMap: Record<number, string | undefined> = {
  [unpaid]: '待支付',
  [toUse]: '待使用',
  [toEvaluate]: '待评价',
  [refunded]: '已退款',
  [evaluated]: '已评价',
  [autoRefunded]: '自动退款',
  [booking]: '预约中',
  [used]: '已使用',
  [cancelled]: '已取消',
  [refused]: '已拒绝',
  [refunding]: '退款中',
  [refundFailed]: '退款失败',
  [bookingFailed]: '预约失败',
}

/** What is still to come must not look done, nor what went wrong. */
export function markOf(status: number) {
  if (isOneOf([refused, refundFailed, bookingFailed], status)) return 'failed'
  return isOneOf([unpaid, toUse, booking, refunding], status) ? 'waiting' : 'done'
}

type Kinded = Pick<TicketsOrder, 'type'>

export const isBooking = ({ type }: Kinded) => type === VENUE_ORDER_KIND.courts
export const isPartnerGym = ({ type }: Kinded) => type === VENUE_ORDER_KIND.partnerGym

export type OrderAction = 'code' | 'refund' | 'evaluate' | 'again'

/** What the user can do with an order in the list. */
export function actionsOf(order: Pick<TicketsOrder, 'type' | 'orderStatus'>): OrderAction[] {
  const { orderStatus: status } = order
  if (isPartnerGym(order)) return []
  const ofTickets = !isBooking(order)
  // Tickets can be bought again in every state but `toUse`, courts after a refund or once used.
  const isAllowed: Record<OrderAction, boolean> = {
    code: ofTickets && status === toUse,
    refund: isOneOf([refunded, autoRefunded, refunding], status),
    evaluate: ofTickets && status === toEvaluate,
    again: ofTickets ? status !== toUse : isOneOf([refunded, used], status),
  }
  // The actions come in the order of the keys above, so moving a key moves its action.
  return (Object.keys(isAllowed) as OrderAction[]).filter((action) => isAllowed[action])
}

/** Of a booking. */
export const isRefundable = (status: number) => status === created || status === toUse
/**
 * Wider than the `refund` action: `refused` and `refundFailed` count here as well.
 */
export const hasRefund = (status: number) => isOneOf([refunded, autoRefunded, refused, refunding, refundFailed], status)

const WE_CHAT = 1

/** Where the money goes. */
export function accountText({ payType }: RefundDetail) {
  // Without a way of payment neither account can be named; a `payType` of 3 or 6 gives the wallet.
  if (payType === undefined) return '原支付账户'
  return payType === WE_CHAT ? '微信' : '个人钱包'
}
