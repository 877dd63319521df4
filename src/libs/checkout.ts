import { onScopeDispose } from 'vue'
import { type PayOrderParams, callPaymentParams, isPayOver } from '@/common/pay'
import { log } from '@/common/log'
import type { Id } from '@/common/request'
import { navigateBack, redirectTo, showModal, showToast } from '@/common/util'
import { getCurrentPages, onShow } from '@/host'
import { openMiniProgram } from '@/platform/miniProgram'
import { requestPayment } from '@/platform/payment'
import { isDesktop } from '@/platform/system'
import { useUserStore } from '@/store/modules/user'
import { type StatusReply, resultOf, useOrderPoll } from './orderPoll'
import { maskedRequest } from './request'
import { useTimers } from './timers'

/** What an activity is paid for. The own sign-up includes its deposit and a later "继续支付". */
interface Purchase {
  activityId: Id
  purpose: 'signUp' | 'friends' | 'members' | 'aaShare'
  /** What was filled in, where there is a form. */
  form?: object
}

interface Terms {
  /** 0 or none WeChat Pay, 4 Alipay, 8 union pay. Orders of all other types are settled by the server. */
  payType?: number
  /** Without it the provider's word decides. */
  getStatus?: (query: { orderNo: string }) => Promise<StatusReply>
  /** Needed for everything that belongs to an activity: nobody pays for it twice. */
  purchase?: Purchase
  /** "" to say nothing when the user cancels. */
  cancelText?: string
}

interface Checkout<Order> extends Terms {
  /** Null ends the checkout: the user has been told why. */
  createOrder: () => Promise<Order | null>
  /** Whether the server has settled the order itself; null: not known. Asked when the reply to the order got lost. */
  isSettled?: () => Promise<boolean | null>
}

interface CheckoutEnd<Order> {
  /**
   * - paid: also when the server settled the order itself, or when there was nothing to pay
   * - refused: there is no order
   * - cancelled, failed: the user has been told; a failed order may still be paid, so never cancel it
   * - over: nothing is left to do, the user is on another page
   */
  outcome: 'paid' | 'refused' | 'cancelled' | 'failed' | 'over'
  order?: Order
  /** The answer of `getStatus` that decided. */
  status?: StatusReply
}

interface UnconfirmedOrder {
  order: unknown
  getStatus: () => Promise<StatusReply>
  /** It has to be decided before there may be another one: the user has paid, as far as the phone knows. */
  isReported: boolean
  form: string
  /** For who has filled in something else by now, while this one went through. */
  news: string
}

const UNION_PAY = 8
/** As `getStatus` answers. */
const PAID = 3
const NOT_PAID = 0
const FAILED = '支付失败'
const ARRIVED = '您之前的支付已到账，无需重复支付'
const SIGNED_UP = '您之前的报名已成功，无需重复提交'
/** How long after the return from the payment app its answer may take. */
const SILENCE = 3000
const ACTIVITY_PAGE = 'pages/homePages/activity_details'

/** The orders that may be paid while the server has not said so, by what they pay for. */
const unconfirmed = new Map<string, UnconfirmedOrder>()
let lastId = 0

/** Creates an order, has it paid and waits until the server confirms it. */
export function useCheckout() {
  const id = ++lastId
  const user = useUserStore()
  const queryOrder = useOrderPoll()
  const askProvider = useProvider()
  let isGone = false
  onScopeDispose(() => (isGone = true))

  async function checkout<Order>(step: Checkout<Order>): Promise<CheckoutEnd<Order>> {
    const earlier = step.purchase && (await settleEarlierOrder<Order>(step.purchase))
    if (earlier) return earlier
    const order = await placeOrder(step)
    if (!order) return { outcome: 'refused' }
    if (isGone) return { outcome: 'over', order }
    if (!isPayable(order) || !isPaidByPhone(order, step.payType)) return { outcome: 'paid', order }
    const end = await maskedRequest(() => pay(order, step), '支付中')
    return end ?? { outcome: 'failed', order }
  }

  /** Without a reply nobody knows yet whether the server took the money. */
  async function placeOrder<Order>({ createOrder, isSettled, purchase }: Checkout<Order>) {
    const key = purchase && isSettled && keyOf(purchase)
    if (key) {
      const getStatus = async () => statusOf(await isSettled())
      unconfirmed.set(key, { order: {}, getStatus, isReported: true, form: formOf(purchase), news: SIGNED_UP })
    }
    const order = await maskedRequest(createOrder)
    if (key && order) unconfirmed.delete(key)
    return order
  }

  async function pay<Order extends PayOrderParams>(
    order: Order,
    { payType, getStatus, purchase, cancelText = '已取消支付' }: Terms,
  ): Promise<CheckoutEnd<Order>> {
    const askStatus = getStatus && (() => getStatus({ orderNo: order.orderSn }))
    let isReported: boolean
    try {
      isReported = await askProvider(order, payType)
    } catch (error) {
      log.info('payment not made', error)
      // At a desk the user pays with his phone, and may close the window here before it learns of that.
      const end = isDesktop() && askStatus ? await queryOrder(askStatus) : undefined
      if (end?.result === 'success') return { outcome: 'paid', order, status: end.reply }
      return { outcome: tell('cancelled', end ? FAILED : cancelText), order }
    }
    if (!askStatus) return { outcome: isReported ? 'paid' : tell('failed', FAILED), order }

    const key = purchase && keyOf(purchase)
    if (key) unconfirmed.set(key, { order, getStatus: askStatus, isReported, form: formOf(purchase), news: ARRIVED })
    const { result, reply } = await queryOrder(askStatus)
    if (key && (result === 'success' || result === 'error')) unconfirmed.delete(key)
    if (result === 'success') return { outcome: 'paid', order, status: reply }
    return { outcome: tell('failed', FAILED), order }
  }

  /** Looks after an order that was paid and not confirmed. Nothing when the way is free for another one. */
  async function settleEarlierOrder<Order>(purchase: Purchase): Promise<CheckoutEnd<Order> | undefined> {
    const earlier = unconfirmed.get(keyOf(purchase))
    if (!earlier) return
    const order = earlier.order as Order
    const status = await maskedRequest(earlier.getStatus, '支付中')
    const result = resultOf(status)
    if (!result && earlier.isReported) return { outcome: tell('failed', FAILED), order }
    unconfirmed.delete(keyOf(purchase))
    if (result !== 'success') return
    if (!purchase.form || formOf(purchase) === earlier.form) return { outcome: 'paid', order, status }
    await showModal({ title: '提示', content: earlier.news, showCancel: false })
    returnToActivity(purchase.activityId)
    return { outcome: 'over', order }
  }

  function tell(outcome: 'cancelled' | 'failed', text: string) {
    if (isGone) return 'over'
    if (text) void showToast(text)
    return outcome
  }

  const keyOf = ({ activityId, purpose }: Purchase) => `${user.userinfo.userId} ${activityId} ${purpose}`

  /** A form that is opened again is another one, whatever it holds. */
  const formOf = ({ form }: Purchase) => `${id} ${JSON.stringify(form)}`

  return { checkout }
}

function statusOf(isSettled: boolean | null) {
  if (isSettled === null) return null
  return isSettled ? PAID : NOT_PAID
}

/** An order for which nothing is due has no number to pay under. */
function isPayable(order: unknown): order is PayOrderParams {
  return Boolean((order as Partial<PayOrderParams>).orderSn)
}

/** Else the server has taken the money with the order. */
function isPaidByPhone(order: PayOrderParams, payType?: number) {
  return payType === UNION_PAY || Boolean(callPaymentParams(order, payType).provider)
}

/** Tells whether the payment provider says that the user paid. Rejects when he did not. */
function useProvider() {
  const timers = useTimers()
  let onReturn = () => {}
  onShow(() => onReturn())

  return async (order: PayOrderParams, payType?: number) => {
    if (payType === UNION_PAY) {
      await openMiniProgram(unionPayProgram(order))
      // The program tells nothing.
      await new Promise<void>((resolve) => (onReturn = resolve))
      return false
    }
    // Some phones come back from the payment app without a word, too.
    const result = await new Promise<{ errMsg: string } | undefined>((resolve, reject) => {
      onReturn = () => void timers.after(SILENCE, () => resolve(undefined))
      requestPayment(callPaymentParams(order, payType)).then(resolve, reject)
    })
    return Boolean(isPayOver(result, payType))
  }
}

function unionPayProgram({ appId = '', path }: PayOrderParams) {
  return { appId, path, extraData: { foo: 'bar' }, envVersion: 'release' }
}

function returnToActivity(id: Id) {
  const pages = getCurrentPages()
  const position = pages.findLastIndex(({ route }) => route === ACTIVITY_PAGE)
  if (position >= 0) void navigateBack(pages.length - 1 - position)
  else void redirectTo(`/${ACTIVITY_PAGE}`, { id })
}
