import type { MatchAgainst, TeamAgainst } from '@/api/match'

/** Who won an against: 1 the left side, 2 the right one, 3 nobody; 0 it has no score. */
export function resultOf(isScored: unknown, left: unknown, right: unknown) {
  if (!isScored) return 0
  const [ours, theirs] = [Number(left), Number(right)]
  if (ours === theirs) return 3
  return ours > theirs ? 1 : ours < theirs ? 2 : 0
}

export const playersResult = ({ againstStatus, leftTeamScore, rightTeamScore }: MatchAgainst) =>
  resultOf(againstStatus, leftTeamScore ?? 0, rightTeamScore ?? 0)

export const teamsResult = ({ againstStatus, leftTeamInfos, rightTeamInfos }: TeamAgainst) =>
  resultOf(againstStatus, leftTeamInfos.teamScore ?? 0, rightTeamInfos.teamScore ?? 0)

/** Of two choices the first stays: a third takes the place of the second, a repeated one goes. */
export function chooseTwo<Item extends { id: unknown }>(chosen: Item[], item: Item): Item[] {
  if (chosen.some(({ id }) => id === item.id)) return chosen.filter(({ id }) => id !== item.id)
  return [...chosen.slice(0, 1), item]
}
