import { usePageEntry } from '@/host'

/** In pixels. */
const LOOKAHEAD = 900

/**
 * The page asks for the next rows of its list before the user sees the end, so that scrolling never stops. Gives the
 * function that tells whether he soon will.
 */
export function useLookahead() {
  const { window, scroller } = usePageEntry()
  window.onReachBottomDistance = LOOKAHEAD

  return () => {
    const { scrollHeight = LOOKAHEAD, scrollTop = 0, clientHeight = 0 } = scroller.value ?? {}
    return scrollHeight - scrollTop - clientHeight < LOOKAHEAD
  }
}
