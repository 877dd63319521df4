import { nextTick } from 'vue'
import { usePageEntry } from '@/host'

/** In pixels. */
const LOOKAHEAD = 900

/**
 * The page asks for the next rows of its list before the user sees the end, so that scrolling never stops. Gives the
 * function that does so after each page of rows, which may be too short for the screen.
 */
export function useLookahead() {
  const { window, scroller } = usePageEntry()
  window.onReachBottomDistance = LOOKAHEAD

  return async function fillScreen(loadMore: () => unknown) {
    await nextTick()
    const { scrollHeight = LOOKAHEAD, scrollTop = 0, clientHeight = 0 } = scroller.value ?? {}
    if (scrollHeight - scrollTop - clientHeight < LOOKAHEAD) loadMore()
  }
}

export type FillScreen = ReturnType<typeof useLookahead>
