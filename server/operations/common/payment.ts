import type { FantasyPaymentInfo, PayPeopleInfo, UnpaidOrder } from '@/api/common'
import type { PayOrderParams } from '@/common/pay'
import { activityOf, userWith } from '../../access'
import { type Call, fail, type Operations } from '../../call'
import type { Activity } from '../../data/activities'
import { ownEntry, participants, payerEntry } from '../../data/entries'
import { BY_PHONE, chargeLater } from '../../data/payments'
import { friends, isByWeChat, joinOrganizer, signer, signUp } from '../../data/signUps'
import { cents } from '../../data/wallets'
import { avatarOf } from '../../records/activityCard'

/** The user's own sign-up, and what he still has to pay. */
export function registerPayment({ signedIn }: Operations) {
  signedIn('POST /vorti/activity/applyActivity', (call): PayOrderParams | undefined => {
    const activity = activityOf(call)
    joinOrganizer(activity, call)
    return signUp(activity, [signer(call), ...friends(call)], isByWeChat(activity, call), call)
  })

  signedIn('GET /vorti/user/getWaitPayList', ({ data, user, query }): UnpaidOrder[] =>
    data.activities.flatMap((activity) => {
      const entry = ownEntry(activity, user.userId)
      const isUnpaid = entry?.payStatus === 0 && entry.expiresAt !== undefined
      if (!isUnpaid || (query.flag('isFilterReplace') && entry.isReplace)) return []
      const { activityId, settings } = activity
      return [{ activityId, activityTitle: settings.activityTitle, unitCost: entry.payAmount }]
    }),
  )

  signedIn('GET /vorti/activity/getReceivePaymentInfo', (call): FantasyPaymentInfo => {
    const activity = activityOf(call)
    const payPeopleInfos = payers(activity, call)
    return {
      isSendPayNotify: activity.dues ? 1 : 0,
      peopleCount: participants(activity).length,
      aaActivityCostDo: activity.costs,
      payPeopleInfos,
      groupPayInfoList: activity.groups.map(({ groupId, groupName }) => {
        const groupPayInfoList = payPeopleInfos.filter(
          ({ userId }) => payerEntry(activity, userId)?.groupId === groupId,
        )
        return { groupName, groupPayInfoList }
      }),
    }
  })

  signedIn('GET /vorti/actMember/aaPay', (call): PayOrderParams | undefined => {
    const { user, data, query } = call
    const activity = activityOf(call)
    const entry = payerEntry(activity, user.userId)
    const due = activity.dues?.find(({ entryId }) => entryId === entry?.id)
    if (!due || due.isPaid) fail('您没有待支付的费用')
    const { activityTitle: title } = activity.settings
    const payType = query.number('payType') ?? 0
    const onPaid = () => void (due.isPaid = true)
    if (!BY_PHONE.includes(payType)) {
      chargeLater(activity, due.amount, payType, call)
      return onPaid()
    }
    return data.orders.payment(data.orders.create({ userId: user.userId, title, amount: due.amount, onPaid }))
  })
}

function payers(activity: Activity, { data }: Call): PayPeopleInfo[] {
  const people = participants(activity)
  const share = (activity.costs?.totalCost ?? 0) / people.length
  return [...new Set(people.map(({ userId }) => userId))].map((userId): PayPeopleInfo => {
    const entry = payerEntry(activity, userId)!
    const user = userWith(userId, data)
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
