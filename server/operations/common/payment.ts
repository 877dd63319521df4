/*
 * Signs the user up, lists what he owes and lets him settle his share of an activity's costs. A
 * due is paid either at once or through an order whose callback runs later, and both ways end in
 * the same onPaid. The order number kept on the due links one attempt to the next.
 */
import type { FantasyPaymentInfo, UnpaidOrder } from '@/api/common'
import type { PayOrderParams } from '@/common/pay'
import { activityOf, heldActivity } from '../../access'
import { fail, type Operations } from '../../call'
import { isUnpaid, ownEntry, payerEntry } from '../../data/entries'
import { BY_PHONE, chargeLater } from '../../data/payments'
import { friends, isByWeChat, signer, signUp } from '../../data/signUps'
import { collectionRecord } from '../../records/collection'

/** The user's own sign-up, and what he still has to pay. */
export function registerPayment({ signedIn }: Operations) {
  signedIn('POST /vorti/activity/applyActivity', (call): PayOrderParams | undefined => {
    const activity = activityOf(call)
    // The user himself stands first, before the friends he brings along.
    return signUp(activity, [signer(call), ...friends(call)], isByWeChat(activity, call), call)
  })

  signedIn('GET /vorti/user/getWaitPayList', ({ data, user, query }): UnpaidOrder[] =>
    data.activities.flatMap((activity) => {
      const entry = ownEntry(activity, user.userId)
      // isFilterReplace leaves out the entries marked as isReplace, even where they are unpaid.
      if (!entry || !isUnpaid(entry) || (query.flag('isFilterReplace') && entry.isReplace)) return []
      const { activityId, settings } = activity
      return [{ activityId, activityTitle: settings.activityTitle, unitCost: entry.payAmount }]
    }),
  )

  signedIn('GET /vorti/activity/getReceivePaymentInfo', (call): FantasyPaymentInfo =>
    collectionRecord(activityOf(call), call),
  )

  signedIn('GET /vorti/actMember/aaPay', (call): PayOrderParams | undefined => {
    const { user, data, query } = call
    const activity = heldActivity(activityOf(call))
    const entry = payerEntry(activity, user.userId)
    const due = activity.dues?.find(({ userId }) => userId === user.userId)
    // Both an entry to pay for and an open due are needed. A due that is already paid ends here,
    // before any money moves.
    if (!entry || !due || due.isPaid) fail('您没有待支付的费用')
    const { activityId, settings } = activity
    const { activityTitle: title } = settings
    const payType = query.number('payType') ?? 0
    // Whoever starts another payment cannot end the one before any more.
    data.orders.withdraw(due.orderSn)
    // Marks the due and books the payment together. The time is read when this runs, which for an
    // order is later than the request.
    const onPaid = () => {
      Object.assign(due, { isPaid: true, payType })
      const { userId } = user
      activity.payments.push({ entryId: entry.id, userId, payType, amount: due.amount, time: data.now() })
    }
    if (!BY_PHONE.includes(payType)) {
      // Charged before the due is marked: if the charge fails, the due stays open. Nothing is left
      // to do on the phone, hence undefined.
      chargeLater(activity, due.amount, payType, call)
      onPaid()
      return undefined
    }
    const order = data.orders.create({ userId: user.userId, activityId, title, amount: due.amount, onPaid })
    // Remembered so that the next attempt can withdraw this order.
    due.orderSn = order.orderSn
    return data.orders.payment(order)
  })
}
