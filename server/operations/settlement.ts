/*
 * Collects and returns money after people have signed up. An open sign-up order can be paid by
 * phone, by UnionPay or by a direct charge. For an AA activity the order of calls is costs, then
 * dues, then payment: initAAPayCost works until sendAAPayNotify stores the dues, and aaPay marks a
 * due as paid. Dues hang on the entry that payerEntry finds, so one member pays for himself and
 * his friends. Stopping an activity goes through all entries and refunds them.
 */
import type { FantasyPaymentInfo, PayPeopleInfo } from '@/api/common'
import { type Call, fail, type Operations, type SignedInCall } from '../call'
import type { AaCosts, Activity, Entry } from '../data/activities'
import { ownEntry, participants } from '../data/entries'
import { charge, PAY } from '../data/signUps'
import { cents } from '../data/wallets'
import { avatarOf } from '../records/activityCard'
import { activityOf, managedActivityOf } from './activity'
import { refund } from './members'

const CLUB_CARD = 1
const UNION_PAY = 8
/** The ways to pay that the phone takes part in: WeChat, Alipay. */
const BY_PHONE = [0, 4]

/** Money after the sign-up: an unpaid order, the shares of an AA activity, and all of it back. */
export function registerSettlement({ signedIn }: Operations) {
  signedIn('POST /vorti/actMember/toPay', (call) => {
    const { user, data, query } = call
    const activity = activityOf(call)
    const order = data.orders.find(ownEntry(activity, user.userId)?.orderSn ?? '')
    // Covers a missing entry, a missing order and one that is no longer open, so the code below
    // can rely on an order.
    if (order?.state !== 'open') fail('订单已失效，请重新报名')
    const payType = query.number('payType') ?? 0
    if (payType === UNION_PAY) return data.orders.unionPayment(order)
    // UnionPay and the phone's ways return payment data and leave the order open for now. The
    // other ways are charged below and settled at once.
    if (BY_PHONE.includes(payType)) return data.orders.payment(order)
    take(activity, order.amount, payType, call)
    // Settling follows the charge, so an error thrown by take leaves the order unsettled.
    data.orders.settle(order.orderSn)
  })

  signedIn('POST /vorti/activity/initAAPayCost', (call) => {
    const activity = managedActivityOf(call)
    // The dues were fixed from these costs, so the costs may not move once collecting has begun.
    if (activity.dues) fail('已发起收款，费用无法修改')
    const { query } = call
    const amount = (name: keyof AaCosts) => query.number(name) ?? 0
    activity.costs = {
      totalCost: amount('totalCost'),
      unitPlaceCost: amount('unitPlaceCost'),
      placeCount: amount('placeCount'),
      unitApplianceCost: amount('unitApplianceCost'),
      applianceCount: amount('applianceCount'),
      otherCost: amount('otherCost'),
      otherCostRemark: query.text('otherCostRemark'),
    }
  })

  signedIn('GET /vorti/activity/getReceivePaymentInfo', (call): FantasyPaymentInfo => {
    const activity = activityOf(call)
    // These rows are per payer, and the groups below reuse them. A member whose friends are in
    // other groups appears under the group of his own first entry in the participants.
    const payPeopleInfos = payers(activity, call)
    return {
      isSendPayNotify: activity.dues ? 1 : 0,
      peopleCount: participants(activity).length,
      aaActivityCostDo: activity.costs,
      payPeopleInfos,
      groupPayInfoList: activity.groups.map(({ groupId, groupName }) => ({
        groupName,
        groupPayInfoList: payPeopleInfos.filter(({ userId }) => payerEntry(activity, userId)?.groupId === groupId),
      })),
    }
  })

  signedIn('POST /vorti/activity/sendAAPayNotify', (call) => {
    const activity = managedActivityOf(call)
    if (activity.dues) fail('已发起收款')
    const { payPeopleInfos = [] } = call.query.record<{ payPeopleInfos: PayPeopleInfo[] }>()
    // A user id without a participant yields an empty array, which flatMap drops. An amount of 0,
    // or one that is not a number, counts as paid from the start, so nobody is asked for it.
    activity.dues = payPeopleInfos.flatMap(({ userId, originalAmount }) => {
      const entry = payerEntry(activity, userId)
      const amount = cents(Number(originalAmount) || 0)
      return entry ? { entryId: entry.id, amount, isPaid: !amount } : []
    })
  })

  signedIn('GET /vorti/actMember/aaPay', (call) => {
    const { user, data, query } = call
    const activity = activityOf(call)
    const entry = payerEntry(activity, user.userId)
    const due = activity.dues?.find(({ entryId }) => entryId === entry?.id)
    if (!due || due.isPaid) fail('您没有待支付的费用')
    const { activityTitle: title } = activity.settings
    const payType = query.number('payType') ?? 0
    // Both ways of paying end in this callback: a direct charge calls it at once, a phone payment
    // hands it to the order.
    const onPaid = () => void (due.isPaid = true)
    if (!BY_PHONE.includes(payType)) {
      take(activity, due.amount, payType, call)
      return onPaid()
    }
    return data.orders.payment(data.orders.create({ userId: user.userId, title, amount: due.amount, onPaid }))
  })

  signedIn('POST /vorti/activity/stopActivity', (call) => {
    const activity = managedActivityOf(call)
    if (activity.end <= call.now) fail('活动已结束不可操作')
    for (const entry of activity.entries) {
      // An entry not marked as paid may still have an order, which is closed before refund sees
      // the entry.
      if (entry.payStatus !== 1 && entry.orderSn) call.data.orders.settle(entry.orderSn, false)
      refund(activity, entry, call)
    }
    // The status changes after the loop, so an error in a refund leaves the activity not yet
    // marked as stopped.
    Object.assign(activity, { activityStatus: 1, cancelReason: call.query.text('cancelReason') })
  })
}

/** These checkouts name the club card otherwise than the sign-up does. */
const take = (activity: Activity, amount: number, payType: number, call: SignedInCall) =>
  charge(activity, amount, payType === CLUB_CARD ? PAY.card : payType, call)

/** Friends are paid for by the member who signed them up. */
const payerEntry = (activity: Activity, userId: unknown): Entry | undefined =>
  participants(activity).find((entry) => entry.userId === Number(userId))

/**
 * Gives one row per paying user, not per entry. With a total of 100 and four participants a share
 * is 25; a member who brought one friend has an applyCount of 2 and owes 50.
 */
function payers(activity: Activity, { data }: Call): PayPeopleInfo[] {
  const people = participants(activity)
  // Without participants this division gives no usable number, but then there are no rows to use
  // it.
  const share = (activity.costs?.totalCost ?? 0) / people.length
  return [...new Set(people.map(({ userId }) => userId))].map((userId) => {
    // The entry exists because the user ids come from the same participants.
    const entry = payerEntry(activity, userId)!
    const user = data.users.find((one) => one.userId === userId)
    // Once dues are stored, their amount replaces the calculated share, so people who join or
    // leave later do not change what was asked for.
    const due = activity.dues?.find(({ entryId }) => entryId === entry.id)
    const applyCount = people.filter((one) => one.userId === userId).length
    return {
      userId,
      applyCount,
      nickName: user?.nickName ?? '',
      phone: user?.phone,
      sex: user?.sex,
      avatar: avatarOf(userId, data),
      payType: entry.payType,
      payStatus: due?.isPaid ? 1 : 0,
      originalAmount: due?.amount ?? cents(share * applyCount),
    }
  })
}
