/*
 * Picks a label and colour for a day from its hours left and its total.
 */
import type { SiteNum } from '@/api/venue'

const PLENTY = { text: '充足', color: 'var(--done-ink)' }
const FEW = { text: '火爆', color: 'var(--price)' }
const FULL = { text: '约满', color: 'var(--hint)' }
const CLOSED = { text: '不可订', color: 'var(--hint)' }

const PLENTY_FROM = 5

/** How much is left on a day. */
export function dayStatus({ num, totalNum }: Pick<SiteNum, 'num' | 'totalNum'>) {
  // Must come first: 3 left of a total of 0 is closed, not 火爆.
  if (!totalNum) return CLOSED
  if (!num) return FULL
  // The limit is a plain count, not a share of the total.
  return num < PLENTY_FROM ? FEW : PLENTY
}
