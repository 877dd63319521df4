import type { ClubAllianceInfo } from '@/api/club'

/** A bar that is all but empty could not be seen. */
const SHORTEST = 8

/** How far a club is on its way to the next level: the bar in percent, and the points that are missing. */
export function nextLevelInfo({ currVortiValue = 0, currLevelTotalScore }: Partial<ClubAllianceInfo>) {
  if (!currLevelTotalScore) return { progress: 100, nextLevel: 0 }
  return {
    progress: Math.max(SHORTEST, (currVortiValue / currLevelTotalScore) * 100),
    nextLevel: currLevelTotalScore - currVortiValue,
  }
}
