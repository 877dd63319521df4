/** Resolves once the browser has nothing better to do: for work that nobody waits for. */
export const whenIdle = () =>
  new Promise<void>((resolve) => {
    // Not every web view tells when it is idle.
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve())
    else setTimeout(resolve, 500)
  })
