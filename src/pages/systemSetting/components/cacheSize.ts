const UNITS = ['KB', 'MB', 'GB']
const STEP = 1024

/** 1023B, 1.00KB, 1024.00KB for the last byte below a megabyte. */
export function cacheSizeText(bytes: number) {
  if (bytes < STEP) return `${bytes}B`
  const unit = UNITS.findIndex((_, index) => bytes < STEP ** (index + 2) || index === UNITS.length - 1)
  return (bytes / STEP ** (unit + 1)).toFixed(2) + UNITS[unit]
}
