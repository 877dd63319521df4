import { type Component, type InjectionKey, shallowReactive } from 'vue'
import type { PageEntry } from './pageEntry'
import { stack } from './pages'

/** What the app draws over a locked page. */
export const pageCoverKey: InjectionKey<Component> = Symbol('page cover')

/** By the pages that are locked, for whom they wait. */
const owners = shallowReactive(new WeakMap<PageEntry, string>())

export const isLocked = (entry: PageEntry) => owners.has(entry)

/** Hides what lies open until its owner is back. The pages stay as he left them; `isFree` ones, and later ones, show. */
export function lockPages(owner: string, isFree: (page: PageEntry) => boolean) {
  for (const entry of stack) if (!isLocked(entry) && !isFree(entry)) owners.set(entry, owner)
}

export function unlockPages(owner: string) {
  for (const entry of stack) if (owners.get(entry) === owner) owners.delete(entry)
}
