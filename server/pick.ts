/** The entry at this place of a list that is never empty; after the last one it starts again. */
export function pick<Item>(list: readonly Item[], place = 0): Item {
  const item = list[place % list.length]
  if (item === undefined) throw new Error(`nothing at place ${place} of ${list.length}`)
  return item
}
