import type { MatchMember } from '@/api/match'
import { type Kind, customName } from '@/components/match/names'

/** A group of players or teams, or a team, that is being arranged. */
export interface Unit<Item, Kept> {
  /** What somebody named it; "" while it has the letter of its place. */
  custom: string
  items: Item[]
  /** What the server holds of it: it goes back with whatever else it has. */
  record: Kept
}

export interface Arrangement<Item, Kept> {
  units: Unit<Item, Kept>[]
  /** Who is in none of them. */
  waiting: Item[]
}

export function toUnit<Item, Kept>(record: Kept, items: Item[] = [], name = '', index = 0, kind: Kind = '组') {
  const custom = name && customName(name, index, kind)
  return { custom, items, record }
}

/** A setting that came in the address. "" asks for what the server holds already. */
export const settingOf = (text?: string) => (text ? Number(text) : '')

/** Where he is: the place of a unit, or -1 when he waits. */
export const placeOf = <Item>({ units }: Arrangement<Item, unknown>, item: Item) =>
  units.findIndex(({ items }) => items.includes(item))

export function takeOut<Item>(arrangement: Arrangement<Item, unknown>, item: Item) {
  const items = arrangement.units[placeOf(arrangement, item)]?.items ?? arrangement.waiting
  items.splice(items.indexOf(item), 1)
}

/** As the last one of that unit. */
export function moveTo<Item>(arrangement: Arrangement<Item, unknown>, item: Item, to: number) {
  const { items } = arrangement.units[to]!
  takeOut(arrangement, item)
  items.push(item)
  return items
}

/** Of somebody who takes part: members and friends are numbered apart. */
export const seatOf = ({ memberType, targetId }: MatchMember) => `${memberType} ${targetId}`

/** The best first, those without a level last; equals keep their order. */
export const byLevel = (one: MatchMember, other: MatchMember) =>
  Number(other.sportLevel ?? 0) - Number(one.sportLevel ?? 0)
