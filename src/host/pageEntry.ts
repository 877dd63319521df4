import {
  type Component,
  type InjectionKey,
  computed,
  getCurrentInstance,
  inject,
  onBeforeMount,
  onMounted,
  onScopeDispose,
  reactive,
  shallowReactive,
  shallowRef,
} from 'vue'
import { type Address, formatAddress } from './address'
import type { Load } from './loads'
import { isLocked } from './lock'
import { topEntry } from './pages'
import type { PageQuery, ShareCard, ShareSource, ShowReason, WindowStyle } from './types'

interface PageEvents {
  load: (query: PageQuery) => unknown
  show: (why: ShowReason) => unknown
  ready: () => unknown
  hide: () => unknown
  unload: () => unknown
  pullDownRefresh: () => unknown
  reachBottom: () => unknown
  pageScroll: (scrollTop: number) => unknown
  share: (source: ShareSource) => ShareCard | undefined | Promise<ShareCard | undefined>
}

type Handlers = { [Name in keyof PageEvents]: Set<PageEvents[Name]> }

/** What a page offers to others with `defineExpose`: refs are unwrapped, so members can be read, set and called. */
export type PageMembers = Record<string, unknown>

interface Sheet {
  popup: Component
  props?: object
  keep: (drawn: unknown) => void
}

let lastId = 0

/** One page on the stack. */
export class PageEntry {
  readonly id = ++lastId
  /** Without the leading "/", as pages compare it. */
  readonly route: string
  readonly query: PageQuery
  readonly window: WindowStyle
  /** The loaded page; none while its code is on the way, and before a restored page is shown. */
  readonly component = shallowRef<Component>()
  readonly members = shallowRef<PageMembers | null>(null)
  readonly scroller = shallowRef<HTMLElement | null>(null)
  /** The right end of the host's bar, where the page has that one. */
  readonly corner = shallowRef<HTMLElement | null>(null)
  /** Lies over the page in its frame, and holds what opens on it. */
  readonly popups = Object.assign(document.createElement('div'), { className: 'page-popups' })
  /** What the page and its parts load. */
  readonly loads = shallowReactive(new Set<Load>())
  /** The popups that its functions have opened. */
  readonly sheets = shallowReactive(new Map<symbol, Sheet>())
  readonly state = reactive({
    isLoaded: false,
    isShown: false,
    isReady: false,
    isRefreshing: false,
    isLocked: false,
    /** Parts that say that something is missing, and offer another try. */
    failedPlaces: 0,
    /** Its code did not come. */
    isLost: false,
  })
  private readonly handlers: Handlers = {
    load: new Set(),
    show: new Set(),
    ready: new Set(),
    hide: new Set(),
    unload: new Set(),
    pullDownRefresh: new Set(),
    reachBottom: new Set(),
    pageScroll: new Set(),
    share: new Set(),
  }

  /** It lay on the stack before a reload of the app: the user has seen it already. */
  isRestored = false
  /** What the page leaves for its opener, and how it gets there. */
  answer: unknown
  tellOpener?: (answer: unknown) => void

  /** A reload of the app leaves it out. */
  isFleeting: boolean

  /** `carried`: what the opener hands over in memory; without it the page has no meaning. */
  constructor(
    readonly address: Address,
    window: WindowStyle,
    readonly carried?: unknown,
  ) {
    this.route = address.path.slice(1)
    this.query = address.query
    this.isFleeting = carried !== undefined
    this.window = reactive({ ...window })
  }

  private readonly isTopPage = computed(() => topEntry() === this)

  get isTop() {
    return this.isTopPage.value
  }

  get url() {
    return formatAddress(this.address)
  }

  /** The page's exposed members. Setting one that the page lacks does nothing. */
  readonly page: PageMembers = new Proxy<PageMembers>(
    {},
    {
      get: (_, key) => this.members.value?.[key as string],
      has: (_, key) => this.members.value !== null && key in this.members.value,
      set: (_, key, value) => {
        const members = this.members.value
        if (members && key in members) members[key as string] = value
        return true
      },
    },
  )

  on<Name extends keyof PageEvents>(name: Name, handler: PageEvents[Name]) {
    this.handlers[name].add(handler)
    return () => this.handlers[name].delete(handler)
  }

  raise<Name extends keyof PageEvents>(name: Name, ...values: Parameters<PageEvents[Name]>) {
    // A copy: handlers may add handlers.
    const handlers = [...this.handlers[name]] as ((...values: Parameters<PageEvents[Name]>) => unknown)[]
    return handlers.map((handler) => call(handler, values))
  }

  /** After the page's setup and before its first render. */
  start() {
    this.state.isLoaded = true
    this.raise('load', this.query)
    if (this.isTop) this.show('first')
  }

  finishFirstRender() {
    this.state.isReady = true
    this.raise('ready')
  }

  show(why: ShowReason) {
    if (this.state.isShown || !this.state.isLoaded || isLocked(this)) return
    this.state.isShown = true
    this.raise('show', why)
  }

  hide() {
    if (!this.state.isShown) return
    this.state.isShown = false
    this.raise('hide')
  }

  unload() {
    if (this.state.isLoaded) this.raise('unload')
  }
}

function call<Values extends unknown[]>(handler: (...values: Values) => unknown, values: Values) {
  try {
    return handler(...values)
  } catch (error) {
    // One part of a page that fails must not keep the others from their event.
    console.error(error)
    return undefined
  }
}

export const pageEntryKey: InjectionKey<PageEntry> = Symbol('page')

/** The page that holds this component. */
export function usePageEntry(): PageEntry {
  const entry = inject(pageEntryKey, undefined)
  if (!entry) throw new Error('usePageEntry() was called outside a page')
  return entry
}

function listen<Name extends keyof PageEvents>(name: Name, handler: PageEvents[Name]) {
  // The views of the phone lie above the pages and have no page events.
  const entry = inject(pageEntryKey, undefined)
  if (entry) onScopeDispose(entry.on(name, handler))
  return entry
}

/** Whether the component being set up is a part of a page that was loaded before. */
function isLate(entry: PageEntry | undefined): entry is PageEntry {
  return entry !== undefined && entry.state.isLoaded && getCurrentInstance() !== null
}

export function onLoad(handler: PageEvents['load']) {
  const entry = listen('load', handler)
  if (isLate(entry)) onBeforeMount(() => call(handler, [entry.query]))
}

export function onShow(handler: PageEvents['show']) {
  const entry = listen('show', handler)
  if (isLate(entry) && !entry.state.isReady && entry.state.isShown) onBeforeMount(() => call(handler, ['first']))
}

export function onReady(handler: PageEvents['ready']) {
  const entry = listen('ready', handler)
  if (entry?.state.isReady) onMounted(() => call(handler, []))
}

export const onHide = (handler: PageEvents['hide']) => void listen('hide', handler)
export const onUnload = (handler: PageEvents['unload']) => void listen('unload', handler)
export const onPullDownRefresh = (handler: PageEvents['pullDownRefresh']) => void listen('pullDownRefresh', handler)
export const onReachBottom = (handler: PageEvents['reachBottom']) => void listen('reachBottom', handler)
export const onPageScroll = (handler: PageEvents['pageScroll']) => void listen('pageScroll', handler)
export const onShareAppMessage = (handler: PageEvents['share']) => void listen('share', handler)
