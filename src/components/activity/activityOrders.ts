import { type ActivityDetails, type ActivityMember, activity_details, cancelApplyWithoutPay } from '@/api/activity'
import { getStatus } from '@/api/common'
import { PAYMENT, PAY_STATUS, SIGN_UP } from '@/common/enums'
import { type PayCodes, payWayOf } from '@/common/pay'
import { isSame } from '@/common/request'
import type { OrderKind } from '@/libs/checkout'
import { useUserStore } from '@/store/modules/user'
import { isFriend, loadMembers } from './activityMembers'

/** The share of what an AA activity has cost. */
export const SHARE_PAY_CODES = { weChat: 0, card: 1, wallet: 3, alipay: 4 } as const satisfies PayCodes

/** The numbers that activities keep of how somebody paid, and by which deposits and unpaid orders are paid. */
export const ACTIVITY_PAY_CODES = { ...SHARE_PAY_CODES, unionPay: 8 } as const satisfies PayCodes

const SHOWN_WAYS: { [Way in keyof typeof ACTIVITY_PAY_CODES]: { name: string; picture?: string } } = {
  weChat: { name: '微信', picture: 'active_detail/wx-pay-icon2.png' },
  card: { name: '会员卡', picture: 'active_detail/pay_card.png' },
  wallet: { name: '钱包', picture: 'active_detail/wallet.png' },
  alipay: { name: '支付宝' },
  unionPay: { name: '云闪付', picture: 'active_detail/union_pay_logo.png' },
}

/** How somebody paid, to be shown; nothing for a number that is no way to pay. */
export function shownPayWay(payType?: number | null) {
  const way = payWayOf(ACTIVITY_PAY_CODES, payType)
  return way && SHOWN_WAYS[way]
}

/** The sign-up has its own. */
export const SIGN_UP_PAY_CODES = {
  card: 0,
  weChat: 1,
  wallet: 3,
  alipay: 4,
  points: 6,
  unionPay: 8,
} as const satisfies PayCodes

const activityOrder = {
  codes: SIGN_UP_PAY_CODES,
  getStatus,
  lead: (page, id) => page.returnTo('/pages/homePages/activity_details', { id }),
} satisfies Partial<OrderKind>

/** The user's own place. */
export const signUpOrder: OrderKind = {
  ...activityOrder,
  name: 'signUp',
  isUnique: true,
  ownedText: '您已报名，无需重复支付',
  async traces({ subject }) {
    const now = await activity_details({ activityId: subject })
    return now && (now.isSign && now.curWxPayStatus !== PAY_STATUS.unpaid ? [subject] : [])
  },
  withdraw: cancelApplyWithoutPay,
}

/** The same place, paid later or by a deposit: who cancels keeps what he has. */
export const duePlaceOrder: OrderKind = { ...signUpOrder, codes: ACTIVITY_PAY_CODES, withdraw: undefined }

export const friendsOrder: OrderKind = {
  ...activityOrder,
  name: 'friends',
  // The activity counts those as well whose places only wait for the money, and gives them to a new order.
  async traces({ subject }) {
    const [activity, everybody] = await Promise.all([activity_details({ activityId: subject }), loadMembers(subject)])
    if (!activity || !everybody) return null
    const { userId } = useUserStore().userinfo
    const isOwn = (one: ActivityMember) => isFriend(one) && isSame(one.userId, userId)
    const isDue = ({ payStatus }: ActivityMember) =>
      activity.paymentType === PAYMENT.prepaid && payStatus !== PAY_STATUS.paid
    return everybody.filter((one) => isOwn(one) && !isDue(one)).map(({ memberId }) => memberId)
  },
}

/** An organiser signs up members of his club. */
export const membersOrder: OrderKind = {
  ...activityOrder,
  name: 'members',
  isUnique: true,
  ownedText: '所选用户中有人已经报名，请重新选择',
  async traces({ subject, about = [] }) {
    const everybody = await loadMembers(subject)
    // A friend goes by the id of who brought him.
    const members = everybody?.filter((one) => !isFriend(one))
    return members ? about.filter((id) => members.some(({ userId }) => isSame(userId, id))) : null
  },
}

const dueFriendsOrder: OrderKind = { ...friendsOrder, codes: ACTIVITY_PAY_CODES }

/** The deposit of a sign-up, by its `signupType`. */
export const depositOrderOf = (signupType?: number | null) =>
  signupType === SIGN_UP.friendsOnly ? dueFriendsOrder : duePlaceOrder

/** Paid on the page of the activity. */
export const unpaidPlaceOrder: OrderKind = { ...duePlaceOrder, lead: undefined }

/** Who has signed up, or left friends there, pays for all of them. */
export const paysShare = (activity: Pick<Partial<ActivityDetails>, 'isSign' | 'currUserHangCount'>) =>
  Boolean(activity.isSign || Number(activity.currUserHangCount))

export const aaShareOrder: OrderKind = {
  name: 'aaShare',
  codes: SHARE_PAY_CODES,
  getStatus,
  isUnique: true,
  ownedText: '您已支付，无需重复支付',
  async traces({ subject }) {
    const now = await activity_details({ activityId: subject })
    // Who is not known there, because his session has ended, owes nothing either.
    return now && (paysShare(now) && Number(now.isPay ?? 1) ? [subject] : [])
  },
}
