const DESIGN_WIDTH = 750

/** A design length (750 = the width of the screen) in pixels. */
export function rpx(length: number) {
  return (length * innerWidth) / DESIGN_WIDTH
}
