import type { ActivityBill } from '@/api/me'
import { PAYMENT } from '@/common/enums'

/** How an activity is paid, as the organiser's bills say it. */
export function paymentText({ paymentType, activityAmount }: ActivityBill) {
  if (paymentType === PAYMENT.prepaid) return `预付费：${activityAmount ?? 0}/人`
  if (paymentType === PAYMENT.aa) return 'AA制'
  return paymentType === PAYMENT.settledLater ? '预付多退少补' : ''
}
