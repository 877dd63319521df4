import { PAYMENT } from '@/common/enums'
import { keeperOf, organizingClub, userWith } from '../access'
import type { Call } from '../call'
import { DAY, HOUR } from '../time'
import type { Activity } from './activities'
import { each } from './each'
import { type Payment, paymentsOf, sumOf } from './payments'
import { MAIN_USER } from './users'
import { cents, changeWallet, PAID_BY, type WalletCause } from './wallets'
import type { World } from '.'

// What people earn on the platform. It is theirs at once, and comes into their wallets some days later.

/** Why money in a wallet is frozen. */
export const FROZEN = { deposit: 1, card: 2, running: 3, over: 4, person: 5, invitation: 6, prepayment: 7 } as const

/** How long it stays so after the end of a club's activity, and otherwise. */
const CLUB_CYCLE = DAY
export const CYCLE = 3 * DAY

/** The `cate` of a line that names a club. */
const CARD_INCOME = 25

/** The fee on what comes in by WeChat. */
const FEE_RATE = 0.006

/** What somebody earned elsewhere than by an activity here. */
export interface Earning {
  userId: number
  type: (typeof FROZEN)[keyof typeof FROZEN]
  amount: number
  reason: string
  /** From then on it lies in his wallet. */
  until: number
  cause: WalletCause
}

export const feeOn = (payments: Payment[]) =>
  cents(FEE_RATE * sumOf(payments.filter(({ payType }) => payType === PAID_BY.weChat)))

/** What payments are worth to the organiser: who pays by member card has paid when he filled it. */
export function worthOf(payments: Payment[]) {
  return cents(sumOf(payments.filter(({ payType }) => payType !== PAID_BY.card)) - feeOn(payments))
}

/** A club decides whether all it earns is its owner's, or that of who answers for it. Once it is over, that stands. */
export function earnerOf(activity: Activity, data: World) {
  const club = organizingClub(activity, data)
  return activity.earnerId ?? (club?.amountPath ? club.ownerId : keeperOf(activity.publisherId, club?.id, data))
}

/** Deposits and what is settled afterwards belong to the members until the organiser has asked for his costs. */
export function isHeldForMembers({ settings: { paymentType }, dues }: Activity) {
  return !dues && (paymentType === PAYMENT.aa || paymentType === PAYMENT.settledLater)
}

/** When the organiser may have a payment. */
export function releasedAt({ end, settings }: Activity, { time }: Payment) {
  return Math.max(end, time) + (settings.clubId === null ? CYCLE : CLUB_CYCLE)
}

/** What of an activity's money is the organiser's by now. What went back since comes first from what he has not had. */
export function releasedOf(activity: Activity, now: number) {
  if (isHeldForMembers(activity)) return 0
  const payments = paymentsOf(activity)
  const released = payments.filter((payment) => payment.amount > 0 && releasedAt(activity, payment) <= now)
  return Math.min(worthOf(released), worthOf(payments))
}

/** To its organiser; below zero he gives it back. False, and nothing happens, when he has too little. */
export function payOut(activity: Activity, amount: number, { data, now }: Pick<Call, 'data' | 'now'>) {
  const user = userWith(earnerOf(activity, data), data)
  const cause = { cateName: amount > 0 ? '活动收入' : '活动支出', activityName: activity.settings.activityTitle }
  if (!user || !changeWallet(user, amount, cause, now)) return false
  activity.paidOut = cents(activity.paidOut + amount)
  return true
}

/** Brings into the wallets what is due; from who has had too much, because of a later refund, it is taken back. */
export function payEarnings(data: World, now: number) {
  // The club may change hands, or end, before the money is paid out.
  each(data.activities, (activity) => {
    if (activity.end <= now) activity.earnerId ??= earnerOf(activity, data)
  })
  each(data.activities, (activity) => {
    if (activity.end + CLUB_CYCLE > now) return
    const amount = cents(releasedOf(activity, now) - activity.paidOut)
    if (amount) payOut(activity, amount, { data, now })
  })
  const due = data.earnings.filter(({ until }) => until <= now)
  for (const { userId, amount, cause, until } of due) {
    const user = userWith(userId, data)
    if (user) changeWallet(user, amount, cause, until)
  }
  data.earnings = data.earnings.filter((one) => !due.includes(one))
}

/** What a member has filled his card with. */
export const cardIncome = (clubName: string, fromUserName: string): WalletCause => ({
  cate: CARD_INCOME,
  cateName: '会员卡充值',
  payType: PAID_BY.weChat,
  activityName: clubName,
  fromUserName,
})

/** 晴天 has some of each kind. */
export function createEarnings(now: number): Earning[] {
  const own = (type: Earning['type'], amount: number, hours: number, reason: string, cause: WalletCause): Earning => {
    return { userId: MAIN_USER, type, amount, until: now + hours * HOUR, reason, cause }
  }
  const income = (activityName: string) => ({ cateName: '活动收入', activityName })
  return [
    own(FROZEN.deposit, 20, 80, '活动还未结束', { cateName: '活动退款', activityName: '周五混双轮换局' }),
    own(FROZEN.card, 300, 48, '小鹿充值会员卡', cardIncome('晴天羽毛球社', '小鹿')),
    own(FROZEN.over, 156, 12, '提现周期为T+1', income('周一夜场双打')),
    own(FROZEN.person, 88.5, 30, '提现周期为T+3', income('周日晨练双打')),
    own(FROZEN.invitation, 200, 60, '邀请教练入驻奖励', { cateName: '推广返利' }),
  ]
}
