/**
 * The columns of a new page's videos, 0 left and 1 right, in their order: the shorter one catches up, then both take
 * turns. `difference`: how much higher the left one is.
 */
export function dealVideos(length: number, difference: number) {
  const shorter = difference > 0 ? 1 : 0
  const gap = Math.abs(difference)
  const catchingUp = gap >= 600 ? 4 : gap < 350 ? 1 : difference > 0 ? 3 : 2
  return Array.from({ length }, (_, index) => (index < catchingUp || (index - catchingUp) % 2 ? shorter : 1 - shorter))
}
