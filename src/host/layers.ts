import { type Component, markRaw, shallowReactive, shallowRef } from 'vue'
import { type Layer, openLayer } from './openLayer'
import type { PageEntry } from './pageEntry'
import { topEntry } from './pages'
import { closePopup } from './popups'
import { leaveQuestion } from './questions'
import type { ShowReason } from './types'

const TOAST_TIME = 1500

/* Toast */

export const shownToast = shallowRef<{ title: string }>()

/** Shows a toast and resolves when its time has passed, also when another one took its place. */
export async function toast(title: string, duration = TOAST_TIME) {
  const shown = { title }
  shownToast.value = shown
  await new Promise((resolve) => setTimeout(resolve, duration))
  if (shownToast.value === shown) shownToast.value = undefined
}

/* Loading with a mask */

interface Mask {
  title: string
  owner: PageEntry | undefined
  /** Not even the back key leaves the page: for orders, payments and saves. */
  isHolding: boolean
}

export const masks = shallowReactive<Mask[]>([])

/** Blocks a page until the returned function is called; the mask also ends with that page. */
export function raiseLoading(title = '加载中', { owner = topEntry(), isHolding = false } = {}) {
  const mask: Mask = markRaw({ title, owner, isHolding })
  masks.push(mask)
  return () => {
    const at = masks.indexOf(mask)
    if (at >= 0) masks.splice(at, 1)
  }
}

export function endMasksOf(entry: PageEntry) {
  for (const mask of masks.filter(({ owner }) => owner === entry)) masks.splice(masks.indexOf(mask), 1)
}

/** Whether only the ways out of a page answer to taps. */
export const isWaiting = (entry: PageEntry) => masks.some(({ owner }) => owner === entry)

/** The mask over the page on top. */
export function shownMask() {
  return masks.findLast(({ owner }) => owner === undefined || owner === topEntry())
}

/* The full-screen views of the phone */

export interface View extends Layer<unknown> {
  component: Component
  props: object
}

export const views = shallowReactive<View[]>([])

let isCovered = false
/** The app has left the front since the page was covered: the page may be hours old, whatever is closed above it. */
let hasLeftFront = false

function cover() {
  isCovered = true
  topEntry()?.hide()
}

/** Tells the page on top that the user sees it again, once nothing covers it. */
function uncover(why: ShowReason) {
  if (!isCovered || views.length || document.hidden) return
  isCovered = false
  const reason = hasLeftFront ? 'app' : why
  hasLeftFront = false
  // One that has opened behind the cover counts as shown already, and would not hear of the return.
  topEntry()?.hide()
  topEntry()?.show(reason)
}

/**
 * Opens a full-screen view of the phone. The page below it is hidden meanwhile; undefined when the user just leaves it.
 * `why` is "app" for what is another program on a phone.
 */
export async function openView<Answer>(component: Component, props: object = {}, why: ShowReason = 'view') {
  // Its code may have taken a moment, and the user tapped again.
  if (views.at(-1)?.component === component) return
  cover()
  try {
    return (await openLayer<unknown, View>(views, { component: markRaw(component), props })) as Answer | undefined
  } finally {
    uncover(why)
  }
}

/** What opens from outside must not lie below them. */
export function leaveViews() {
  for (const view of [...views]) view.close(undefined)
}

/** The page on top also hears when the app leaves the front and returns. */
export function watchFront() {
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) return uncover('app')
    hasLeftFront = true
    cover()
  })
}

/** Whether something above the page took the back key. */
export function answerBackKey() {
  const view = views.at(-1)
  if (leaveQuestion(view?.id)) return true
  if (view) view.close(undefined)
  else return shownMask()?.isHolding || closePopup()
  return true
}
