import { usePageEntry } from './pageEntry'

/** What a page can change of its window while it is open. */
export function usePageWindow() {
  const entry = usePageEntry()
  return {
    setTitle(title: string) {
      entry.window.navigationBarTitleText = title
    },
    /** Of the host's bar, and of time and battery above it. */
    colourText(colour: 'black' | 'white') {
      entry.window.navigationBarTextStyle = colour
    },
    showNavigationBar() {
      entry.window.navigationStyle = undefined
      entry.window.navigationBarTextStyle = 'black'
    },
    stopPullDownRefresh() {
      entry.state.isRefreshing = false
    },
    lockScroll(isLocked: boolean) {
      entry.state.isLocked = isLocked
    },
    /** Takes `duration` milliseconds, and ends when the page has heard of the last step. */
    async scrollTo(top: number, duration = 0) {
      const { value: scroller } = entry.scroller
      if (!scroller) return
      const start = scroller.scrollTop
      const begun = performance.now()
      for (let share = 0; share < 1; await nextFrame()) {
        share = duration && !isMotionUnwanted() ? Math.min(1, (performance.now() - begun) / duration) : 1
        scroller.scrollTop = start + (top - start) * share * (2 - share)
      }
    },
    /** The element that scrolls; there once the page is ready. */
    get scroller() {
      return entry.scroller.value
    },
  }
}

const nextFrame = () => new Promise(requestAnimationFrame)
const isMotionUnwanted = () => matchMedia('(prefers-reduced-motion: reduce)').matches
