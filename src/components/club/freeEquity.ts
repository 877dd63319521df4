import type { ClubFreePlayInfo } from '@/api/platMember'

/** The marker stays on the track. */
const MOST = 98

/** How full the bar to the next level is, in per cent. */
export function freeEquityProgress({ totalPayAmount = 0, nextLevelAmount = 0 }: Partial<ClubFreePlayInfo> = {}) {
  return totalPayAmount ? Math.min((100 * totalPayAmount) / nextLevelAmount, MOST) : 0
}
