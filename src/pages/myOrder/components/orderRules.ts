import type { RefundDetail, TicketsOrder } from '@/api/tickets'

/** Every other kind is an order of tickets. */
const BOOKING = 1
const PARTNER_GYM = 2

export const UNPAID = 1
export const TO_USE = 2
export const TO_EVALUATE = 3
export const REFUNDED = 4
const AUTO_REFUNDED = 6
const USED = 8
const REFUSED = 10
const REFUNDING = 11
const REFUND_FAILED = 12

export const orderStatusMap: Record<number, string | undefined> = {
  [UNPAID]: '待支付',
  [TO_USE]: '待使用',
  [TO_EVALUATE]: '待评价',
  [REFUNDED]: '已退款',
  5: '已评价',
  [AUTO_REFUNDED]: '自动退款',
  7: '预约中',
  [USED]: '已使用',
  9: '已取消',
  [REFUSED]: '已拒绝',
  [REFUNDING]: '退款中',
  [REFUND_FAILED]: '退款失败',
  13: '预约失败',
}

type Kinded = Pick<TicketsOrder, 'type'>

export const isBooking = ({ type }: Kinded) => type === BOOKING
export const isPartnerGym = ({ type }: Kinded) => type === PARTNER_GYM

export type OrderAction = 'code' | 'refund' | 'evaluate' | 'again'

/** What the user can do with an order in the list. */
export function actionsOf(order: Pick<TicketsOrder, 'type' | 'orderStatus'>): OrderAction[] {
  const { orderStatus: status } = order
  if (isPartnerGym(order)) return []
  const ofTickets = !isBooking(order)
  const isAllowed: Record<OrderAction, boolean> = {
    code: ofTickets && status === TO_USE,
    refund: [REFUNDED, AUTO_REFUNDED, REFUNDING].includes(status),
    evaluate: ofTickets && status === TO_EVALUATE,
    again: ofTickets ? status !== TO_USE : [REFUNDED, USED].includes(status),
  }
  return (Object.keys(isAllowed) as OrderAction[]).filter((action) => isAllowed[action])
}

const NEW = 0

/** Of a booking. */
export const isRefundable = (status: number) => status === NEW || status === TO_USE
export const hasRefund = (status: number) =>
  [REFUNDED, AUTO_REFUNDED, REFUSED, REFUNDING, REFUND_FAILED].includes(status)

/** The `refundStatus` of a refund. */
export const REFUND = { failed: 0, done: 1, running: 2, accepted: 11 }

const WE_CHAT = 1

/** Where the money goes. */
export const accountText = ({ payType }: RefundDetail) => (payType === WE_CHAT ? '微信' : '个人钱包')
