const DESIGN_WIDTH = 750

// Remembered: asking the window in the middle of a render makes the browser lay out the whole page.
let screenWidth = innerWidth
addEventListener('resize', () => (screenWidth = innerWidth))

/** A design length (750 = the width of the screen) in pixels. */
export function rpx(length: number) {
  return (length * screenWidth) / DESIGN_WIDTH
}
