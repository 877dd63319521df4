import type { MatchPlayer } from '../service'

const freePosition = (positionNo: number): MatchPlayer => ({
  positionNo,
  name: '',
  avatar: '',
  isMe: false,
  signupTime: '',
  level: '',
  withdrawReason: '',
})

export const isFree = ({ matchSignupId }: MatchPlayer) => matchSignupId === undefined

/** One row for each position, taken or free. Where nobody knows how many there are, only the players. */
export function withFreePositions(players: MatchPlayer[], count = 0): MatchPlayer[] {
  if (!count) return players
  const byPosition = new Map(players.map((player) => [player.positionNo, player]))
  return Array.from({ length: count }, (_, index) => byPosition.get(index + 1) ?? freePosition(index + 1))
}

/** Moves a row by one place, and numbers all by their places. */
export function moved(rows: MatchPlayer[], index: number, by: -1 | 1): MatchPlayer[] {
  const order = [...rows]
  order.splice(index + by, 0, ...order.splice(index, 1))
  return order.map((row, place) => ({ ...row, positionNo: place + 1 }))
}
