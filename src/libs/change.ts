import { RefusedError } from '@/common/request'
import { showToast } from '@/common/util'
import { raiseLoading, usePageEntry } from '@/host'
import { exclusive } from './exclusive'
import { NO_REPLY, replyOf } from './request'
import { useSignedIn } from './signIn'
import { deepClone } from './tool'

interface Change<Values extends unknown[], Reply> {
  send: (...values: Values) => Promise<Reply | null>
  /** Asked after a lost reply: whether it took effect; null when that is not known. Only what may happen twice needs none. */
  isDone?: (...values: Values) => Promise<boolean | null>
  /** The text of the mask. */
  title?: string
}

/** How long a save holds its page. After that its reply counts as lost. */
const LIMIT = 10_000

/**
 * Sends what changes something on the server, once for many taps, and never twice because a reply got lost. The
 * function answers what `send` does, true when it had taken effect without a word, or null: the user has been told why.
 * Who is not signed in, or no longer, does that first, and the change goes on.
 */
export function useChange<Values extends unknown[], Reply>({ send, isDone, title }: Change<Values, Reply>) {
  const entry = usePageEntry()
  const signedIn = useSignedIn()
  /** What was sent last, while nobody knows whether it took effect: `request` may still be on its way. */
  let unsure: { sent: Values; request: Promise<unknown> } | undefined

  async function mask<Result>(work: () => Promise<Result>, isHolding: boolean) {
    const endLoading = raiseLoading(title, { owner: entry, isHolding })
    try {
      return await work()
    } finally {
      endLoading()
    }
  }

  const settle = async (values: Values) => (isDone ? mask(() => replyOf(() => isDone(...values)), false) : false)

  /** A slow request can take effect after the question, so that has to wait for its end. */
  async function settleEarlier({ sent, request }: NonNullable<typeof unsure>) {
    if (isDone && !(await mask(() => endsInTime(request), false))) return null
    return settle(sent)
  }

  async function change(values: Values): Promise<Reply | true | null> {
    // The user may change his form before he tries again.
    const sentNow = deepClone(values)
    if (unsure) {
      const { sent } = unsure
      const answer = await settleEarlier(unsure)
      if (answer === null) return tellLoss()
      unsure = undefined
      if (answer && JSON.stringify(sent) === JSON.stringify(values)) return true
    }
    const request = send(...values)
    try {
      return await mask(() => inTime(request), true)
    } catch (error) {
      if (error instanceof RefusedError) return null
      if (await settle(values)) return true
      // It may still take effect: the next try asks again.
      unsure = { sent: sentNow, request }
      return tellLoss()
    }
  }

  return exclusive(async (...values: Values) => {
    return (await signedIn()) ? change(values) : null
  })
}

interface Toggle<Subject extends unknown[]> {
  /** How it stands at the server; null when that is not known. */
  read: (...subject: Subject) => Promise<boolean | null>
  /** Turns it into the other state. */
  toggle: (...subject: Subject) => Promise<unknown>
  title?: string
}

/** Says what is wanted where the server only knows how to toggle: reads first, and sends only what differs. */
export function useToggle<Subject extends unknown[] = []>({ read, toggle, title }: Toggle<Subject>) {
  return useChange({
    title,
    async send(wanted: boolean, ...subject: Subject) {
      const state = await read(...subject)
      if (state === null) return null
      return state === wanted || ((await toggle(...subject)) && true)
    },
    async isDone(wanted: boolean, ...subject: Subject) {
      const state = await read(...subject)
      return state === null ? null : state === wanted
    },
  })
}

function tellLoss() {
  void showToast(NO_REPLY)
  return null
}

function inTime<Reply>(request: Promise<Reply>) {
  let timer: ReturnType<typeof setTimeout>
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(`no reply within ${LIMIT} ms`)), LIMIT)
  })
  return Promise.race([request, limit]).finally(() => clearTimeout(timer))
}

const endsInTime = (request: Promise<unknown>) =>
  inTime(request.catch(() => {})).then(
    () => true,
    () => false,
  )
