import { type Component, markRaw, shallowRef, watch } from 'vue'
import { addressFromHash, parseAddress } from './address'
import { type HistoryMirror, depthInHistory, mirrorHistory } from './history'
import { whenIdle } from './idle'
import { inTime } from './inTime'
import { answerBackKey, endMasksOf, leaveViews, raiseLoading, watchFront } from './layers'
import { lockLike } from './lock'
import { PageEntry } from './pageEntry'
import { stack, topEntry } from './pages'
import { endQuestionsOf } from './questions'
import { shieldTap } from './shield'
import type { HostOptions, RouteEntry } from './types'
import UnbuiltPage from './unbuilt-page.vue'

const STORED_STACK = 'pageStack'

/** `wait`: the old page stays in sight for a moment, until the new one has its code. */
type Motion = 'push' | 'pop' | 'none' | 'wait'

interface LoadedPage {
  route: RouteEntry
  component: Component
}

let options: HostOptions
let browser: HistoryMirror
let lastStep: Promise<unknown> = Promise.resolve()
/** By their paths, the pages whose code is there. */
const loadedPages = new Map<string, LoadedPage>()

/** How the latest change of the stack moves on the screen. */
export const motion = shallowRef<Motion>('none')

/** Steps run one after another; one that fails changes nothing and stops no other. */
function inTurn<Result>(step: () => Promise<Result>) {
  const done = lastStep.then(step)
  lastStep = done.catch(() => {})
  // A caller who does not wait for the outcome causes no unhandled rejection.
  done.catch(() => {})
  return done
}

/** `from` is the page from which a relative address is meant. */
function createEntry(text: string, from?: PageEntry, carried?: unknown) {
  return markRaw(new PageEntry(parseAddress(text, from?.route), options.window, carried))
}

async function fetchPage(path: string) {
  const found = await options.findPage(path)
  if (!found) return undefined
  const { route, load } = found
  const page = { route, component: markRaw(load ? (await load()).default : UnbuiltPage) }
  loadedPages.set(path, page)
  return page
}

/** Fetches the code of a page. Answers whether it came. */
export const preparePage = (path: string) => fetchPage(path).then(Boolean, () => false)

/** The same for those that the user will probably open next, when there is time. */
export async function preparePages(...paths: string[]) {
  for (const path of paths) {
    await whenIdle()
    await preparePage(path)
  }
}

/** Ends the wait for the list of all pages: the back key does not wait for it. */
let giveUp: (() => void) | undefined

/** An unknown route changes nothing. Without the list of all the page opens, and shows that it is lost. */
async function checkRoute(path: string) {
  const endLoading = topEntry() && raiseLoading()
  const givenUp = new Promise<undefined>((resolve) => (giveUp = () => resolve(undefined)))
  const page = await Promise.race([inTime(options.findPage(path)).catch(() => null), givenUp])
  giveUp = undefined
  endLoading?.()
  if (page === undefined) throw new Error(`No page at ${path}`)
}

function fill({ window, component }: PageEntry, page: LoadedPage) {
  Object.assign(window, page.route.window)
  component.value = page.component
}

/** Until its code is there, or when that is lost, a page has its place and a way back. Answers why it did not come. */
export async function load(entry: PageEntry) {
  entry.state.isLost = false
  const endLoading = raiseLoading(undefined, { owner: entry })
  try {
    fill(entry, (await inTime(fetchPage(entry.address.path)))!)
  } catch (error) {
    console.warn('[host]', error)
    entry.state.isLost = true
    return error
  } finally {
    endLoading()
  }
}

/** Replaces everything above `keep` pages by `added`. What the user leaves has gone at once. */
async function change(keep: number, added: PageEntry[], how: Motion) {
  const top = added.at(-1) ?? stack[keep - 1]!
  const { path } = top.address
  if (!top.component.value) {
    const page = loadedPages.get(path)
    if (page) fill(top, page)
    else await checkRoute(path)
  }
  const loading = top.component.value ? undefined : load(top)
  // At the start the launch screen stands there meanwhile.
  if (!stack.length) await loading
  const removed = stack.slice(keep).reverse()
  if (removed.length === 0) topEntry()?.hide()
  for (const entry of removed) {
    entry.unload()
    endMasksOf(entry)
    endQuestionsOf(entry)
  }
  motion.value = how === 'none' && !top.component.value ? 'wait' : how
  stack.splice(keep, removed.length, ...added)
  shieldTap()
  top.show('page')
  remember()
  // Who waits for a page that was replaced gets the answer of the new one.
  for (const { tellOpener, answer } of removed) if (tellOpener !== top.tellOpener) tellOpener?.(answer)
}

function remember() {
  keepStack()
  const top = topEntry()
  if (top) browser.follow({ depth: stack.length, route: top.route })
}

function keepStack() {
  try {
    const fleeting = stack.findIndex(({ isFleeting }, at) => at > 0 && isFleeting)
    const lasting = fleeting < 0 ? stack : stack.slice(0, fleeting)
    sessionStorage.setItem(STORED_STACK, JSON.stringify(lasting.map(({ url }) => url)))
  } catch {
    // Without storage a reload starts at the current route.
  }
}

/** A reload of the app ends this page: the one below it stands there instead. */
export function endWithReload(page: PageEntry) {
  page.isFleeting = true
  keepStack()
}

/* From outside of the pages: a message, a link, a tab. */

export function openPage(address: string) {
  leaveViews()
  const from = topEntry()
  return inTurn(async () => {
    const entry = createEntry(address, from)
    // Tapped again while the list of pages was on its way: it is there already.
    if (stack.at(-2) === from && topEntry()?.url === entry.url) return
    await change(stack.length, [entry], 'push')
  })
}

export function relaunch(address: string) {
  leaveViews()
  const from = topEntry()
  return inTurn(() => change(0, [createEntry(address, from)], 'none'))
}

export const goBack = (count = 1) =>
  inTurn(async () => {
    const keep = Math.max(1, stack.length - count)
    if (keep < stack.length) await change(keep, [], 'pop')
  })

/* The steps of a page itself: they move the user only while he is on that page, and answer whether they did. */

function stepOf(page: PageEntry, step: () => Promise<void>) {
  return inTurn(async () => {
    if (topEntry() !== page) return false
    await step()
    return true
  })
}

/** Resolves with what the opened page, or one that took its place, leaves behind; undefined when it leaves nothing. */
export function openFrom(page: PageEntry, address: string, carried?: unknown) {
  return new Promise<unknown>((resolve) => {
    const opening = stepOf(page, async () => {
      const entry = createEntry(address, page, carried)
      lockLike(page, entry)
      entry.tellOpener = resolve
      await change(stack.length, [entry], 'push')
    })
    opening.then(
      (isOpen) => isOpen || resolve(undefined),
      (error) => {
        console.warn('[host]', error)
        resolve(undefined)
      },
    )
  })
}

/** Opens a page in the place of this one and of those below it, `count` in all. */
export const replaceFrom = (page: PageEntry, address: string, carried?: unknown, count = 1) =>
  stepOf(page, async () => {
    const keep = Math.max(0, stack.length - count)
    const entry = createEntry(address, page, carried)
    lockLike(page, entry)
    entry.tellOpener = stack[keep]!.tellOpener
    await change(keep, [entry], 'none')
  })

/** A page that stands alone gives way to `instead`. */
export const backFrom = (page: PageEntry, count = 1, instead = options.entry) =>
  stepOf(page, () => {
    const keep = Math.max(1, stack.length - count)
    return keep < stack.length ? change(keep, [], 'pop') : change(0, [createEntry(instead, page)], 'none')
  })

export const openEntryPage = () => relaunch(options.entry)

async function pressBack() {
  const top = topEntry()
  if (!top) return
  if (giveUp) {
    giveUp()
    return remember()
  }
  if (answerBackKey()) return remember()
  if (stack.length > 1) return goBack().catch(remember)
  if (loadedPages.get(top.address.path)?.route.meta.isQuit) leaveApp()
  else await openEntryPage()
}

export function leaveApp() {
  browser.leave()
  options.exitApp?.()
}

function storedStack(): string[] {
  try {
    const urls: unknown = JSON.parse(sessionStorage.getItem(STORED_STACK) ?? '[]')
    return Array.isArray(urls) ? urls.filter((url) => typeof url === 'string').slice(0, depthInHistory()) : []
  } catch {
    return []
  }
}

export type Start = 'plain' | 'address' | 'reload'

/** Opens the first page, and answers at once what brought the user here. */
export function startStack(hostOptions: HostOptions): { start: Start; opening: Promise<void> } {
  options = hostOptions
  const stored = storedStack()
  const address = addressFromHash(location.hash)
  browser = mirrorHistory({
    onBack: () => void pressBack(),
    onAddress: () => void relaunch(addressFromHash(location.hash)).catch(remember),
  })
  watchFront()
  watch(
    () => topEntry()?.window.navigationBarTextStyle,
    (colour) => colour && options.setStatusBarText?.(colour),
  )
  const start = stored.length ? 'reload' : address ? 'address' : 'plain'
  const entries = stored.length
    ? stored.map((url) => Object.assign(createEntry(url), { isRestored: true }))
    : [createEntry(address || options.entry)]
  const opening = inTurn(() => change(0, entries, 'none')).catch(openEntryPage)
  return { start, opening }
}
