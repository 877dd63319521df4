import { organizingClub, userWith } from '../access'
import { type Call, fail, type SignedInCall } from '../call'
import type { Activity, Entry } from './activities'
import { membership } from './clubs'
import { changeCard, changePoints, changeWallet, PAID_BY } from './wallets'

// What people pay for an activity: the same way to pay has other codes at the sign-up, later, and in the entry.

/** At the sign-up. */
export const PAY = { card: 0, weChat: 1, wallet: 3, points: 6 }

/** Later: for an unpaid order and for the costs. The phone takes part in WeChat and Alipay. */
const CARD_LATER = 1
export const BY_PHONE = [0, 4]

export function charge(activity: Activity, amount: number, payType: number | null, call: SignedInCall) {
  const { data, user, now } = call
  if (amount <= 0) return
  const { activityTitle: title } = activity.settings
  const cause = { cateName: '活动报名', payType, activityName: title }
  if (payType === PAY.wallet) return changeWallet(user, -amount, cause, now) || fail('钱包余额不足')
  if (payType === PAY.card) {
    const member = membership(organizingClub(activity, data), user.userId)
    const line = { title, time: now, activityId: activity.activityId }
    return (member && changeCard(member, -amount, line)) || fail('会员卡余额不足')
  }
  if (payType !== PAY.points || !user.bankStaff) fail('请选择付款方式')
  if (!changePoints(user, -amount)) fail('运动积分不足')
}

/** Takes the money of a later checkout. */
export function chargeLater(activity: Activity, amount: number, payType: number, call: SignedInCall) {
  return charge(activity, amount, payType === CARD_LATER ? PAY.card : payType, call)
}

/** Money goes back to where it came from. */
export function refund(activity: Activity, entry: Entry, call: Call) {
  if (entry.payStatus === 1) transfer(activity, entry, entry.payAmount, call)
}

/**
 * Gives a member money where he paid from, or takes a negative amount there: false when that is too little. What a
 * provider moves shows nowhere in the app.
 */
export function transfer(
  activity: Activity,
  { userId, payType }: Pick<Entry, 'userId' | 'payType'>,
  amount: number,
  { data, now }: Call,
) {
  const { activityTitle: activityName } = activity.settings
  const member = membership(organizingClub(activity, data), userId)
  const user = userWith(userId, data)
  if (!amount) return true
  if (payType === PAID_BY.card && member) {
    const title = `${amount > 0 ? '退款' : '费用'}：${activityName}`
    return changeCard(member, amount, { title, time: now, activityId: activity.activityId })
  }
  if (payType === PAY.points && user) return changePoints(user, amount)
  if (payType !== PAID_BY.wallet || !user) return true
  return changeWallet(user, amount, { cateName: amount > 0 ? '活动退款' : '活动费用', payType, activityName }, now)
}
