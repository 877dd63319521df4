import { showToast } from '@/common/util'

/** Keeps a tap from a locked control, and tells why it is locked. */
export function stopTap(event: Event, reason?: string) {
  if (!reason) return
  event.preventDefault()
  event.stopPropagation()
  void showToast(reason)
}
