import type { PromotionOrder } from '@/api/promotion'

/** The `orderStats` of an order that is paid. */
export const PROMOTION_STATUS = { running: 1, finished: 2, cancelled: 3 } as const

export const PROMOTION_STATUS_TEXTS: Record<number, string | undefined> = {
  [PROMOTION_STATUS.running]: '推广中',
  [PROMOTION_STATUS.finished]: '已完成',
  [PROMOTION_STATUS.cancelled]: '已取消',
}

/** How many of those who saw a promotion tapped it; "" where that is not known. */
export function clickOdds({ viewCount = 0, clickCount = 0 }: Partial<PromotionOrder>) {
  return viewCount && clickCount ? `${((clickCount / viewCount) * 100).toFixed(2)}%` : ''
}
