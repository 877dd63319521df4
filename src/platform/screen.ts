/** Keeps the screen on until the lock is released or the app is out of sight. */
export async function keepScreenOn() {
  try {
    return await navigator.wakeLock.request('screen')
  } catch {
    // Older phones, and those that save power, switch it off as always.
    return undefined
  }
}
