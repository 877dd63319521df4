import { shuffled } from '../pick'
import type { Activity, Entry } from './activities'

/** A prize of an activity's raffle, and who won it. */
interface Prize {
  id: number
  prizeName: string
  prizeCount: number
  winners: Entry[]
}

export interface Raffle {
  prizes: Prize[]
  /** Who took part in the draw; nobody before it. */
  players: Entry[]
}

export const isDrawn = ({ raffle }: Activity) => raffle.players.length > 0

export function setPrizes({ raffle }: Activity, prizes: [name: string, count: number, id?: number][]) {
  let last = Math.max(0, ...raffle.prizes.map(({ id }) => id))
  raffle.prizes = prizes.map(([prizeName, prizeCount, id]) => ({
    id: id || ++last,
    prizeName,
    prizeCount,
    winners: [],
  }))
}

/** Nobody wins twice. `chance` is a random number from 0 up to 1. */
export function draw({ raffle }: Activity, players: Entry[], chance = Math.random) {
  const lots = shuffled(players, chance)
  for (const prize of raffle.prizes) prize.winners = lots.splice(0, prize.prizeCount)
  raffle.players = players
}
