/*
 * Draws a sport's gear on a gradient; the seed's remainders pick one of four colour pairs and
 * three sizes.
 */
import { gearAt } from './gear'
import { ground } from './grounds'

const COLOURS = [
  ['#5fb7a6', '#1f7a6c'],
  ['#f2a65a', '#c9622b'],
  ['#7a9bd8', '#38559b'],
  ['#b78fd6', '#6f4795'],
]

/** Something to buy, on a plain ground. */
export const goods = (sport: string, seed: number) =>
  ground([600, 600], { colors: COLOURS[seed % COLOURS.length]! }, gearAt(sport, 280, 270, 1.7 + (seed % 3) * 0.15))
