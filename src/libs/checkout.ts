import { onScopeDispose } from 'vue'
import type { PayCodes, PayOrderParams, PayWay } from '@/common/pay'
import { log } from '@/common/log'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { isDesktop } from '@/platform/system'
import { useUserStore } from '@/store/modules/user'
import { type OrderNote, dropNote, findNote, keepNote } from './orderNotes'
import { type OrderPollResult, type StatusReply, resultOf, useOrderPoll } from './orderPoll'
import { type PageHandle, usePage } from './page'
import { isPaidByPhone, usePayProvider } from './payProvider'
import { NO_REPLY, replyOf } from './request'
import { useSignedIn } from './signIn'

/** One kind of order, described beside the screens that sell it. Most need two or three of its functions. */
export interface OrderKind {
  /** By this name it is remembered. */
  name: string
  /** The numbers by which its operations know the ways to pay. */
  codes: PayCodes
  /** Without it the provider's word decides. */
  getStatus?: (query: { orderNo: string }) => Promise<StatusReply>
  /** How an answer of `getStatus` reads, where 3 is not "paid" or 0 not "failed". */
  read?: (reply: StatusReply) => OrderPollResult | undefined
  /** Who has paid by the provider's word is done, though the server may learn of it later. */
  trustsProvider?: boolean
  /**
   * How the user stands: a count of entries, a balance, an end date; null when it is not known. Read before the order,
   * and again when its reply got lost: what has changed tells that the order took effect.
   */
  getStanding?: (purchase: Purchase) => Promise<unknown>
  /** Tells the server that an order will not be paid. */
  withdraw?: (order: { orderSn: string }) => Promise<unknown>
  /** Where an earlier purchase leads that turns out to be settled. */
  lead?: (page: PageHandle, subject: Id) => unknown
}

interface Purchase {
  /** The record that is paid for; "" where only the user counts. */
  subject: Id
  /** Whom the order concerns beside the user, by their ids. */
  people?: Id[]
}

interface Step<Order> extends Purchase {
  way: PayWay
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
   * - cancelled, failed: the user has been told; a failed order may still be paid
   * - over: nothing is left to do, the user is on another page
   */
  outcome: 'paid' | 'refused' | 'cancelled' | 'failed' | 'over'
  order?: Order
  /** The answer of `getStatus` that decided. */
  status?: StatusReply
  /** Of a failed payment: whether the provider took the money, and only the server has not learnt of it. */
  isReported?: boolean
}

const FAILED = '支付失败'
const ARRIVED = '您之前的支付已到账，无需重复支付'
const DONE = '您之前的订单已成功，无需重复提交'

/** What only this run of the app knows of an order that is not decided. */
const begun = new Map<string, { form: string; order?: object }>()
let lastId = 0

/** Creates orders of one kind, has them paid, and waits until the server confirms them. Nobody pays twice. */
export function useCheckout(kind: OrderKind) {
  const id = ++lastId
  const user = useUserStore()
  const page = usePage()
  const signedIn = useSignedIn()
  const queryOrder = useOrderPoll()
  const askProvider = usePayProvider()
  const read = kind.read ?? resultOf
  let isGone = false
  onScopeDispose(() => (isGone = true))

  async function checkout<Order extends object>(step: Step<Order>): Promise<CheckoutEnd<Order>> {
    if (!(await signedIn()) || !(await isUserKnown())) return { outcome: 'refused' }
    const note = findNote(keyOf(step))
    const earlier = note && (await settleEarlier(step, note))
    if (earlier) return earlier
    const standing = await page.hold(() => standingOf(step))
    const order = standing !== null && (await placeOrder(step, standing))
    if (!order) return { outcome: 'refused' }
    if (!isPaidByPhone(step.way)) return { outcome: 'paid', order }
    if (isPayable(order)) return pay(step, order, standing)
    // Without a number to pay under, only how the user stands tells that nothing was due.
    return { outcome: (await hasTakenEffect(step, standing)) ? 'paid' : tell('failed', FAILED), order }
  }

  /** Orders are remembered for their user: one that nobody is named for would not be found again, and paid twice. */
  async function isUserKnown() {
    const isKnown = Boolean(user.userinfo.userId ?? (await page.hold(() => user._getuserinfo())))
    if (!isKnown) void showToast(NO_REPLY)
    return isKnown
  }

  /** Without a reply nobody knows whether there is an order: the note outlives the app. */
  async function placeOrder<Order extends object>(step: Step<Order>, standing: string) {
    let isAnswered = false
    remember(step, { state: 'sent', standing })
    const order = await page.hold(async () => {
      const reply = await step.createOrder(kind.codes[step.way]!)
      isAnswered = true
      return reply
    })
    if (isAnswered || !kind.getStanding) forget(step)
    return order
  }

  async function pay<Order extends object>(
    step: Step<Order>,
    order: Order,
    standing: string,
  ): Promise<CheckoutEnd<Order>> {
    if (isGone) {
      await withdraw(step, (order as Order & PayOrderParams).orderSn)
      return { outcome: 'over', order }
    }
    const end = await page.hold(() => payOrder(step, order as Order & PayOrderParams, standing), '支付中')
    return end ?? { outcome: 'failed', order }
  }

  async function payOrder<Order extends object>(
    step: Step<Order>,
    order: Order & PayOrderParams,
    standing: string,
  ): Promise<CheckoutEnd<Order>> {
    const { orderSn } = order
    const askStatus = kind.getStatus && (() => kind.getStatus!({ orderNo: orderSn }))
    remember(step, { state: 'open', orderSn, standing }, order)
    let isReported: boolean
    try {
      isReported = await askProvider(order, step.way)
    } catch (error) {
      log.info('payment not made', error)
      return giveUp(step, order, standing, askStatus)
    }
    if (!askStatus) {
      // After mere silence the same order is offered again.
      if (!isReported && !(await hasTakenEffect(step, standing))) return { outcome: tell('failed', FAILED), order }
      forget(step)
      return { outcome: 'paid', order }
    }
    if (isReported) remember(step, { state: 'reported', orderSn, standing }, order)
    const { result, reply } = await queryOrder(askStatus, read)
    const isPaid = result === 'success' || (result === 'exception' && isReported && kind.trustsProvider)
    if (isPaid || result === 'error') forget(step)
    if (isPaid) return { outcome: 'paid', order, status: reply }
    return { outcome: tell('failed', FAILED), order, isReported: isReported && result !== 'error' }
  }

  /** Some providers report a paid order as cancelled; at a desk the user may have paid with his phone. So the server is asked. */
  async function giveUp<Order extends object>(
    step: Step<Order>,
    order: Order & PayOrderParams,
    standing: string,
    askStatus?: () => Promise<StatusReply>,
  ): Promise<CheckoutEnd<Order>> {
    const { orderSn } = order
    const polled = isDesktop() && askStatus ? await queryOrder(askStatus, read) : undefined
    const status = polled ? polled.reply : askStatus && (await replyOf(askStatus))
    const isPaid = askStatus ? status !== undefined && read(status) === 'success' : await hasTakenEffect(step, standing)
    if (isPaid) {
      forget(step)
      return { outcome: 'paid', order, status }
    }
    remember(step, { state: 'cancelled', orderSn, standing })
    // Not known is not open: then it is withdrawn before the next order.
    if (status !== null) await withdraw(step, orderSn)
    return { outcome: tell('cancelled', polled ? FAILED : (step.cancelText ?? '已取消支付')), order }
  }

  async function withdraw(purchase: Purchase, orderSn?: string) {
    if (!orderSn || !kind.withdraw || (await replyOf(() => kind.withdraw!({ orderSn })))) forget(purchase)
  }

  /** Looks after an order that was not decided. Nothing when the way is free for another one. */
  async function settleEarlier<Order extends object>(
    step: Step<Order>,
    note: OrderNote,
  ): Promise<CheckoutEnd<Order> | undefined> {
    const memory = begun.get(memoryKey(step))
    const isSame = !step.form || memory?.form === formOf(step)
    const { result, status } = (await page.hold(() => decide(note), '支付中')) ?? {}
    if (result === 'success') {
      forget(step)
      if (isSame) return { outcome: 'paid', order: memory?.order as Order, status }
      await page.ask(note.orderSn ? ARRIVED : DONE, { no: '' })
      void kind.lead?.(page, step.subject)
      return { outcome: 'over' }
    }
    if (!result && note.state === 'sent') return { outcome: tell('failed', NO_REPLY) }
    if (!result && note.state === 'reported') return { outcome: tell('failed', FAILED) }
    if (!result && note.state === 'open' && memory?.order && isSame)
      return pay(step, memory.order as Order, note.standing)
    if (!result) await withdraw(step, note.orderSn)
    forget(step)
    return undefined
  }

  async function decide(note: OrderNote): Promise<{ result?: OrderPollResult; status?: StatusReply }> {
    const { orderSn } = note
    if (orderSn && kind.getStatus) {
      const askStatus = () => kind.getStatus!({ orderNo: orderSn })
      // The phone dropped the app behind the payment app: the user may have paid a moment ago.
      if (note.state === 'open' && !begun.has(memoryKey(note))) {
        const { result, reply } = await queryOrder(askStatus, read)
        return { result: result === 'success' ? result : undefined, status: reply }
      }
      const status = await replyOf(askStatus)
      return { result: read(status), status }
    }
    const now = await replyOf(standingOf(note))
    if (now === null) return {}
    if (now !== note.standing) return { result: 'success' }
    // An order that exists may still be paid; one that never arrived is over.
    return { result: orderSn ? undefined : 'error' }
  }

  /** For orders that nobody can be asked about: whether the user stands otherwise than before. */
  async function hasTakenEffect(purchase: Purchase, standing: string) {
    const now = kind.getStanding ? await replyOf(standingOf(purchase)) : null
    return now !== null && now !== standing
  }

  /** As text; null when it is not known. */
  async function standingOf(purchase: Purchase) {
    const standing = kind.getStanding ? await kind.getStanding(purchase) : ''
    return standing === null ? null : JSON.stringify(standing)
  }

  function tell(outcome: 'cancelled' | 'failed', text: string) {
    if (isGone) return 'over'
    if (text) void showToast(text)
    return outcome
  }

  const keyOf = ({ subject }: Purchase) => ({ userId: user.userinfo.userId, kind: kind.name, subject })
  const memoryKey = (purchase: Purchase) => JSON.stringify(keyOf(purchase))
  /** A form that is opened again is another one, whatever it holds. */
  const formOf = ({ form }: { form?: object }) => `${id} ${JSON.stringify(form)}`

  function remember(step: Step<object>, state: Pick<OrderNote, 'state' | 'orderSn' | 'standing'>, order?: object) {
    begun.set(memoryKey(step), { form: formOf(step), order })
    keepNote({ people: step.people ?? [], ...keyOf(step), ...state })
  }

  /** Also for what the user gets without another checkout: a later purchase is not the one that was open. */
  function forget(purchase: Purchase) {
    begun.delete(memoryKey(purchase))
    dropNote(keyOf(purchase))
  }

  return { checkout, forget }
}

/** An order for which nothing is due has no number to pay under. */
const isPayable = (order: object) => Boolean((order as Partial<PayOrderParams>).orderSn)
