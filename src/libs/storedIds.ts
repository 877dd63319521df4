import { type Id, isSame } from '@/common/request'

/** A part of something stored, such as a group; the server gives each its id. */
interface Row {
  id?: Id
}

/**
 * The rows as they are sent: an earlier save may have added some of them, and its reply got lost. Sent without their
 * ids, they would be added again. `loaded`: what stood there when the form opened, and may have been taken out since.
 */
export function withStoredIds<Sent extends Row>(rows: Sent[], stored: Row[] = [], loaded: Row[] = []) {
  const added = stored.filter(({ id }) => ![...rows, ...loaded].some((known) => isSame(known.id, id)))
  return rows.map((row) => (row.id ? row : { ...row, id: added.shift()?.id }))
}
