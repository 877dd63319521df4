let resolveLaunch: () => void

/** Resolves once the signed-in user's record has been asked for. Await it before reading the user at page load. */
export const onLaunched = new Promise<void>((resolve) => {
  resolveLaunch = resolve
})

/** Only the launch sequence calls this. */
export const isResolve = () => resolveLaunch()
