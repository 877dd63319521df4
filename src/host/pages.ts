import { shallowReactive } from 'vue'
import type { PageEntry } from './pageEntry'

export const stack = shallowReactive<PageEntry[]>([])

export const topEntry = () => stack.at(-1)

/** The pages on the stack, the one on top last. */
export function getCurrentPages(): readonly PageEntry[] {
  return stack
}
