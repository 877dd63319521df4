import type { ActivityDetails } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { type Amount, money } from '@/libs/money'

const FREE = '免费'

/** How a price is written: in full, in the narrower rows of most posters, or beside its own label. */
type PriceStyle = 'full' | 'short' | 'card'

export function priceText({ paymentType, totalCost, showCost }: Partial<ActivityDetails>, style: PriceStyle) {
  switch (Number(paymentType)) {
    case PAYMENT.offline:
      return '线下收费'
    case PAYMENT.aa:
      return 'AA制'
    case PAYMENT.prepaid:
      return prepaidText(totalCost ?? showCost, style)
    case PAYMENT.settledLater:
      if (style !== 'full' || !showCost) return ''
      return showCost === FREE ? FREE : `￥${showCost}起`
    default:
      return ''
  }
}

function prepaidText(cost: Amount, style: PriceStyle) {
  if (money.compare(cost, 0) <= 0) return FREE
  return style === 'card' ? `¥${cost}` : `预付金额 ¥ ${cost}`
}
