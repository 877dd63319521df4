import type { ActivityDetails } from '@/api/activity'
import { PAYMENT } from '@/common/enums'

/** How a price is written: in full, in the narrower rows of most posters, or beside its own label. */
type PriceStyle = 'full' | 'short' | 'card'

export function priceText({ paymentType, totalCost, showCost }: Partial<ActivityDetails>, style: PriceStyle) {
  switch (Number(paymentType)) {
    case PAYMENT.offline:
      return '线下收费'
    case PAYMENT.aa:
      return 'AA制'
    case PAYMENT.prepaid:
      if (Number(totalCost) === 0) return '免费'
      return style === 'card' ? `¥${totalCost}` : `预付金额 ¥ ${totalCost}`
    case PAYMENT.settledLater:
      return style === 'full' ? `￥${showCost}起` : ''
    default:
      return ''
  }
}
