import { shallowRef } from 'vue'

/**
 * Guards a handler against running twice: a call made while the previous one is unfinished does nothing.
 * `isBusy` tells that one runs, for the button that started it.
 */
export function exclusive<Values extends unknown[], Result>(handler: (...values: Values) => Result | Promise<Result>) {
  const isRunning = shallowRef(false)

  async function guarded(...values: Values): Promise<Result | undefined> {
    if (isRunning.value) return
    isRunning.value = true
    try {
      return await handler(...values)
    } finally {
      isRunning.value = false
    }
  }

  return Object.defineProperty(guarded, 'isBusy', { get: () => isRunning.value }) as typeof guarded & {
    readonly isBusy: boolean
  }
}
