/*
 * Keeps a set of listeners for each event; `emit` calls them one after another, and a handler set
 * twice is heard once.
 */
import { getCurrentScope, onScopeDispose } from 'vue'

/** Typed events between pages. A listener ends with the page or component that set it up. */
export function createEmitter<Events extends object>() {
  const handlers = new Map<keyof Events, Set<(payload: never) => unknown>>()

  function on<Name extends keyof Events>(name: Name, handler: (payload: Events[Name]) => unknown) {
    const listeners = handlers.get(name) ?? new Set()
    handlers.set(name, listeners.add(handler))
    const off = () => void listeners.delete(handler)
    // Outside a component or scope the caller has to call `off` himself.
    if (getCurrentScope()) onScopeDispose(off)
    return off
  }

  function emit<Name extends keyof Events>(
    name: Name,
    ...[payload]: Events[Name] extends undefined ? [payload?: Events[Name]] : [payload: Events[Name]]
  ) {
    // A copy, so that listeners may come or go while the event is passed on.
    for (const handler of [...(handlers.get(name) ?? [])]) {
      try {
        handler(payload as never)
      } catch (error) {
        console.error(error)
      }
    }
  }

  return { on, emit }
}
