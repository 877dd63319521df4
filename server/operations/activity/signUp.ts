/*
 * Takes sign-ups for the user and his friends and follows the resulting order until it is paid or
 * withdrawn. Both sign-up routes lead to signUp and differ in whom they include and how payment is
 * chosen. An order that stays open can be paid later through toPay, which finds it by the user's
 * own entry. The history of friends and the check of identity cards support the form.
 */
import type { HangRecord, verifyIdNum } from '@/api/activity'
import { SIGN_UP } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import { activityOf, orderStatusOf, ownOrderSn } from '../../access'
import { fail, type Operations, type ReplyOf } from '../../call'
import { ownEntry } from '../../data/entries'
import { BY_PHONE, chargeLater } from '../../data/payments'
import { friends, isByWeChat, signer, signUp, withdrawOrder } from '../../data/signUps'
import { PAID_BY } from '../../data/wallets'

const ONE = 1

/** Signing friends up, and the order for a sign-up. */
export function registerSignUp({ open, signedIn }: Operations) {
  signedIn('POST /vorti/activity/newApplyActivity', (call): PayOrderParams | undefined => {
    const activity = activityOf(call)
    return signUp(activity, friends(call), isByWeChat(activity, call), call)
  })

  signedIn('POST /vorti/actMember/aaActPayBond', (call): PayOrderParams | undefined => {
    const isWithSigner = call.query.number('signupType') !== SIGN_UP.friendsOnly
    // The signer comes first in the list, unless only friends are signed up. The fixed true takes
    // the place that isByWeChat fills in the other route.
    return signUp(activityOf(call), [...(isWithSigner ? [signer(call)] : []), ...friends(call)], true, call)
  })

  signedIn('POST /vorti/actMember/toPay', (call): PayOrderParams | undefined => {
    const { user, data, query } = call
    const activity = activityOf(call)
    const order = data.orders.find(ownEntry(activity, user.userId)?.orderSn ?? '')
    // No entry, no order and an order that is no longer open all end here with the same message.
    if (order?.state !== 'open') fail('订单已失效，请重新报名')
    const payType = query.number('payType') ?? 0
    // Noted before the ways part, so the order carries the chosen type whichever branch follows.
    order.payType = payType
    // This and the next branch return payment data and leave the order open.
    if (payType === PAID_BY.unionPay) return data.orders.unionPayment(order)
    if (BY_PHONE.includes(payType)) return data.orders.payment(order)
    // Other types need no further step by the user: the charge comes first and the order is
    // settled after it, so a charge that throws leaves the order open. The reply is then empty.
    chargeLater(activity, order.amount, payType, call)
    data.orders.settle(order.orderSn)
  })

  open('GET /vorti/activity/getStatus', (call): OrderStatus => orderStatusOf(call))

  signedIn('POST /vorti/activity/cancelApplyWithoutPay', (call): void => withdrawOrder(ownOrderSn(call), call))

  signedIn('GET /vorti/hangRecord/list', ({ user, data }): HangRecord[] => data.friendHistory.list(user.userId))

  signedIn('GET /vorti/hangRecord/delete', ({ user, data, query }): void => {
    const isOne = query.number('type') === ONE
    // Type 1 removes one friend and insists on an id; other types pass undefined instead of an id.
    data.friendHistory.remove(user.userId, isOne ? (query.number('id') ?? fail('请选择要删除的好友')) : undefined)
  })

  // Knows the cards of our users only; anybody else's may be right.
  signedIn('POST /vorti/user/verifyIdNum', ({ data, query }): ReplyOf<typeof verifyIdNum> => {
    // Users without a number are skipped. A number nobody here has gives 'true'; one that belongs
    // to a user gives 'true' only with his exact realName. The answer is text, not a boolean.
    const owner = data.users.find(({ idNumber }) => idNumber && idNumber === query.text('idNumer'))
    return { data: String(!owner || owner.realName === query.text('realName')) }
  })
}
