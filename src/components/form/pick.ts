import { useSheet } from '@/libs/sheet'
import LyPickerPop from './ly-picker-pop.vue'

interface Choice<Entry> {
  title?: string
  /** What the list shows of an entry; without it the entry's own `name`, or the entry itself. */
  name?: (entry: Entry) => string
  /** The entry to start at. */
  isCurrent?: (entry: Entry) => boolean
}

const nameOf = (entry: unknown) =>
  String(typeof entry === 'object' && entry !== null && 'name' in entry ? entry.name : entry)

/** Lets the user pick one entry of a list: answers that entry, or nothing when he leaves. */
export function usePick() {
  const open = useSheet(LyPickerPop)

  return async <Entry>(entries: readonly Entry[], { title, name = nameOf, isCurrent }: Choice<Entry> = {}) => {
    const value = isCurrent && [entries.findIndex(isCurrent)]
    const [place] = (await open({ title, list: [entries.map((entry) => name(entry))], value })) ?? []
    return place === undefined ? undefined : entries[place]
  }
}
