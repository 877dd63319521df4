import { type Component, type InjectionKey, shallowReactive } from 'vue'
import { retryLoads } from './loads'
import type { PageEntry } from './pageEntry'
import { stack, topEntry } from './pages'

/** What the app draws over a locked page. */
export const pageCoverKey: InjectionKey<Component> = Symbol('page cover')

/** By the pages that are locked, for whom they wait. */
const owners = shallowReactive(new WeakMap<PageEntry, string>())

export const isLocked = (entry: PageEntry) => owners.has(entry)

/** Hides what lies open until its owner is back. The pages stay as he left them; `isFree` ones, and later ones, show. */
export function lockPages(owner: string, isFree: (page: PageEntry) => boolean) {
  for (const entry of stack) {
    if (isLocked(entry) || isFree(entry)) continue
    owners.set(entry, owner)
    entry.hide()
  }
}

/** What a locked page opens, because an answer came late, is its owner's as well. */
export function lockLike(page: PageEntry, opened: PageEntry) {
  const owner = owners.get(page)
  if (owner !== undefined) owners.set(opened, owner)
}

export function unlockPages(owner: string) {
  for (const entry of stack) {
    if (owners.get(entry) !== owner) continue
    owners.delete(entry)
    // The last of them were refused.
    retryLoads(entry.loads)
    if (entry === topEntry()) entry.show('page')
  }
}
