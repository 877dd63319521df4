import { type ShallowRef, onBeforeUnmount, onMounted } from 'vue'

/**
 * Moves the keyboard to what opens on top, unless a field in there has it already. The returned function gives it back
 * to where it was before.
 */
export function takeFocus(element: HTMLElement, before = document.activeElement) {
  if (!element.contains(document.activeElement)) element.focus({ preventScroll: true })
  return () => void (before instanceof HTMLElement && before.focus({ preventScroll: true }))
}

/** The same for a component that is there only while it is open. */
export function useFocus(element: Readonly<ShallowRef<HTMLElement | null>>) {
  let giveBack: () => void
  onMounted(() => (giveBack = takeFocus(element.value!)))
  onBeforeUnmount(() => giveBack())
}
