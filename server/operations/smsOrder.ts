/*
 * Sells text messages to the managers of an activity. The price, both ways of paying and the
 * sending start from the same list of recipients, so what is charged matches who is written to. A
 * wallet payment sends at once, while an order sends from its onPaid callback. A start notice is
 * also added to the activity's notices.
 */
import type { queryPayAmount } from '@/api/smsOrder'
import { SMS_KIND } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import { activityOf, groupIn, managedActivityOf, orderStatusOf } from '../access'
import { fail, type Operations, type ReplyOf, type SignedInCall } from '../call'
import type { Notice } from '../data/activities'
import { participants } from '../data/entries'
import { payersToTell, sendGroupSms } from '../data/groupSms'
import { cents, changeWallet, PAID_BY } from '../data/wallets'

const PRICE_PER_MESSAGE = 0.08

/** The text messages that an organiser pays for: that an activity starts, or what it costs. */
export function registerSmsOrder({ open, signedIn }: Operations) {
  signedIn('GET /vorti/smsSendOrder/queryPayAmount', (call): ReplyOf<typeof queryPayAmount> => ({
    payAmount: priceOf(recipients(call)),
  }))

  signedIn('POST /vorti/smsSendOrder/payByWallet', (call): void => {
    const { user, data, now } = call
    const people = recipients(call)
    // The money must leave the wallet before anything is sent; a refused change stops the request
    // here.
    if (!changeWallet(user, -priceOf(people), { cateName: '短信通知' }, now)) fail('钱包余额不足')
    send(call, people)
    // An order is created and settled straight away, so a wallet payment has an order like any
    // other.
    data.orders.settle(data.orders.create({ userId: user.userId, title: '短信通知', amount: priceOf(people) }).orderSn)
  })

  signedIn('POST /vorti/smsSendOrder/createOrder', (call): PayOrderParams => {
    const { user, data } = call
    const people = recipients(call)
    const order = data.orders.create({
      userId: user.userId,
      title: '短信通知',
      amount: priceOf(people),
      // The list is fixed when the order is made, so people who join or leave before the payment
      // change neither price nor recipients.
      onPaid: () => send(call, people),
    })
    return data.orders.payment(order)
  })

  open('GET /vorti/smsSendOrder/getStatus', (call): OrderStatus => orderStatusOf(call))
}

/**
 * 25 people cost 25 × 0.08 = 2.
 */
const priceOf = (people: number[]) => cents(people.length * PRICE_PER_MESSAGE)

/** A start notice goes to the chosen groups. */
function recipients(call: SignedInCall) {
  const activity = managedActivityOf(call)
  // A cost request has its own recipients and takes no notice of groupIds.
  if (call.query.number('type') === SMS_KIND.costRequest) return payersToTell(activity)
  const groupIds = call.query.numbers('groupIds')
  // Called for the check alone; its result is not used.
  for (const id of groupIds) groupIn(activity, id)
  // No chosen groups means all participants.
  const people = participants(activity).filter(({ groupId }) => !groupIds.length || groupIds.includes(groupId))
  // A member who brought two friends has three entries but gets, and is charged for, one message.
  return [...new Set(people.map(({ userId }) => userId))]
}

/** What is paid for goes out, whatever its payer is by then. */
function send(call: SignedInCall, people: number[]) {
  const { query, now } = call
  const activity = activityOf(call)
  const type = query.number('type') ?? SMS_KIND.startNotice
  const notifyContent = query.text('content')
  sendGroupSms(activity, { type, payType: PAID_BY.wallet, people, text: notifyContent }, call)
  // Cost requests end here and leave no notice behind.
  if (type !== SMS_KIND.startNotice) return
  const { extData = {} } = query.record<{ extData?: Pick<Notice, 'placeArr' | 'imgUrlsJsonStr'> }>()
  // The newest notice comes first. Its id is taken from the length before the insertion: after two
  // notices the next is 3. This stays unique as long as notices are added and not removed.
  activity.notices.unshift({
    id: activity.notices.length + 1,
    notifyContent,
    time: now,
    groupIds: query.numbers('groupIds'),
    placeArr: extData.placeArr,
    imgUrlsJsonStr: extData.imgUrlsJsonStr,
  })
}
