// The browser's history follows the page stack: entry n of the stack is entry n of the history, above one guard entry
// that catches the back key on a lone page. The address bar shows routes only: queries may hold phone numbers and codes.

interface Place {
  depth: number
  route: string
}

const TRAVEL_LIMIT = 500

export interface HistoryMirror {
  /** Brings the browser to this depth and route, whatever it takes. */
  follow: (place: Place) => void
  /** Leaves the app for whatever the browser showed before it. */
  leave: () => void
}

interface Keys {
  onBack: () => void
  onAddress: () => void
}

export function depthInHistory(): number {
  const depth: unknown = history.state?.depth
  return typeof depth === 'number' ? depth : 0
}

export function mirrorHistory({ onBack, onAddress }: Keys): HistoryMirror {
  let wanted: Place = { depth: depthInHistory(), route: '' }
  let current: Place = { ...wanted }
  let isFollowing = false
  let arrive: (() => void) | undefined

  if (current.depth === 0) history.replaceState({ depth: 0 }, '')

  addEventListener('popstate', (event: PopStateEvent) => {
    if (event.state === null) {
      // An address that the user typed: the browser put it on top of where it was.
      current = { depth: wanted.depth + 1, route: '' }
      return onAddress()
    }
    current = { depth: depthInHistory(), route: location.hash.slice(2) }
    if (arrive) return arrive()
    // After a press of the back key the stack answers with `follow`; a step forward is taken back.
    if (current.depth < wanted.depth) onBack()
    else void reconcile()
  })

  async function reconcile() {
    if (isFollowing) return
    isFollowing = true
    while (current.depth !== wanted.depth || current.route !== wanted.route) {
      if (current.depth > wanted.depth) await travel(wanted.depth - current.depth)
      else if (current.depth < wanted.depth) write('pushState', current.depth + 1)
      else write('replaceState', current.depth)
    }
    isFollowing = false
  }

  function write(method: 'pushState' | 'replaceState', depth: number) {
    history[method]({ depth }, '', `#/${wanted.route}`)
    current = { depth, route: wanted.route }
  }

  /** The browser travels in its own time; a limit keeps a lost journey from holding up the following ones. */
  function travel(steps: number) {
    return new Promise<void>((resolve) => {
      const timer = setTimeout(() => {
        current.depth = wanted.depth
        arrive?.()
      }, TRAVEL_LIMIT)
      arrive = () => {
        clearTimeout(timer)
        arrive = undefined
        resolve()
      }
      history.go(steps)
    })
  }

  return {
    follow(place) {
      wanted = place
      void reconcile()
    },
    leave() {
      wanted = { ...current }
      history.go(-current.depth - 1)
    },
  }
}
