import { type Ref, inject, onScopeDispose, watch } from 'vue'
import { type PageEntry, pageEntryKey } from './pageEntry'
import { topEntry } from './pages'

interface Popup {
  owner: PageEntry
  close: () => void
}

/** What lies open on the pages, the one opened last at the end. */
const popups = new Set<Popup>()

/** Lets the back key close a popup before it leaves the page that holds it. */
export function closeWithBackKey(isOpen: Ref<boolean>) {
  const owner = inject(pageEntryKey, undefined)
  if (!owner) return
  const popup = { owner, close: () => void (isOpen.value = false) }
  watch(isOpen, (value) => (value ? popups.add(popup) : popups.delete(popup)), { immediate: true, flush: 'sync' })
  onScopeDispose(() => popups.delete(popup))
}

/** Closes the popup on top of the page on top, if there is one. */
export function closePopup() {
  const popup = [...popups].findLast(({ owner }) => owner === topEntry())
  popup?.close()
  return popup !== undefined
}
