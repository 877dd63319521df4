/*
 * Puts an activity's cost and the state of its payment into words for a row. The payment type
 * decides first; cost and status matter only for the types that reach them.
 */
import type { UserActivityItem } from '@/api/activity'
import { PAY_STATUS, PAYMENT } from '@/common/enums'

type Item = Pick<UserActivityItem, 'paymentType' | 'showCost' | 'payStatus' | 'receiveStatus'>

export function priceText(item: Item) {
  if (item.paymentType === PAYMENT.offline) return '线下收费'
  if (item.paymentType === PAYMENT.aa) return 'AA制'
  // Nothing in advance: members pay afterwards.
  if (item.paymentType === PAYMENT.settledLater && isFree(item)) return '¥0'
  return costText(item, '¥')
}

/**
 * Compared as text, so the number 0 and "0" both count as free.
 */
const isFree = ({ showCost }: Item) => ['免费', '0'].includes(String(showCost))
/**
 * A missing cost is not free: it is handed back as it is, without a sign.
 */
const costText = (item: Item, sign: string) => (isFree(item) ? '免费' : item.showCost && sign + item.showCost)

/** How far the payment is: the user's own, or that of all members where he is the organiser. */
export interface Payment {
  text?: string
  isOpen: boolean
}

/**
 * Without a status the index is -1, which finds no text, and the payment counts as open.
 */
export const ownPayment = ({ payStatus }: Item): Payment => ({
  text: ['未付款', '已付款'][payStatus ?? -1],
  isOpen: payStatus !== PAY_STATUS.paid,
})

export const collectedPayment = (item: Item): Payment => ({ text: collectionText(item), isOpen: !item.receiveStatus })

function collectionText(item: Item) {
  if (item.paymentType === PAYMENT.offline) return '线下收费'
  if (item.paymentType === PAYMENT.prepaid) return costText(item, '预付 ¥ ')
  // A missing status counts as 0, collection not begun.
  return ['未发起收款', '已发起收款', '收款完成'][item.receiveStatus ?? 0]
}
