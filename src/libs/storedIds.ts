import { type Id, isSame } from '@/common/request'

/** A part of something stored, such as a group; the server gives each its id. */
type Row<Key extends string> = { [name in Key]?: Id | null }

/**
 * The rows as they are sent: an earlier save may have added some of them, and its reply got lost. Sent without their
 * ids, they would be added again. `loaded`: what stood there when the form opened, and may have been taken out since.
 * `key`: what the rows call their ids.
 */
export function withStoredIds<Sent extends Row<Key>, Key extends string = 'id'>(
  rows: Sent[],
  stored: NoInfer<Row<Key>>[] = [],
  loaded: NoInfer<Row<Key>>[] = [],
  key = 'id' as Key,
) {
  const added = stored.filter((row) => ![...rows, ...loaded].some((known) => isSame(known[key], row[key])))
  return rows.map((row) => (row[key] ? row : { ...row, [key]: added.shift()?.[key] ?? row[key] }))
}
