/*
 * Lists the amounts in a user's wallet that are still held back: at most one item for each
 * activity, then his other earnings. The total is summed from that same list, so the two agree.
 * Money held for members is looked at first, and the earner's share only after that.
 */
import type { FreezeItem } from '@/api/wallet'
import { PAYMENT } from '@/common/enums'
import type { SignedInCall } from '../call'
import { type Activity, activityTime } from '../data/activities'
import { earnerOf, type Earning, FROZEN, isHeldForMembers, releasedAt, worthOf } from '../data/earnings'
import { paymentsOf, sumOf } from '../data/payments'
import { cents, PAID_BY } from '../data/wallets'
import { dateTimeText } from '../time'

type Holder = Pick<SignedInCall, 'user' | 'data' | 'now'>

/** The money in a user's wallet that he can neither spend nor withdraw yet. */
export function frozenOf(call: Holder): FreezeItem[] {
  const { user, data } = call
  const others = data.earnings.filter(({ userId }) => userId === user.userId).map(earningItem)
  // `?? []` makes `flatMap` skip an activity that has no item.
  return [...data.activities.flatMap((activity) => activityItem(activity, call) ?? []), ...others]
}

export const frozenAmount = (call: Holder) => sumOf(frozenOf(call))

/** What he has paid before the costs are known, or what his activity brings him. */
function activityItem(activity: Activity, { user, data, now }: Holder): FreezeItem | undefined {
  const { activityId, settings, end, paidOut } = activity
  // Gives nothing for 0 or less: an activity worth 80 of which 80 is paid out drops from the list.
  const item = (type: number, amount: number, reason: string, withdrawTime?: string) => {
    const { activityTitle } = settings
    const common = { id: activityId, activityTitle, activityTime: activityTime(activity) }
    return amount > 0 ? { ...common, type, amount, reason, withdrawTime } : undefined
  }

  if (isHeldForMembers(activity)) {
    // Amounts are summed with their signs, so 50 paid and -20 returned leave 30.
    const own = activity.payments.filter(({ userId, payType }) => userId === user.userId && payType !== PAID_BY.card)
    const type = settings.paymentType === PAYMENT.aa ? FROZEN.deposit : FROZEN.prepayment
    return item(type, sumOf(own), end > now ? '活动还未结束' : '等待组织者发起收款')
  }
  if (earnerOf(activity, data) !== user.userId) return undefined
  const payments = paymentsOf(activity)
  const amount = cents(worthOf(payments) - paidOut)
  if (end > now) return item(FROZEN.running, amount, '未结束的活动，活动收益不可提现')
  if (settings.clubId === null) return item(FROZEN.person, amount, '提现周期为T+3')
  // One item stands for all payments of the activity, so it carries the latest of their release
  // times.
  const last = Math.max(...payments.map((payment) => releasedAt(activity, payment)))
  return item(FROZEN.over, amount, '提现周期为T+1', dateTimeText(last))
}

/**
 * The index is the place in this user's filtered list, so the id tells items apart here but
 * doesn't lead back to the stored earning.
 */
const earningItem = ({ type, amount, reason, until, cause }: Earning, index: number): FreezeItem => ({
  id: `earning-${index}`,
  type,
  amount,
  reason,
  activityTitle: cause.activityName,
  withdrawTime: dateTimeText(until),
})
