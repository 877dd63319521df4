import { openPage, raiseLoading, relaunch, toast } from '@/host'
import { getProviders } from '@/platform/providers'
import { type Opening, type Route, addressOf } from './pages'

export { ask, tell } from '@/host'

/** Settles with the built URL, whether the page opened or not. */
function settleWithUrl(url: string, opening: Promise<void>) {
  const outcome = opening.then(
    () => url,
    () => Promise.reject(url),
  )
  // Most callers do not wait for the page, and an unknown route is no error to them.
  outcome.catch(() => {})
  return outcome
}

/** From wherever the user is; pages open others by `usePage`. */
export function navigateTo<To extends Route>(route: To, ...[keys]: Opening<To>) {
  const url = addressOf(route, keys)
  return settleWithUrl(url, openPage(url))
}

/** Closes all pages for one. */
export function reLaunch<To extends Route>(route: To, ...[keys]: Opening<To>) {
  const url = addressOf(route, keys)
  return settleWithUrl(url, relaunch(url))
}

/** The app declares no tab pages, so a tab opens like a relaunched page. */
export const switchTab = reLaunch

export function showToast(title: string, duration = 1500) {
  return toast(title, duration)
}

let endLoading = () => {}

/** For who has no page at hand: one mask, over the page on top. Pages have `wait` and `hold`. */
export async function showLoading(title = '加载中') {
  endLoading()
  endLoading = raiseLoading(title)
}

export async function hideLoading() {
  endLoading()
  return 'success'
}

/** The names of those who offer a service of the phone. */
export function getProvider(service = 'payment') {
  return getProviders(service)
}
