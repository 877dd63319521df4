import { onScopeDispose } from 'vue'
import type { PayCodes, PayOrderParams, PayWay } from '@/common/pay'
import { log } from '@/common/log'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { isDesktop } from '@/platform/system'
import { useUserStore } from '@/store/modules/user'
import { type OrderNote, dropNote, keepNote, newNote, notesOf } from './orderNotes'
import { type StatusReply, type Verdict, pollVerdict, verdictFrom } from './orderPoll'
import { type PageHandle, usePage } from './page'
import { isPaidByPhone, usePayProvider } from './payProvider'
import { NO_REPLY, isOver, mayStillArrive, outcomeOf, replyOf } from './request'
import { useKnownUser } from './signIn'

/** One kind of order, described beside the screens that sell it. */
export type OrderKind = {
  /** By this name it is remembered. */
  name: string
  /** The numbers by which its operations know the ways to pay. */
  codes: PayCodes
  /** Money that is put aside: another amount is another purchase. */
  isTopUp?: true
  /** How an answer of `getStatus` reads, where 3 is not "paid" or 0 not "failed". */
  read?: (reply: StatusReply) => Verdict
  /** Who has paid by the provider's word is done, though the server may learn of it later. */
  trustsProvider?: true
  /** Tells the server that an order will not be paid. */
  withdraw?: (order: { orderSn: string }) => Promise<unknown>
  /** Where an earlier purchase leads that turns out to be settled. */
  lead?: (page: PageHandle, subject: Id) => unknown
} & (Numbered | Traced)

/** The server can be asked for an order by its number. */
interface Numbered {
  getStatus: (query: { orderNo: string }) => Promise<StatusReply | null>
  traces?: undefined
  isUnique?: undefined
  ownedText?: undefined
}

/** The user's records tell what came of an order, also where the reply to it got lost. */
interface Traced {
  getStatus?: Numbered['getStatus']
  /**
   * What the user has of this kind: ids, an end date, `upTo` a count; null when that is not known. It is read before the
   * order: one more than then tells that it took effect.
   */
  traces: (purchase: Purchase) => Promise<Id[] | null>
  /** It can be had once: who has it is told so and led there, and pays nothing. */
  isUnique?: true
  ownedText?: string
}

interface Purchase {
  /** The record that is paid for; "" where only the user counts. */
  subject: Id
  /** Whom or what it concerns beside that, by ids. */
  about?: Id[]
}

interface Step<Order> extends Purchase {
  way: PayWay
  /** The phone takes no part, whatever the way: the money is held, or paid at the place. */
  isSettledByServer?: boolean
  /** Sent twice it takes no more money, and is granted once: after a lost reply it goes out anew without a wait. */
  isRepeatable?: boolean
  /** Sends the order, with the number of the way. Null ends the checkout: the user has been told why. */
  createOrder: (payType: number) => Promise<Order | null>
  /** What was filled in: with something else by now, an earlier payment is not this one. */
  form?: object
  /** "" to say nothing when the user cancels. */
  cancelText?: string
}

interface CheckoutEnd<Order> {
  /**
   * - paid: also when the server settled the order itself
   * - refused: there is no order
   * - cancelled, failed: it is not paid, and the user has been told
   * - open: nobody knows. He has been told, and nothing that he may have paid for is given back
   * - over: nothing is left to do, the user is on another page
   */
  outcome: 'paid' | 'refused' | 'cancelled' | 'failed' | 'open' | 'over'
  order?: Order
}

interface Ending<Order> extends CheckoutEnd<Order> {
  /** For when the user sees the page. Who closes the app before, or loses his session, is told the next time. */
  conclude?: () => void
}

const FAILED = '支付失败'
const UNDECIDED = '您之前的支付正在确认，请稍后再试'
const UNDONE = '您之前的订单正在确认，请稍后再试'
const ARRIVED = '您之前的支付已到账，无需重复支付'
const DONE = '您之前的订单已提交成功，无需重复提交'
const HAS_PAID = '您之前的订单是否已支付？'
const OWNED = '您已办理成功，无需重复支付'

/** What only this run of the app knows of an order that is not decided. */
const begun = new Map<number, { form: string; way: PayWay; order?: object }>()
let lastId = 0

/** Creates orders of one kind, has them paid, and waits until the server confirms them. Nobody pays twice. */
export function useCheckout(kind: OrderKind) {
  const id = ++lastId
  const user = useUserStore()
  const page = usePage()
  const knownUser = useKnownUser()
  const askProvider = usePayProvider()
  const gone = new AbortController()
  onScopeDispose(() => gone.abort())

  /** What follows a payment is for the user to see: he may read a message, or have to sign in again. */
  async function checkout<Order extends object>(step: Step<Order>): Promise<CheckoutEnd<Order>> {
    const { conclude, ...end } = await settle(step)
    const isSeen = end.outcome !== 'paid' || gone.signal.aborted || (await page.whenSeen())
    if (!isSeen) return { outcome: 'over' }
    conclude?.()
    return end
  }

  async function settle<Order extends object>(step: Step<Order>): Promise<Ending<Order>> {
    // Orders are remembered for their user: one that nobody is named for would not be found again, and paid twice.
    if (!(await knownUser())) return { outcome: 'refused' }
    for (const note of notesOf(keyOf(step))) {
      const earlier = await settleEarlier(step, note)
      if (earlier) return earlier
    }
    const traces = await page.hold(() => tracesOf(step))
    if (!traces || page.isLocked) return { outcome: 'refused' }
    if (kind.isUnique && traces.length) return leadOn(step, kind.ownedText ?? OWNED)
    return placeOrder(step, traces)
  }

  async function placeOrder<Order extends object>(step: Step<Order>, traces: string[]): Promise<Ending<Order>> {
    const { about = [], way } = step
    const choice = kind.isTopUp ? JSON.stringify(step.form) : undefined
    const isByPhone = isPaidByPhone(way) && !step.isSettledByServer
    const isCharged = !isByPhone && !step.isRepeatable
    const sent = newNote({ ...keyOf(step), about, choice, traces, isCharged, state: 'sent' })
    const request = step.createOrder(kind.codes[way]!)
    const reply = await page.hold(replyOf(request.then((order) => ({ order }))))
    const order = reply?.order
    begun.set(sent.at, { form: formOf(step), way, order: order ?? undefined })
    if (!reply && !isByPhone) {
      return settleLost((await isOver(request)) ? keepNote({ ...sent, isCharged: false }) : sent)
    }
    if (!order) {
      forget(sent)
      // Whatever the server keeps of it: nobody pays by phone under a number that he has not heard.
      return { outcome: reply ? 'refused' : tell('refused', NO_REPLY, sent, 'failed') }
    }
    if (!isByPhone) return succeed(sent, order)
    const { orderSn } = order as Partial<PayOrderParams>
    if (orderSn) return pay(step, keepNote({ ...sent, state: 'silent', orderSn }), order)
    // Without a number to pay under, only what the user has by now tells that nothing was due.
    return end(await page.hold(() => verdictOf(sent)), sent, order)
  }

  /** The server may have taken the money, also later than now: the note stays, and outlives the app. */
  async function settleLost<Order extends object>(note: OrderNote): Promise<Ending<Order>> {
    const verdict = await page.hold(() => verdictOf(note))
    return verdict === 'paid' ? succeed(note) : { outcome: tell('open', NO_REPLY, note, verdict) }
  }

  async function pay<Order extends object>(step: Step<Order>, note: OrderNote, order: Order): Promise<Ending<Order>> {
    if (gone.signal.aborted) {
      await withdraw(note)
      return { outcome: 'over', order }
    }
    return (await page.hold(() => payOrder(step, note, order), '支付中')) ?? { outcome: 'open', order }
  }

  async function payOrder<Order extends object>(
    step: Step<Order>,
    note: OrderNote,
    order: Order,
  ): Promise<Ending<Order>> {
    let isReported: boolean
    try {
      isReported = await askProvider(order as Order & PayOrderParams, step.way)
    } catch (error) {
      log.info('payment not made', error)
      return giveUp(step, note, order)
    }
    const known = isReported ? keepNote({ ...note, state: 'reported' }) : note
    const verdict = await poll(known)
    const isTrusted = isReported && kind.trustsProvider && verdict !== 'paid' && verdict !== 'failed'
    if (!isTrusted || gone.signal.aborted) return end(verdict, known, order)
    return { outcome: 'paid', order, conclude: () => keepNote({ ...known, state: 'told' }) }
  }

  /** Some providers report a paid order as cancelled; at a desk the user may have paid with his phone. So the server is asked. */
  async function giveUp<Order extends object>(
    { cancelText = '已取消支付' }: Step<Order>,
    note: OrderNote,
    order: Order,
  ): Promise<Ending<Order>> {
    const verdict = await (isDesktop() ? poll(note) : verdictOf(note))
    if (verdict === 'paid') return succeed(note, order)
    if (verdict === 'open') await withdraw(note)
    else keepNote({ ...note, state: 'cancelled' })
    // Without an answer nobody knows whether the provider is right.
    return { outcome: tell(verdict ? 'cancelled' : 'open', isDesktop() ? FAILED : cancelText, note, verdict), order }
  }

  function end<Order extends object>(verdict: Verdict | null, note: OrderNote, order: Order): Ending<Order> {
    if (verdict === 'paid') return succeed(note, order)
    if (verdict === 'failed') forget(note)
    return { outcome: tell(verdict === 'failed' ? 'failed' : 'open', FAILED, note, verdict), order }
  }

  const succeed = <Order extends object>(note: OrderNote, order?: Order): Ending<Order> => ({
    outcome: 'paid',
    order,
    conclude: () => forgetPaid(note),
  })

  /** Where only traces tell, the new one would pass for the effect of every order that is still noted. */
  function forgetPaid(note: OrderNote) {
    for (const one of kind.getStatus ? [note] : notesOf(note)) forget(one)
  }

  /** The note stays: the payment may have been faster. */
  async function withdraw(note: OrderNote) {
    keepNote({ ...note, state: 'cancelled' })
    const { orderSn } = note
    if (orderSn && kind.withdraw) await replyOf(() => kind.withdraw!({ orderSn }))
  }

  /** Looks after an order that was not decided. Nothing when the way is free for another one. */
  async function settleEarlier<Order extends object>(
    step: Step<Order>,
    note: OrderNote,
  ): Promise<Ending<Order> | undefined> {
    const memory = begun.get(note.at)
    const isSame = !step.form || memory?.form === formOf(step)
    // The phone dropped the app behind the payment app, or the server is still at it: it may be paid any moment.
    const isCutOff = (note.state === 'silent' && !memory) || isOnItsWay(note)
    const verdict = await page.hold(() => (isCutOff ? poll(note) : verdictOf(note)), note.orderSn && '支付中')
    if (verdict === null) return { outcome: tell('open', NO_REPLY, note, verdict) }
    if (verdict === 'paid') {
      // What can be had once may have been used or given back since.
      const owned = kind.isUnique && (await page.hold(() => tracesOf(note)))
      if (owned === null) return { outcome: 'refused' }
      forgetPaid(note)
      if (note.state === 'told' || owned?.length === 0) return undefined
      return isSame ? { outcome: 'paid', order: memory?.order as Order } : leadOn(step, note.orderSn ? ARRIVED : DONE)
    }
    if (verdict === 'failed') return void forget(note)
    if (kind.isTopUp && note.choice !== JSON.stringify(step.form)) return undefined
    if (note.state === 'silent') {
      if (isSame && memory?.order && memory.way === step.way) return pay(step, note, memory.order as Order)
      // "Paid" may be a slip of the finger: he is asked again the next time.
      if (await page.ask(HAS_PAID, { yes: '未支付', no: '已支付' })) return void (await withdraw(note))
    }
    if (note.state === 'cancelled') return void (await withdraw(note))
    return { outcome: tell('open', note.orderSn ? UNDECIDED : UNDONE, note, verdict) }
  }

  async function leadOn(step: Purchase, text: string): Promise<{ outcome: 'over' }> {
    await page.ask(text, { no: '' })
    void kind.lead?.(page, step.subject)
    return { outcome: 'over' }
  }

  /** How an order stands; null without an answer. */
  async function verdictOf(note: OrderNote): Promise<Verdict | null> {
    const { orderSn } = note
    if (orderSn && kind.getStatus) {
      const { reply, failure } = await outcomeOf(() => kind.getStatus!({ orderNo: orderSn }))
      if (failure === 'lost') return null
      // One that the server will not speak of must not keep anybody from buying for good.
      return failure ? 'open' : (kind.read ?? verdictFrom)(reply)
    }
    const traces = await replyOf(() => tracesOf(note))
    if (!traces) return null
    if (traces.some((trace) => !note.traces.includes(trace))) return 'paid'
    // An order that exists may still be paid; one that never arrived is over.
    return orderSn || isOnItsWay(note) ? 'open' : 'failed'
  }

  /** No reply has settled it, and a slow server may still take the money. */
  const isOnItsWay = ({ at, state, isCharged }: OrderNote) =>
    state === 'sent' && Boolean(isCharged) && mayStillArrive(at)

  const poll = (note: OrderNote) => pollVerdict(() => verdictOf(note), gone.signal)

  async function tracesOf(purchase: Purchase) {
    const traces = kind.traces ? await kind.traces(purchase) : []
    return traces && traces.map(String)
  }

  function tell(
    outcome: 'refused' | 'cancelled' | 'failed' | 'open',
    text: string,
    { state }: OrderNote,
    verdict: Verdict | null,
  ) {
    if (gone.signal.aborted) return 'over'
    log.info(`${kind.name}: ${outcome}`, { state, verdict })
    if (text) void showToast(text)
    return outcome
  }

  function forget(note: OrderNote) {
    begun.delete(note.at)
    dropNote(note)
  }

  const keyOf = ({ subject }: Purchase) => ({ userId: user.userinfo.userId, kind: kind.name, subject })
  /** A form that is opened again is another one, whatever it holds. */
  const formOf = ({ form }: { form?: object }) => `${id} ${JSON.stringify(form)}`

  const notesAbout = ({ about = [], ...purchase }: Purchase) =>
    notesOf(keyOf(purchase)).filter((note) => String(note.about) === String(about))

  return {
    checkout,

    /** It may be paid, and nobody knows: nothing of it is given back. */
    mayBePaid: (purchase: Purchase) => notesAbout(purchase).some(({ state }) => state !== 'cancelled'),

    /** Asks for it once more, without a word. */
    async isPaidByNow(purchase: Purchase) {
      for (const note of notesAbout(purchase)) {
        if ((await verdictOf(note)) !== 'paid') continue
        forgetPaid(note)
        return true
      }
      return false
    },

    /** For an order that has been given back: nobody can pay it any more. */
    drop: (purchase: Purchase) => notesAbout(purchase).forEach(forget),
  }
}
