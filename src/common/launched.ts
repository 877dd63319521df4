let resolveLaunch: () => void
let isOver = false

/**
 * Resolves once the signed-in user's record is there, or has been waited for long enough: then it follows. Await it
 * before reading the user at page load; a page that reads him only once awaits `readUser` of the user store.
 */
export const onLaunched = new Promise<void>((resolve) => {
  resolveLaunch = resolve
})

/** Before that no page shows anything of the user. */
export const isLaunched = () => isOver

/** Only the launch sequence calls this. */
export function isResolve() {
  isOver = true
  resolveLaunch()
}
