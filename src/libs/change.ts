import { getUserInfo } from '@/api/user'
import { type Id, RefusedError, isSame } from '@/common/request'
import { showToast } from '@/common/util'
import {
  ask,
  endQuestionsOf,
  getCurrentPages,
  isLocked,
  raiseLoading,
  shieldTap,
  tell,
  usePageEntry,
  whenSeen,
} from '@/host'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { exclusive } from './exclusive'
import { NO_REPLY, isOver, mayStillArrive, replyOf } from './request'
import { useSignedIn } from './signIn'
import { deepClone } from './tool'

interface Change<Values extends unknown[], Reply> {
  /** The change alone, with the values that it is handed. */
  send: (...values: Values) => Promise<Reply | null>
  /** The text of the mask. */
  title?: string | ((...values: Values) => string)
  /** Loads what the page shows: it stands otherwise at the server. */
  onRefused?: () => unknown
}

/** Without a question it sets a value: the last word counts, and may be sent again. */
type Setting<Values extends unknown[], Reply> = Change<Values, Reply> & {
  /** Brings into a state: does the record stand as these values want it? Null when that is not known. */
  isDone?: (...values: Values) => Promise<boolean | null>
  /** What `send` goes by, asked before each try with a time limit of its own; null when it is refused. */
  load?: (...values: Values) => Promise<unknown>
  traces?: never
}

type Creation<Values extends unknown[], Reply> = Change<Values, Reply> & {
  /** Makes something new: the ids of all that these values could have made, before and after. Null when not known. */
  traces: (...values: Values) => Promise<Id[] | null>
  /**
   * Of what a form makes that can be filled in anew, also after a restart of the app: by this name the phone remembers a
   * try whose reply is missing. It tells apart all that `traces` tells apart, and nothing personal.
   */
  name?: (...values: Values) => string
  /**
   * Money, or what many people hear of: nothing takes it back. So nothing goes out in the place of a try that may still
   * arrive, for a minute at most.
   */
  isCostly?: true
  isDone?: never
  load?: never
}

/** What was sent without a reply. */
interface Attempt<Values> {
  sent: Values
  before: Id[]
  /** When it was sent, 0 once nothing more can come of it. */
  at: number
  /** Resolves when its request has ended. None where another page sent it, maybe before the app started anew. */
  request?: Promise<unknown>
}

declare module '@/platform/storage' {
  interface Stored {
    [attempt: `try-${string}`]: Pick<Attempt<unknown>, 'at' | 'before'>
  }
}

/** Null: the user has been told why, or is gone. Undefined: the same change was still under way. */
type Sender<Values extends unknown[], Answer> = ReturnType<typeof exclusive<Values, Answer | null>>

/** How long a save holds its page. After that its reply counts as lost. */
const LIMIT = 10_000

const UNDECIDED = '您上次提交的内容正在确认，请稍后再试'
const STANDS_AS_SENT = '您上次的内容已提交成功，之后的修改未提交，请核对'
const IS_MEANT_TOO = '上次的内容已提交成功，现在的内容是否也要提交？'

/**
 * Sends what changes something on the server, once for many taps, and never twice because a reply got lost. Answers
 * what `send` does; where the reply got lost true, or the id of what is new. Who is not signed in does that first.
 */
export function useChange<Values extends unknown[], Reply>(change: Creation<Values, Reply>): Sender<Values, Reply | Id>
export function useChange<Values extends unknown[], Reply>(change: Setting<Values, Reply>): Sender<Values, Reply | true>
export function useChange<Values extends unknown[], Reply>({
  send,
  isDone,
  load,
  traces,
  name,
  isCostly,
  title,
  onRefused,
}: (Setting<Values, Reply> & { name?: never; isCostly?: never }) | Creation<Values, Reply>) {
  const entry = usePageEntry()
  const signedIn = useSignedIn()
  let unsure: Attempt<Values> | undefined

  const keyOf = (values: Values) => name && (`try-${name(...values)}` as const)

  /* A named try is remembered until a reply has settled it: the app may end before. */

  function begin(sent: Values, before: Id[]): Attempt<Values> {
    const at = Date.now()
    const key = keyOf(sent)
    if (key) setStorage(key, { at, before })
    return { sent, before, at }
  }

  /** It may be sent anew straight away, if it has not worked. */
  function end(attempt: Attempt<Values>) {
    const key = keyOf(attempt.sent)
    if (key && getStorage(key)?.at === attempt.at) setStorage(key, { at: 0, before: attempt.before })
    attempt.at = 0
  }

  function drop({ sent }: Attempt<Values>) {
    const key = keyOf(sent)
    if (key) removeStorage(key)
  }

  function findOlder(values: Values): Attempt<Values> | undefined {
    const key = keyOf(values)
    const older = key && getStorage(key)
    return older && { sent: values, ...older }
  }

  async function mask<Result>(values: Values, work: () => Promise<Result>, isHolding = false) {
    const endLoading = raiseLoading(typeof title === 'function' ? title(...values) : title, { owner: entry, isHolding })
    try {
      return await work()
    } finally {
      endLoading()
    }
  }

  /** The cover of a locked page says what is the matter. */
  function tellLoss(text = NO_REPLY) {
    if (!isLocked(entry)) void showToast(text)
    return null
  }

  function refuse() {
    if (!isLocked(entry)) onRefused?.()
    return null
  }

  /** Whether it took effect; null when nobody knows. */
  async function settle(values: Values, before: Id[]) {
    const answer = traces ? findNew(await traces(...values), before) : isDone ? await isDone(...values) : false
    // Whose session has ended is answered like a visitor, who seems to have left everything.
    return isLocked(entry) ? null : answer
  }

  /** A slow request can take effect after the question, and after the next one: both wait for its end. */
  async function settleEarlier(values: Values, { sent, request, before }: Attempt<Values>) {
    return !request || (await endsInTime(request)) ? settle(traces ? sent : values, before) : null
  }

  /** Another page has sent it, maybe with other content. A no leads back to the form, whatever had asked to send it. */
  async function isMeantToo() {
    const isMeant = await ask(IS_MEANT_TOO, { yes: '提交', owner: entry, isBinding: true })
    if (!isMeant) endQuestionsOf(entry)
    return isMeant
  }

  /** He may have changed the form since it was sent. */
  async function tellChanges(values: Values, sent: Values) {
    if (!traces || JSON.stringify(sent) === JSON.stringify(values)) return
    await tell(STANDS_AS_SENT, { yes: '我知道了', owner: entry })
  }

  async function settleLoss(attempt: Attempt<Values>) {
    const answer = await mask(attempt.sent, () => replyOf(settle(attempt.sent, attempt.before)))
    if (answer) {
      drop(attempt)
      return answer
    }
    // It may still take effect: the next try asks again.
    unsure = attempt
    return tellLoss()
  }

  async function change(values: Values): Promise<Reply | Id | true | null> {
    const earlier = unsure ?? findOlder(values)
    if (earlier) {
      const answer = await mask(values, () => replyOf(settleEarlier(values, earlier)))
      if (answer === null) return tellLoss()
      if (answer === false && traces && mayStillArrive(earlier.at)) return tellLoss(UNDECIDED)
      // One row of a list says nothing of the others: a state is asked for each time from now on.
      if (!isDone) unsure = undefined
      const hasWorked = answer !== false
      // Until he sends it he is asked each time.
      if (hasWorked && !earlier.request && !(await isMeantToo())) return null
      drop(earlier)
      if (hasWorked && earlier.request) {
        await tellChanges(values, earlier.sent)
        return answer
      }
    }

    let before: Id[] | null = []
    try {
      if (traces) before = await mask(values, () => inTime(traces(...values)))
      if (load && (await mask(values, () => inTime(load(...values)))) === null) return refuse()
    } catch {
      return tellLoss()
    }
    // Meanwhile another user may have signed in.
    if (!before || isLocked(entry)) return null

    const attempt = begin(values, before)
    const request = send(...values)
    attempt.request = isOver(request).then((isSettled) => (isSettled || !isCostly) && end(attempt))
    let reply: Reply | null = null
    try {
      reply = await mask(values, () => inTime(request), true)
    } catch (error) {
      if (!(error instanceof RefusedError)) return settleLoss(attempt)
    }
    drop(attempt)
    if (reply !== null) return reply
    // It may stand so already: somebody else was faster, or an earlier try of this user.
    if (isDone && (await mask(values, () => replyOf(settle(values, []))))) return true
    return refuse()
  }

  return exclusive(async (...values: Values) => {
    // The user may change his form before the reply comes, or before he tries again.
    const answer = (await signedIn()) ? await change(deepClone(values)) : null
    // What follows is for him to see: he may read a message, or have to sign in again.
    const isClosed = !getCurrentPages().includes(entry)
    return isClosed || (await whenSeen(entry)) ? answer : null
  })
}

/** A count as traces; a boolean for what there can be but one of. */
export const upTo = (count: number | boolean) => Array.from({ length: Number(count) }, (_, index) => index + 1)

interface Toggle<Subject extends unknown[]> {
  /** How it stands at the server; null when that is not known. */
  read: (...subject: Subject) => Promise<boolean | null>
  /** Turns it into the other state. */
  toggle: (...subject: Subject) => Promise<unknown>
  title?: string
  onRefused?: () => unknown
}

/** Says what is wanted where the server only knows how to toggle: reads first, and sends only what differs. */
export function useToggle<Subject extends unknown[] = []>({ read, toggle, ...rest }: Toggle<Subject>) {
  /** A public record answers whose session has ended like a visitor, who seems to have left everything. */
  async function readOwn(...subject: Subject) {
    const [state, user] = await Promise.all([read(...subject), getUserInfo()])
    return user && state
  }

  return useChange({
    ...rest,
    async send(wanted: boolean, ...subject: Subject) {
      const state = await readOwn(...subject)
      if (state === null) return null
      const isSet = state === wanted || ((await toggle(...subject)) && true)
      // The second of two quick taps would turn it back.
      shieldTap()
      return isSet
    },
    async isDone(wanted: boolean, ...subject: Subject) {
      const state = await readOwn(...subject)
      return state === null ? null : state === wanted
    },
  })
}

const findNew = (now: Id[] | null, before: Id[]) =>
  now && (now.find((id) => !before.some((old) => isSame(old, id))) ?? false)

/** Rejects without a reply within the time for which a save holds its page. */
export function inTime<Reply>(request: Promise<Reply>) {
  let timer: ReturnType<typeof setTimeout>
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(`no reply within ${LIMIT} ms`)), LIMIT)
  })
  return Promise.race([request, limit]).finally(() => clearTimeout(timer))
}

const endsInTime = (request: Promise<unknown>) =>
  inTime(request).then(
    () => true,
    () => false,
  )
