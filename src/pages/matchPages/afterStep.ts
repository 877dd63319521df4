import { events } from '@/common/events'
import { type Route, decodeText, readKeys } from '@/common/pages'
import { type Id, isSame } from '@/common/request'
import { getCurrentPages } from '@/host'
import { usePage } from '@/libs/page'

export type MatchRoute = Exclude<Extract<Route, `/pages/matchPages/${string}`>, '/pages/matchPages/choose-format'>

/** Which match a page shows. Scanned codes name it last. */
export const matchIn = (query: Record<string, string>) =>
  readKeys(query).matchId ?? decodeText(query.scene).split(/[,_]/).at(-1)

const isMatchPage = (route: string) => route.startsWith('pages/matchPages/')

/** Of the pages on the stack, the oldest first: how many match pages lie on top, and whether `next` is below this one. */
export function matchPagesOnTop(routes: string[], next: string) {
  const onTop = routes.slice(routes.findLastIndex((route) => !isMatchPage(route)) + 1)
  return { count: onTop.length, isBelow: onTop.slice(0, -1).includes(next) }
}

/**
 * Where the match goes on after a finished step: the next page takes the place of the match pages on top of the stack.
 * If it is among them already, the user goes back to it, and it reloads.
 */
export function useAfterStep(matchId: () => Id | undefined) {
  const page = usePage()

  return async function goOn(route: MatchRoute) {
    const keys = { matchId: matchId()! }
    events.emit('matchPages-changed', keys.matchId)
    // Another match may lie there, too: that one stays.
    const routes = getCurrentPages().map((entry) => (isSame(matchIn(entry.query), keys.matchId) ? entry.route : ''))
    const { count, isBelow } = matchPagesOnTop(routes, route.slice(1))
    const next = route as '/pages/matchPages/match-outs'
    await (isBelow ? page.returnTo(next, keys) : page.replaceSeveral(count, next, keys))
  }
}
