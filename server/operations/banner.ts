/*
 * Lists the ads of one position, 1 when the query names none, without promotions unless the flag
 * asks for them, and leaves order status to orderStatusOf.
 */
import type { AdItem } from '@/api/ad'
import type { OrderStatus } from '@/common/pay'
import { orderStatusOf } from '../access'
import type { Operations } from '../call'
import { adsFor } from '../records/adItem'

export function registerBanner({ open }: Operations) {
  open('GET /vorti/banner/noticeList', (call): AdItem[] => {
    const ads = adsFor(call.query.number('promotionLocation') ?? 1, call)
    return call.query.flag('isReturnPromotion') ? ads : ads.filter(({ isPromotion }) => !isPromotion)
  })

  open('GET /vorti/digitalProduct/getOrderStatus', (call): OrderStatus => orderStatusOf(call))
}
