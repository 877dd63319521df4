import { onScopeDispose } from 'vue'

/** Timers that end with the page or component that uses them, and cannot be started after it. */
export function useTimers() {
  const running = new Set<ReturnType<typeof setTimeout>>()
  let isOver = false

  onScopeDispose(() => {
    isOver = true
    running.forEach(clearTimeout)
  })

  /** Gives the function that stops the timer. */
  function keep(start: () => ReturnType<typeof setTimeout>) {
    if (isOver) return () => {}
    const timer = start()
    running.add(timer)
    return () => {
      clearTimeout(timer)
      running.delete(timer)
    }
  }

  return {
    after: (delay: number, action: () => void) => keep(() => setTimeout(action, delay)),
    every: (interval: number, action: () => void) => keep(() => setInterval(action, interval)),
  }
}
