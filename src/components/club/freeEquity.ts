import type { ClubFreePlayInfo } from '@/api/platMember'

/** The marker stays on the track. */
const MOST = 98

/** How full the bar to the next level is, in per cent. */
export function freeEquityProgress({ totalPayAmount, nextLevelAmount }: ClubFreePlayInfo) {
  if (!totalPayAmount || nextLevelAmount === undefined) return 0
  return Math.min((100 * totalPayAmount) / nextLevelAmount, MOST)
}
