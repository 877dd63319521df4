import {
  type AnswerOf,
  type CarriedOf,
  type KeysOf,
  type Opening,
  type QueryOf,
  type Route,
  addressOf,
  decodeText,
  readKeys,
} from '@/common/pages'
import {
  type PageEntry,
  type QuestionOptions,
  ask,
  backFrom,
  endWithReload,
  getCurrentPages,
  isLocked,
  openFrom,
  raiseLoading,
  replaceFrom,
  toast,
  usePageEntry,
  whenSeen,
} from '@/host'
import { type Work, replyOrNotice } from './request'

interface Leaving<Answer> {
  /** Shown first, for its usual time. */
  say?: string
  /** For who opened the page. */
  answer?: Answer
  /** How many pages to leave. */
  count?: number
  /** Where a page leads that stands alone on the stack: the home page unless it says otherwise. */
  instead?: Route
}

interface Settings<Of extends Route> {
  /** The keys that a scanned code carries in its `scene`, in their order. */
  scene?: (keyof KeysOf<Of> & string)[]
}

/**
 * The page that holds the component being set up. It moves the user only while he is on it: what a page does late,
 * after he has gone on or back, opens and closes nothing. `usePage<'/pages/area/page'>()` also knows its own keys.
 */
export function usePage<Of extends Route = never>({ scene }: Settings<Of> = {}) {
  const entry = usePageEntry()

  async function mask<Reply>(work: Work<Reply>, title: string | undefined, isHolding: boolean) {
    const endLoading = raiseLoading(title, { owner: entry, isHolding })
    const reply = await replyOrNotice(work)
    endLoading()
    return reply
  }

  /** For what ends the work of this page: until the user has read it nothing takes his taps, and nothing goes out twice. */
  async function say(text: string, duration?: number) {
    const endLoading = raiseLoading('', { owner: entry })
    await toast(text, duration)
    endLoading()
  }

  return {
    say,
    whenSeen: () => whenSeen(entry),

    get query() {
      return readKeys(entry.query, scene) as QueryOf<Of>
    },
    /** None where an address opened the page. */
    carried: entry.carried as CarriedOf<Of> | undefined,

    get isTop() {
      return entry.isTop
    },

    /** It waits behind a cover for a user whose session has ended. */
    get isLocked() {
      return isLocked(entry)
    },

    /** Resolves when the user is back, with the answer of the page. */
    open: <To extends Route>(route: To, ...[keys, carried]: Opening<To>) =>
      openFrom(entry, addressOf(route, keys), carried) as Promise<AnswerOf<To> | undefined>,

    /** An address that the server names. One that leads nowhere does nothing. */
    openLink: (address: string, keys?: object) => openFrom(entry, addressOf(address, keys)),

    /** Opens a page in the place of this one. Answers whether it did. */
    replace: <To extends Route>(route: To, ...[keys, carried]: Opening<To>) =>
      replaceFrom(entry, addressOf(route, keys), carried),

    /** Closes `count` pages, this one first, and opens one in their place. */
    replaceSeveral: <To extends Route>(count: number, route: To, ...[keys, carried]: Opening<To>) =>
      replaceFrom(entry, addressOf(route, keys), carried, count),

    /** Goes back, and answers whether it did. */
    async leave({ say: parting, answer, count, instead }: Leaving<AnswerOf<Of>> = {}) {
      // Who leaves by the back key meanwhile leaves it, too.
      entry.answer = answer
      // Covered by what a message opened: he reads it when he is back, and finds no page that seems to wait for him.
      if (parting) await whenSeen(entry).then(() => say(parting))
      return backFrom(entry, count, instead)
    },

    /** For a page that is opened for its answer alone: after a reload of the app nobody would wait for that. */
    endWithReload: () => endWithReload(entry),

    /** Runs a request under a mask over this page. Never rejects; who waited for it is told when no reply came. */
    wait: <Reply>(work: Work<Reply>, title?: string) => mask(work, title, false),

    /** The same for an order or a payment: not even the back key leaves the page meanwhile. */
    hold: <Reply>(work: Work<Reply>, title?: string) => mask(work, title, true),

    /** Goes back to the page of that record, wherever it lies below, or opens it in the place of this one. */
    returnTo<To extends Route>(route: To, ...[keys, carried]: Opening<To>) {
      const pages = getCurrentPages()
      const depth = pages.findLastIndex((other) => other !== entry && shows(other, route, keys))
      if (depth < 0) return replaceFrom(entry, addressOf(route, keys), carried)
      return backFrom(entry, pages.length - 1 - depth)
    },

    /** Asks over this page. A user who has gone on meanwhile is asked when he is back. */
    ask: (text: string, question: QuestionOptions = {}) => ask(text, { ...question, owner: entry }),
  }
}

/** Whether a page shows that record, also where a scanned code opened it. */
function shows({ route, query }: PageEntry, path: string, keys: object = {}) {
  const own = readKeys(query)
  const coded = decodeText(query.scene).split(/[,_]/)
  return (
    `/${route}` === path &&
    Object.entries(keys).every(([name, value]) => own[name] === String(value) || coded.includes(String(value)))
  )
}

export type PageHandle = ReturnType<typeof usePage<never>>

/** Whether a page of this route lies anywhere on the stack. */
export const isOpen = (route: Route) => getCurrentPages().some((entry) => `/${entry.route}` === route)
