/** The entry at this place of a list that is never empty; after the last one it starts again. */
export function pick<Item>(list: readonly Item[], place = 0): Item {
  const item = list[place % list.length]
  if (item === undefined) throw new Error(`nothing at place ${place} of ${list.length}`)
  return item
}

/** `chance` is a random number from 0 up to 1. */
export const shuffled = <Item>(items: Item[], chance = Math.random): Item[] =>
  items
    .map((item) => ({ item, lot: chance() }))
    .toSorted((a, b) => a.lot - b.lot)
    .map(({ item }) => item)
