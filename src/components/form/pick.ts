import { useSheet } from '@/libs/sheet'
import LyPickerPop from './ly-picker-pop.vue'

interface Choice<Entry> {
  title?: string
  /** What the list shows of an entry; without it the entry itself. */
  name?: (entry: Entry) => string
  /** The entry to start at. */
  isCurrent?: (entry: Entry) => boolean
}

/** Lets the user pick one entry of a list: answers that entry, or nothing when he leaves. */
export function usePick() {
  const open = useSheet(LyPickerPop)

  return async <Entry>(entries: readonly Entry[], { title, name = String, isCurrent }: Choice<Entry> = {}) => {
    const value = isCurrent && [entries.findIndex(isCurrent)]
    const [place] = (await open({ title, list: [entries.map(name)], value })) ?? []
    return place === undefined ? undefined : entries[place]
  }
}
