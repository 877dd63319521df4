import { type Component, markRaw, shallowRef } from 'vue'
import { addressFromHash, parseAddress } from './address'
import { type HistoryMirror, depthInHistory, mirrorHistory } from './history'
import { whenIdle } from './idle'
import { answerBackKey, endMasksOf, raiseLoading, watchFront } from './layers'
import { PageEntry } from './pageEntry'
import { stack, topEntry } from './pages'
import { ask, endQuestionsOf } from './questions'
import type { HostOptions, RouteEntry } from './types'
import UnbuiltPage from './unbuilt-page.vue'

const STORED_STACK = 'pageStack'
/** How long a page's code may take. */
const CODE_LIMIT = 20_000

type Motion = 'push' | 'pop' | 'none'

let options: HostOptions
let browser: HistoryMirror
let lastStep: Promise<unknown> = Promise.resolve()
/** By their paths, the pages whose code is there. */
const loadedPages = new Map<string, { route: RouteEntry; component: Component }>()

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

/** Ends the wait for a page's code, if there is one: the back key and the tabs do not wait for it. */
let giveUp: (() => void) | undefined

async function loadPage({ address: { path }, window }: PageEntry) {
  const page = loadedPages.get(path) ?? (await waitForPage(path))
  if (!page) throw new Error(`No page at ${path}`)
  Object.assign(window, page.route.window)
  return page.component
}

async function waitForPage(path: string) {
  // At the start the launch screen stands there.
  const endLoading = topEntry() && raiseLoading()
  let isGivenUp = false
  try {
    return await new Promise<Awaited<ReturnType<typeof fetchPage>>>((resolve, reject) => {
      const timer = setTimeout(() => reject(new Error(`No code for ${path}`)), CODE_LIMIT)
      giveUp = () => {
        isGivenUp = true
        reject(new Error(`${path} given up`))
      }
      fetchPage(path)
        .then(resolve, reject)
        .finally(() => clearTimeout(timer))
    })
  } catch (error) {
    if (!isGivenUp) void offerReload()
    throw error
  } finally {
    giveUp = undefined
    endLoading?.()
  }
}

/** A browser does not always ask again for a script that it failed to get. */
async function offerReload() {
  const isAgreed = await ask('页面加载失败，请检查网络后重试', { title: '', yes: '重新加载' })
  if (isAgreed) location.reload()
}

async function fetchPage(path: string) {
  const found = await options.findPage(path)
  if (!found) return undefined
  const { route, load } = found
  const page = { route, component: markRaw(load ? (await load()).default : UnbuiltPage) }
  loadedPages.set(path, page)
  return page
}

/** Fetches the code of pages that the user will probably open next. */
export async function preparePages(...paths: string[]) {
  for (const path of paths) {
    await whenIdle()
    await fetchPage(path).catch(() => {})
  }
}

/** Replaces everything above `keep` pages by `added`. Nothing changes until the code of the new top page is there. */
async function change(keep: number, added: PageEntry[], how: Motion) {
  const top = added.at(-1) ?? stack[keep - 1]!
  const component = top.component.value ?? (await loadPage(top))
  const removed = stack.slice(keep).reverse()
  if (removed.length === 0) topEntry()?.hide()
  for (const entry of removed) {
    entry.unload()
    endMasksOf(entry)
    endQuestionsOf(entry)
  }
  motion.value = how
  stack.splice(keep, removed.length, ...added)
  // A page that has just got its code shows itself when it has loaded.
  top.component.value = component
  top.show('page')
  remember()
  for (const { tellOpener, answer } of removed) tellOpener?.(answer)
}

function remember() {
  try {
    const fleeting = stack.findIndex(({ carried }) => carried !== undefined)
    const lasting = fleeting < 0 ? stack : stack.slice(0, fleeting)
    sessionStorage.setItem(STORED_STACK, JSON.stringify(lasting.map(({ url }) => url)))
  } catch {
    // Without storage a reload starts at the current route.
  }
  const top = topEntry()
  if (top) browser.follow({ depth: stack.length, route: top.route })
}

export function openPage(address: string) {
  const from = topEntry()
  return inTurn(async () => {
    const entry = createEntry(address, from)
    // Tapped again while the page's code was on its way: it is there already.
    if (stack.at(-2) === from && topEntry()?.url === entry.url) return
    await change(stack.length, [entry], 'push')
  })
}

export function relaunch(address: string) {
  giveUp?.()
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
    const lowest = stack[keep]!
    const { tellOpener } = lowest
    // Who waits for the answer of the old page gets that of the new one.
    lowest.tellOpener = undefined
    try {
      entry.tellOpener = tellOpener
      await change(keep, [entry], 'none')
    } catch (error) {
      lowest.tellOpener = tellOpener
      throw error
    }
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

export const leaveApp = () => browser.leave()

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
  const start = stored.length ? 'reload' : address ? 'address' : 'plain'
  const entries = stored.length
    ? stored.map((url) => Object.assign(createEntry(url), { isRestored: true }))
    : [createEntry(address || options.entry)]
  const opening = inTurn(() => change(0, entries, 'none')).catch(openEntryPage)
  return { start, opening }
}
