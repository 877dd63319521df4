import { type Ref, inject, nextTick, onScopeDispose, watch } from 'vue'
import { isLocked } from './lock'
import { type PageEntry, pageEntryKey } from './pageEntry'
import { topEntry } from './pages'
import { shieldTap } from './shield'

interface Popup {
  owner: PageEntry
  isBinding: () => boolean
  close: () => void
}

/** What lies open on the pages, the one opened last at the end. */
const popups = new Set<Popup>()

/**
 * Ties a popup to the page that holds it: the back key closes it before it leaves the page, and does nothing while
 * the popup is binding. Gives the element of the page's frame to draw it in; outside a page there is none.
 */
export function usePopup(isOpen: Ref<boolean>, isBinding: () => boolean): HTMLElement | undefined {
  const owner = inject(pageEntryKey, undefined)
  if (!owner) return undefined
  const popup = { owner, isBinding, close: () => void (isOpen.value = false) }
  const follow = (value: boolean) => (value ? popups.add(popup) : popups.delete(popup)) && shieldTap()
  watch(isOpen, follow, { immediate: true, flush: 'sync' })
  onScopeDispose(() => popups.delete(popup))
  return owner.popups
}

/** The one on top of the page on top, if there is one to be seen. */
const topPopup = () => [...popups].findLast(({ owner }) => owner === topEntry() && !isLocked(owner))

/** Tells later whether the popup that the user is in now, if any, still lies open. */
export function notePopup() {
  let popup: Popup | undefined
  // A sheet whose row was tapped is still closing.
  void nextTick(() => (popup = topPopup()))
  return () => !popup || popups.has(popup)
}

/** Tells later whether the user is still where he is now: on the same page, and in the same popup. */
export function noteUser() {
  const page = topEntry()
  const hasPopup = notePopup()
  return () => topEntry() === page && hasPopup()
}

/** Closes the popup on top. Whether there is one to be seen. */
export function closePopup() {
  const popup = topPopup()
  if (popup && !popup.isBinding()) popup.close()
  return popup !== undefined
}
