import { onScopeDispose } from 'vue'
import { type PayOrderParams, type PaymentRequest, callPaymentParams, isPayOver } from '@/common/pay'
import { log } from '@/common/log'
import type { Id } from '@/common/request'
import { navigateBack, redirectTo, showModal, showToast } from '@/common/util'
import { getCurrentPages, onShow } from '@/host'
import { requestPayment } from '@/platform/payment'
import { useUserStore } from '@/store/modules/user'
import { type StatusReply, resultOf, useOrderPoll } from './orderPoll'
import { maskedRequest } from './request'
import { useTimers } from './timers'

/** What an activity is paid for. The own sign-up includes its deposit and a later "继续支付". */
interface Purchase {
  activityId: Id
  purpose: 'signUp' | 'friends' | 'aaShare'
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
}

interface CheckoutEnd<Order> {
  /**
   * - paid: also when the server settled the order itself, or when there was nothing to pay
   * - unionPay: the page opens the mini program that the order names
   * - refused: there is no order
   * - cancelled, failed: the user has been told; a failed order may still be paid, so never cancel it
   * - over: nothing is left to do, the user is on another page
   */
  outcome: 'paid' | 'unionPay' | 'refused' | 'cancelled' | 'failed' | 'over'
  order?: Order
  /** The answer of `getStatus` that decided. */
  status?: StatusReply
}

interface UnconfirmedOrder {
  order: unknown
  getStatus: () => Promise<StatusReply>
  /** Whether the provider said that the user paid, or nothing at all. */
  isReported: boolean
  form: string
}

const UNION_PAY = 8
const FAILED = '支付失败'
/** How long after the return from the payment app its answer may take. */
const SILENCE = 3000
const ACTIVITY_PAGE = 'pages/homePages/activity_details'

/** The orders that are paid as far as the phone knows, while the server has not said so, by what they pay for. */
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
    const order = await maskedRequest(step.createOrder)
    if (!order) return { outcome: 'refused' }
    if (isGone) return { outcome: 'over', order }
    if (step.payType === UNION_PAY) return { outcome: 'unionPay', order }
    if (!isPayable(order)) return { outcome: 'paid', order }
    const request = callPaymentParams(order, step.payType)
    if (!request.provider) return { outcome: 'paid', order }
    const end = await maskedRequest(() => pay(order, request, step), '支付中')
    return end ?? { outcome: 'failed', order }
  }

  async function pay<Order extends PayOrderParams>(
    order: Order,
    request: PaymentRequest,
    { payType, getStatus, purchase, cancelText = '已取消支付' }: Terms,
  ): Promise<CheckoutEnd<Order>> {
    let isReported: boolean
    try {
      isReported = Boolean(isPayOver(await askProvider(request), payType))
    } catch (error) {
      log.info('payment not made', error)
      return { outcome: tell('cancelled', cancelText), order }
    }
    if (!getStatus) return { outcome: isReported ? 'paid' : tell('failed', FAILED), order }

    const askStatus = () => getStatus({ orderNo: order.orderSn })
    const key = purchase && keyOf(purchase)
    if (key) unconfirmed.set(key, { order, getStatus: askStatus, isReported, form: formOf(purchase) })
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
    await showModal({ title: '提示', content: '您之前的支付已到账，无需重复支付', showCancel: false })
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

/** An order for which nothing is due has no number to pay under. */
function isPayable(order: unknown): order is PayOrderParams {
  return Boolean((order as Partial<PayOrderParams>).orderSn)
}

/** Asks the payment provider. Some phones come back from its app without a word: that gives undefined. */
function useProvider() {
  const timers = useTimers()
  let onReturn = () => {}
  onShow(() => onReturn())

  return (request: PaymentRequest) =>
    new Promise<{ errMsg: string } | undefined>((resolve, reject) => {
      onReturn = () => void timers.after(SILENCE, () => resolve(undefined))
      requestPayment(request).then(resolve, reject)
    })
}

function returnToActivity(id: Id) {
  const pages = getCurrentPages()
  const position = pages.findLastIndex(({ route }) => route === ACTIVITY_PAGE)
  if (position >= 0) void navigateBack(pages.length - 1 - position)
  else void redirectTo(`/${ACTIVITY_PAGE}`, { id })
}
