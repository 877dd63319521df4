import { type Id, isSame } from '@/common/request'

/** A row of something published, such as a group; what the form has added is known by its `key`. */
interface Row {
  id?: Id
  key?: number
}

/** The rows that a save has added whose reply got lost: the next one must not add them again. */
export function useAddedRows() {
  const created = new Map<number | undefined, Id | undefined>()

  return {
    idOf: ({ id, key }: Row) => id ?? created.get(key),

    /** Whether the new ones of the `sent` rows are `stored` by now. `before`: what stood there when the form opened. */
    areAdded(sent: Row[], stored: Row[], before: Row[] = []) {
      const added = sent.filter(({ id, key }) => !id && !created.has(key))
      const known = [...[...sent, ...before].map(({ id }) => id), ...created.values()]
      const others = stored.filter(({ id }) => !known.some((one) => isSame(one, id)))
      // Without any the save changes nothing more when it is sent twice.
      if (!added.length || others.length < added.length) return false
      for (const [index, { key }] of added.entries()) created.set(key, others[index]!.id)
      return true
    },
  }
}
