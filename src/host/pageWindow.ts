import { usePageEntry } from './pageEntry'

/** What a page can change of its window while it is open. */
export function usePageWindow() {
  const entry = usePageEntry()
  return {
    setTitle(title: string) {
      entry.window.navigationBarTitleText = title
    },
    setColors({ front, background }: { front?: 'black' | 'white'; background?: string }) {
      if (front) entry.window.navigationBarTextStyle = front
      if (background) entry.window.navigationBarBackgroundColor = background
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
    scrollTo(top: number, isSmooth = false) {
      entry.scroller.value?.scrollTo({ top, behavior: isSmooth ? 'smooth' : 'instant' })
    },
    /** The element that scrolls; there once the page is ready. */
    get scroller() {
      return entry.scroller.value
    },
  }
}

/** The height of the phone's status bar in pixels. */
export function statusBarHeight() {
  const probe = document.createElement('div')
  probe.style.cssText = 'position:fixed;height:env(safe-area-inset-top)'
  document.body.append(probe)
  const height = probe.offsetHeight
  probe.remove()
  return height
}
