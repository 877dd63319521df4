import { FREE_PLAY, PAY_STATUS } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import { type Call, fail, type SignedInCall } from '../call'
import type { Activity, Entry } from './activities'
import { cardOf, membership } from './clubs'
import { payOut, worthOf } from './earnings'
import { groupOf, isWaiting } from './entries'
import { isBeforeEve } from './insurance'
import { cents, changeCard, changePoints, changeWallet, PAID_BY, share } from './wallets'
import { returnRight } from './welfarePack'

// What people pay for an activity and get back: the same way to pay has other codes at the sign-up, later, and in the
// entry. The money stays with the activity until its organiser may have it: see earnings.ts.

/** At the sign-up. */
export const PAY = { card: 0, weChat: 1, wallet: 3, points: 6 }

/** Later: for an unpaid order and for the costs. The phone takes part in WeChat and Alipay. */
const CARD_LATER = 1
export const BY_PHONE = [0, 4]

/** Why money goes back, by the `refundType` of a bill. */
export const REFUND = { surplus: 1, leaving: 3, stopped: 4, removed: 5, inVain: 7, friendLeaving: 8 } as const
/** The activity takes place, without him. */
const LEAVING: number[] = [REFUND.leaving, REFUND.friendLeaving, REFUND.removed]
export type Refund = (typeof REFUND)[keyof typeof REFUND]

/** Money that somebody paid for an activity or, below zero, got back. What is written stays; all else is sums of it. */
export interface Payment {
  userId: number
  amount: number
  /** As sign-ups keep it. */
  payType: number
  time: number
  /** The sign-up that it is for. */
  entryId?: number
  /** By member card: how many tenths of the price. */
  discount?: number
  refundType?: Refund
}

const BY_PROVIDER = [PAID_BY.weChat, PAID_BY.alipay, PAID_BY.unionPay]

/** Whoever pays in cash or plays for free has other codes. */
const isOnline = (payType: number) => Object.values(PAID_BY).includes(payType)

/** Takes the money where the user has it here. It is written down once the order stands. */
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

/** The money for a place has arrived in this way: the fee, unless somebody has paid anew for a place that he had. */
export function payPlace(activity: Activity, entry: Entry, payType: number, time: number, amount = entry.payAmount) {
  const { id: entryId, userId, groupId } = entry
  entry.payStatus = PAY_STATUS.paid
  // Who plays for free has left a deposit, or paid for his insurance.
  if (entry.payType !== FREE_PLAY) entry.payType = payType
  if (!amount || !isOnline(payType)) return
  const price = groupOf(activity, groupId).applyAmount
  const discount = payType === PAID_BY.card && price ? cents((10 * amount) / price) : undefined
  activity.payments.push({ entryId, userId, payType, amount, time, discount })
}

/** Who waits for a place may get his money back: until then it is not the activity's. */
export function paymentsOf(activity: Activity) {
  const waiting = new Set(activity.entries.filter((entry) => isWaiting(activity, entry)).map(({ id }) => id))
  return activity.payments.filter(({ entryId = 0 }) => !waiting.has(entryId))
}

export const sumOf = (payments: { amount: number }[]) => cents(payments.reduce((sum, { amount }) => sum + amount, 0))

type PayAccount = Pick<Payment, 'userId' | 'payType'>

type Moment = Pick<Call, 'data' | 'now'>

/** He has all back that he spent on his place, but for an insurance in force when he leaves what takes place. */
export function refund(activity: Activity, entry: Entry, refundType: Refund, moment: Moment) {
  if (entry.payStatus !== PAY_STATUS.paid) return
  refundFees(activity, [entry], refundType, moment)
  if (entry.premium && (isBeforeEve(activity, moment.now) || !LEAVING.includes(refundType))) {
    move(activity, entry, entry.premium, '保险退款', moment)
  }
  // Who leaves an activity that was called off has had it back already.
  entry.premium = undefined
  returnRight(entry, moment.data)
}

/**
 * What was paid for these places, and did not go back yet, goes to where it came from. Of a smaller `amount` each of
 * them gets its part.
 */
export function refundFees(
  activity: Activity,
  places: { id: number }[],
  refundType: Refund,
  moment: Moment,
  amount = Infinity,
) {
  const paid = places.flatMap(({ id }) => {
    const own = activity.payments.filter(({ entryId }) => entryId === id)
    return [...new Set(own.map(({ payType }) => payType))].map((way) => own.filter(({ payType }) => payType === way))
  })
  const fees = paid.map(sumOf)
  const cateName = refundType === REFUND.inVain ? '候补失败退费' : '活动退款'
  const back = share(Math.min(amount, sumOf(paid.flat())), fees).flatMap((part, index): Payment[] => {
    const { entryId, userId, payType } = paid[index]![0]!
    return part > 0 ? [{ entryId, userId, payType, amount: -part, time: moment.now, refundType }] : []
  })
  // What its organiser has had of it he gives back.
  const missing = cents(worthOf([...activity.payments, ...back]) - activity.paidOut)
  if (missing < 0 && !payOut(activity, missing, moment)) fail('费用已结算给组织者，其钱包余额不足，暂时无法退款')
  for (const payment of back) {
    if (move(activity, payment, -payment.amount, cateName, moment)) activity.payments.push(payment)
  }
}

/** Takes more from who has paid before, without asking him: false, and nothing happens, when he has too little here. */
export function takeMore(activity: Activity, payer: Entry, amount: number, moment: Moment) {
  const { id: entryId, userId } = payer
  // A provider would ask him.
  const payType = BY_PROVIDER.includes(payer.payType) ? PAID_BY.wallet : payer.payType
  if (!isOnline(payType) || !move(activity, { userId, payType }, -amount, '活动费用', moment)) return false
  activity.payments.push({ entryId, userId, payType, amount, time: moment.now })
  return true
}

/** What a provider gives back shows nowhere in the app. */
function move(
  activity: Activity,
  { userId, payType }: PayAccount,
  amount: number,
  cateName: string,
  { data, now }: Moment,
) {
  if (BY_PROVIDER.includes(payType)) return true
  const { activityTitle: activityName } = activity.settings
  if (payType === PAID_BY.card) {
    const card = cardOf(organizingClub(activity, data), userId)
    const title = `${amount > 0 ? '退款' : '费用'}：${activityName}`
    return card !== undefined && changeCard(card, amount, { title, time: now, activityId: activity.activityId })
  }
  const user = userWith(userId, data)
  if (!user) return false
  if (payType === PAID_BY.points) return changePoints(user, amount)
  return changeWallet(user, amount, { cateName, payType: PAID_BY.wallet, activityName }, now)
}
