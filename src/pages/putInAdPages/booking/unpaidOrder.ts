import { cancelPay, getPromotionOrderStatus, queryPromotionOrderDetail } from '@/api/promotion'
import { type Id, type ValueReply, valueFrom } from '@/common/request'
import { reLaunch, showToast } from '@/common/util'
import { PROMOTION_STATUS } from '@/components/order/promotions'
import { type OrderKind, useCheckout } from '@/libs/checkout'
import { usePage } from '@/libs/page'
import { NO_REPLY, outcomeOf } from '@/libs/request'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

declare module '@/platform/storage' {
  interface Stored {
    /** The order that was placed last, and when, until it is paid or given up. */
    unpaidPromotion: { orderId: Id; at: number }
  }
}

export const openPromotions = () => reLaunch('/pages/myOrder/orderList', { type: 'promotion' })

export const placementOrder: OrderKind = {
  name: 'placement',
  codes: { weChat: 0, wallet: 3, alipay: 4, promotion: 7, unionPay: 8 },
  getStatus: getPromotionOrderStatus,
  isUnique: true,
  async traces({ about: [orderId = ''] = [] }) {
    const order = await queryPromotionOrderDetail({ orderId })
    const isPaid = order?.orderStats === PROMOTION_STATUS.running || order?.orderStats === PROMOTION_STATUS.finished
    return order && (isPaid ? [orderId] : [])
  },
  lead: openPromotions,
}

/** Who goes back after a payment that nobody confirmed books anew: that one, too, is looked at before he pays again. */
export const purchaseOf = (orderId: Id) => ({ subject: '', about: [orderId] })

/** For what is taken after a lost reply: nobody else may have bought it. */
export const MAY_BE_HELD = '网络异常，所选时间可能已为您的订单保留，请稍后再试'

/** An order that nobody pays gives its hours back by itself after a quarter of an hour. */
const HELD_FOR = 15 * 60 * 1000

/** From an earlier run of the app, which may have ended while he paid: shown nowhere, and left by nobody. */
let lost = getStorage('unpaidPromotion')
let underWay: Promise<unknown> = Promise.resolve()
let isUnsure = false

/** The user's last order may keep its hours or days, though he has left it: a reply got lost. */
export const mayBeHeld = () => isUnsure

async function watched<Reply>(work: () => Promise<Reply | null>) {
  const { reply, failure } = await outcomeOf(work)
  isUnsure = failure === 'lost'
  return reply
}

/** Who leaves an order unpaid gives its hours or days back. One that may be paid keeps them. */
export function leaveOrder(orderId: Id, mayBePaid: boolean) {
  if (mayBePaid) return void (isUnsure = true)
  forgetOrder()
  underWay = watched(() => cancelPay({ orderId }))
}

export const forgetOrder = () => removeStorage('unpaidPromotion')

/** What he chooses next waits for that: his own hours would count as sold. */
export function useGivenBack() {
  const page = usePage()
  const { mayBePaid, isPaidByNow, drop } = useCheckout(placementOrder)

  async function leaveLost() {
    const { orderId = '', at = 0 } = lost ?? {}
    lost = undefined
    if (Date.now() - at > HELD_FOR || getStorage('unpaidPromotion')?.at !== at) return
    const purchase = purchaseOf(orderId)
    if (mayBePaid(purchase)) {
      if (await isPaidByNow(purchase)) return forgetOrder()
      if (!(await page.ask('您之前的订单是否已支付？', { yes: '未支付', no: '已支付' }))) return
    }
    leaveOrder(orderId, false)
    if (await underWay) drop(purchase)
  }

  return async () => {
    await leaveLost()
    await underWay
  }
}

/** Orders hours or days, and answers the order's id. */
export async function placeOrder(create: () => Promise<ValueReply<Id> | null>) {
  const reply = await watched(() => underWay.then(create))
  if (isUnsure) void showToast(NO_REPLY)
  const orderId = valueFrom(reply)
  if (orderId) setStorage('unpaidPromotion', { orderId, at: Date.now() })
  return orderId
}
