import type { ActivityBill, ActivityBillFlow } from '@/api/me'
import { ACTIVITY_STATUS } from '@/common/enums'
import { userWith } from '../access'
import type { Call } from '../call'
import type { Activity, Entry } from '../data/activities'
import { groupOf } from '../data/entries'
import { cents, PAID_BY } from '../data/wallets'
import { dateText, dateTimeText, timeText, weekday } from '../time'

/** The fee on what comes in by WeChat. */
const FEE_RATE = 0.006

/** The `refundType` of an expense. */
const EXPENSE = { leaving: 3, stopped: 4, fee: 6, friendLeaving: 8 }
const EXPENSE_NAMES = {
  [EXPENSE.leaving]: '参与活动取消退款',
  [EXPENSE.stopped]: '组织活动取消退款',
  [EXPENSE.fee]: '微信手续费扣除',
  [EXPENSE.friendLeaving]: '取消挂人退款',
}

interface Flow extends ActivityBillFlow {
  /** 0 WeChat, 1 a member card. */
  refundChannel?: number
  refundType?: number
}

/** What an activity brought to its organiser. */
export function billOf(activity: Activity, call: Call): ActivityBill {
  const { activityId, settings, start, end, entries } = activity
  const income = incomes(activity, call)
  const spent = expenses(activity, call)
  const online = (flows: Flow[]) => sumOf(flows.filter(({ payType }) => payType !== PAID_BY.card))
  return {
    activityId,
    activityTitle: settings.activityTitle,
    activityDate: dateText(start),
    activityDateEE: weekday(start),
    activityTime: `${timeText(start)}-${timeText(end)}`,
    paymentType: settings.paymentType,
    activityAmount: groupOf(activity).applyAmount,
    signCount: entries.length,
    incomeFlow: sumOf(income),
    canWithdrawAmount: cents(online(income) - online(spent)),
  }
}

/** The latest first. */
export function incomes(activity: Activity, call: Call): Flow[] {
  const { entries, cancelled, groups } = activity
  return [...entries, ...cancelled].filter(isPaid).map((entry): Flow => {
    const { payType, payAmount, createdAt, groupId } = entry
    const price = groups.find((group) => group.groupId === groupId)?.applyAmount
    return {
      amount: payAmount,
      payType,
      payDiscount: payType === PAID_BY.card && price ? cents((10 * payAmount) / price) : undefined,
      refundChannel: payType,
      objectName: payerOf(entry, call),
      createTime: dateTimeText(createdAt),
    }
  })
}

export function expenses(activity: Activity, call: Call): Flow[] {
  const { entries, cancelled, activityStatus, start } = activity
  const refund = (entry: Entry, refundType: number, time: number): Flow => ({
    amount: entry.payAmount,
    payType: entry.payType,
    refundChannel: entry.payType,
    refundType,
    cateName: EXPENSE_NAMES[refundType],
    objectName: payerOf(entry, call),
    createTime: dateTimeText(time),
  })
  const left = cancelled
    .filter(isPaid)
    .map((entry) => refund(entry, entry.friend ? EXPENSE.friendLeaving : EXPENSE.leaving, entry.cancelledAt))
  if (activityStatus === ACTIVITY_STATUS.cancelled) {
    return [...entries.filter(isPaid).map((entry) => refund(entry, EXPENSE.stopped, call.now)), ...left]
  }
  const byWeChat = entries.filter((entry) => isPaid(entry) && entry.payType === PAID_BY.weChat)
  const amount = cents(FEE_RATE * byWeChat.reduce((sum, { payAmount }) => sum + payAmount, 0))
  const fee: Flow = {
    amount,
    refundChannel: PAID_BY.weChat,
    refundType: EXPENSE.fee,
    cateName: EXPENSE_NAMES[EXPENSE.fee],
    createTime: dateTimeText(Math.min(start, call.now)),
  }
  return amount ? [fee, ...left] : left
}

/** Online: an organiser may also mark somebody as paid. */
const isPaid = ({ payStatus, payType, payAmount }: Entry) =>
  payStatus === 1 && payAmount > 0 && Object.values(PAID_BY).includes(payType)

const payerOf = ({ userId }: Entry, { data }: Call) => userWith(userId, data)?.nickName
const sumOf = (flows: Flow[]) => cents(flows.reduce((sum, { amount }) => sum + amount, 0))
