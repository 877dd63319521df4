import { isSame } from '@/common/request'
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

const numbered = (rows: MatchPlayer[]) => rows.map((row, place) => ({ ...row, positionNo: place + 1 }))

/** Moves a row by one place, and numbers all by their places. */
export function moved(rows: MatchPlayer[], index: number, by: -1 | 1): MatchPlayer[] {
  const order = [...rows]
  order.splice(index + by, 0, ...order.splice(index, 1))
  return numbered(order)
}

/** An order under way, once others have come and gone: who came takes the first free row, who left frees his. */
export function followed(order: MatchPlayer[], now: MatchPlayer[]): MatchPlayer[] {
  const isIn = (rows: MatchPlayer[], { matchSignupId }: MatchPlayer) =>
    rows.some((row) => isSame(row.matchSignupId, matchSignupId))
  const rows = order.map((row) => (isIn(now, row) ? row : freePosition(row.positionNo)))
  for (const player of now) {
    if (isFree(player) || isIn(order, player)) continue
    const place = rows.findIndex(isFree)
    rows.splice(place < 0 ? rows.length : place, 1, player)
  }
  return numbered(rows)
}
