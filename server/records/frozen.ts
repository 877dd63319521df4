import type { FreezeItem } from '@/api/wallet'
import { PAYMENT } from '@/common/enums'
import type { SignedInCall } from '../call'
import { type Activity, activityTime } from '../data/activities'
import { ownEntry } from '../data/entries'
import { organizingClub } from '../access'
import { cents } from '../data/wallets'
import { dateTimeText, DAY } from '../time'
import { billOf } from './bill'

const MAIN_USER = 7
const TYPE = { deposit: 1, card: 2, running: 3, over: 4, person: 5, invitation: 6, prepayment: 7 }

/** The money in a user's wallet that he can neither spend nor withdraw yet. */
export function frozenOf(call: SignedInCall): FreezeItem[] {
  const { user, data, now } = call
  const others = user.userId === MAIN_USER ? samples(now) : []
  return [...data.activities.flatMap((activity) => [...paid(activity, call), ...earned(activity, call)]), ...others]
}

export const frozenAmount = (call: SignedInCall) => cents(frozenOf(call).reduce((sum, { amount }) => sum + amount, 0))

/** What he pays before the costs are known. */
function paid(activity: Activity, { user, now }: SignedInCall): FreezeItem[] {
  const { paymentType } = activity.settings
  const entry = ownEntry(activity, user.userId)
  if (!entry?.payAmount || entry.payStatus !== 1 || activity.end <= now) return []
  const common = itemOf(activity, entry.payAmount)
  if (paymentType === PAYMENT.aa) return [{ ...common, type: TYPE.deposit, reason: '活动还未结束' }]
  return paymentType === PAYMENT.settledLater ? [{ ...common, type: TYPE.prepayment, reason: '活动还未结束' }] : []
}

/** What his activities bring him, until the day after they end. */
function earned(activity: Activity, call: SignedInCall): FreezeItem[] {
  const { settings, end } = activity
  const isOwn = organizingClub(activity, call.data)?.ownerId === call.user.userId
  if (!isOwn || settings.paymentType !== PAYMENT.prepaid || end + DAY <= call.now) return []
  const common = itemOf(activity, billOf(activity, call).canWithdrawAmount)
  if (common.amount <= 0) return []
  return end > call.now
    ? [{ ...common, type: TYPE.running, reason: '未结束的活动，活动收益不可提现' }]
    : [{ ...common, type: TYPE.over, reason: '提现周期为T+1', withdrawTime: dateTimeText(end + DAY) }]
}

const itemOf = (activity: Activity, amount: number): Omit<FreezeItem, 'type'> => ({
  id: activity.activityId,
  amount,
  activityTitle: activity.settings.activityTitle,
  activityTime: activityTime(activity),
})

const samples = (now: number): FreezeItem[] => [
  { id: 'deposit', type: TYPE.deposit, amount: 20, activityTitle: '周五混双轮换局', reason: '活动还未结束' },
  { id: 'card', type: TYPE.card, amount: 300, reason: '小鹿充值会员卡', withdrawTime: dateTimeText(now + 2 * DAY) },
  {
    id: 'over',
    type: TYPE.over,
    amount: 156,
    activityTitle: '周一夜场双打',
    withdrawTime: dateTimeText(now + DAY / 2),
  },
  { id: 'person', type: TYPE.person, amount: 88.5, activityTitle: '周日晨练双打', reason: '提现周期为T+3' },
  { id: 'invitation', type: TYPE.invitation, amount: 200, reason: '邀请教练入驻奖励' },
]
