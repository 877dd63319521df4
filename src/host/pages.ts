import { shallowReactive } from 'vue'
import type { PageEntry } from './pageEntry'

export const stack = shallowReactive<PageEntry[]>([])

export const topEntry = () => stack.at(-1)

/** The pages on the stack, the one on top last. */
export function getCurrentPages(): readonly PageEntry[] {
  return stack
}

/** True once the user looks at a page, at once or at its next show; false when it is closed before. */
export const whenSeen = (entry: PageEntry) =>
  new Promise<boolean>((resolve) => {
    const isThere = stack.includes(entry)
    if (!isThere || entry.state.isShown) return resolve(isThere)
    const end = (isSeen: boolean) => () => {
      for (const stop of stops) stop()
      resolve(isSeen)
    }
    const stops = [entry.on('show', end(true)), entry.on('unload', end(false))]
  })
