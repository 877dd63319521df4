import type { Id } from '@/common/request'
import { startEdit } from '@/libs/edits'

/** What a group or team calls its id, and the list of those who are in it. */
interface Names<Kept> {
  id: keyof Kept & string
  items: keyof Kept & string
}

/**
 * `startEdit` for groups and teams. Who is where goes apart from them: whomever two managers have moved stands in one
 * of them only. `loaded`: what the server had, without what it has proposed.
 */
export function startUnitEdit<Kept extends object, Item>(
  loaded: Kept[],
  { id, items }: Names<Kept>,
  idOf: (item: Item) => Id | undefined,
) {
  const itemsOf = (unit: Kept) => (unit[items] ?? []) as Item[]
  const keyOf = (unit: Kept, index: number) => String(unit[id] || `new ${index}`)
  const apart = (units: Kept[]) => ({
    units: units.map((unit, index) => ({ ...unit, [items]: [], id: unit[id], key: keyOf(unit, index) })),
    seats: units.flatMap((unit, index) =>
      itemsOf(unit).map((item) => ({ id: idOf(item), unit: keyOf(unit, index), item })),
    ),
  })
  const edit = startEdit(apart(loaded))

  return (typed: Kept[], now: Kept[]): Kept[] => {
    const { units, seats } = edit(apart(typed), apart(now))
    const empty = typed.flatMap((unit, index) => (itemsOf(unit).length ? [] : keyOf(unit, index)))
    return units.flatMap(({ key, id: stored, ...unit }) => {
      const own = seats.filter((seat) => seat.unit === key).map(({ item }) => item)
      return own.length || empty.includes(key) ? [{ ...unit, [id]: stored, [items]: own } as unknown as Kept] : []
    })
  }
}
