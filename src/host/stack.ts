import { type Component, markRaw, shallowRef } from 'vue'
import { type Address, addressFromHash, parseAddress } from './address'
import { type HistoryMirror, depthInHistory, mirrorHistory } from './history'
import { whenIdle } from './idle'
import { answerBackKey, endMasksOf, toast } from './layers'
import { PageEntry } from './pageEntry'
import { stack, topEntry } from './pages'
import type { HostOptions, RouteEntry } from './types'
import UnbuiltPage from '@/host/unbuilt-page.vue'

const STORED_STACK = 'pageStack'

type Motion = 'push' | 'pop' | 'none'

let options: HostOptions
let browser: HistoryMirror
let lastStep: Promise<unknown> = Promise.resolve()
/** By their routes, the pages whose code is there. */
const loadedPages = new Map<string, Component>()

/** How the latest change of the stack moves on the screen. */
export const motion = shallowRef<Motion>('none')

/** Steps run one after another; one that fails changes nothing and stops no other. */
function inTurn(step: () => Promise<void>) {
  const done = lastStep.then(step)
  lastStep = done.catch(() => {})
  // A caller who does not wait for the outcome causes no unhandled rejection.
  done.catch(() => {})
  return done
}

function findRoute(address: Address): RouteEntry {
  const route = options.routes.find(({ path }) => path === address.path)
  if (!route) throw new Error(`No page at ${address.path}`)
  return route
}

/** `from` is the page from which a relative address is meant. */
function createEntry(text: string, from?: PageEntry) {
  const address = parseAddress(text, from?.route)
  const route = findRoute(address)
  return markRaw(new PageEntry(address, { ...options.window, ...route.window }))
}

async function loadPage({ address: { path } }: PageEntry) {
  try {
    return loadedPages.get(path) ?? (await fetchPage(path))
  } catch (error) {
    void toast('页面加载失败，请检查网络后重试')
    throw error
  }
}

async function fetchPage(path: string) {
  const load = options.findPage(path)
  const page = markRaw(load ? (await load()).default : UnbuiltPage)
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
  }
  motion.value = how
  stack.splice(keep, removed.length, ...added)
  // A page that has just got its code shows itself when it has loaded.
  top.component.value = component
  top.show()
  remember()
}

function remember() {
  try {
    sessionStorage.setItem(STORED_STACK, JSON.stringify(stack.map(({ url }) => url)))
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

export function replacePage(address: string) {
  const from = topEntry()
  return inTurn(() => change(stack.length - 1, [createEntry(address, from)], 'none'))
}

export function relaunch(address: string) {
  const from = topEntry()
  return inTurn(() => change(0, [createEntry(address, from)], 'none'))
}

export const goBack = (count = 1) =>
  inTurn(async () => {
    const keep = Math.max(1, stack.length - count)
    if (keep < stack.length) await change(keep, [], 'pop')
  })

export const openEntryPage = () => relaunch(options.routes[0]!.path)

async function pressBack() {
  const top = topEntry()
  if (!top) return
  if (answerBackKey()) return remember()
  if (stack.length > 1) return goBack().catch(remember)
  if (findRoute(top.address).meta.isQuit) leaveApp()
  else await openEntryPage()
}

/** Whether the page of a route is built already. */
export const isBuilt = (path: string) => options.findPage(path) !== undefined

export const leaveApp = () => browser.leave()

function storedStack(): string[] {
  try {
    const urls: unknown = JSON.parse(sessionStorage.getItem(STORED_STACK) ?? '[]')
    return Array.isArray(urls) ? urls.filter((url) => typeof url === 'string').slice(0, depthInHistory()) : []
  } catch {
    return []
  }
}

/** The pages to start with: those before a reload, or the page that the address names. */
function firstEntries(): PageEntry[] {
  const address = addressFromHash(location.hash)
  for (const urls of [storedStack(), address ? [address] : []]) {
    try {
      if (urls.length) return urls.map((url) => createEntry(url))
    } catch (error) {
      console.warn('[host]', error)
    }
  }
  return []
}

export type Start = 'plain' | 'address' | 'reload'

/** Opens the first page, and answers at once what brought the user here. */
export function startStack(hostOptions: HostOptions): { start: Start; opening: Promise<void> } {
  options = hostOptions
  const isReload = storedStack().length > 0
  const entries = firstEntries()
  browser = mirrorHistory({
    onBack: () => void pressBack(),
    onAddress: () => void relaunch(addressFromHash(location.hash)).catch(remember),
  })
  const start = entries.length === 0 ? 'plain' : isReload ? 'reload' : 'address'
  if (entries.length === 0) entries.push(createEntry(options.routes[0]!.path))
  const opening = inTurn(() => change(0, entries, 'none')).catch(openEntryPage)
  return { start, opening }
}
