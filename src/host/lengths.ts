const DESIGN_WIDTH = 750

// Remembered: asking the window in the middle of a render makes the browser lay out the whole page.
let screenWidth = innerWidth
let barHeight: number | undefined
addEventListener('resize', () => {
  screenWidth = innerWidth
  barHeight = undefined
})

/** A design length (750 = the width of the screen) in pixels. */
export function rpx(length: number) {
  return (length * screenWidth) / DESIGN_WIDTH
}

/** The height of the phone's status bar in pixels. */
export const statusBarHeight = () => (barHeight ??= measureStatusBar())

function measureStatusBar() {
  const probe = document.createElement('div')
  probe.style.cssText = 'position:fixed;height:env(safe-area-inset-top)'
  document.body.append(probe)
  const height = probe.offsetHeight
  probe.remove()
  return height
}
