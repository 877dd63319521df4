/*
 * Turns the payments of an activity into the organiser's bill: a summary, the money that came in
 * and the money that went out. The sign of a payment's amount decides which list it belongs to,
 * and `flowOf` then shows the amount without its sign. The WeChat fee is worked out from the
 * payments as a whole, so `expenses` adds a row of its own for it, ahead of the others.
 */
import type { ActivityBill, ActivityBillFlow } from '@/api/me'
import { userWith } from '../access'
import type { Call } from '../call'
import type { Activity } from '../data/activities'
import { feeOn, worthOf } from '../data/earnings'
import { countPeople, groupOf } from '../data/entries'
import { type Payment, paymentsOf, REFUND, sumOf } from '../data/payments'
import { PAID_BY } from '../data/wallets'
import { dateText, dateTimeText, timeText, weekday } from '../time'

/** The `refundType` of the fee. */
const FEE = 6
/**
 * Keyed by `refundType`; a type without an entry here gives a row whose `cateName` is undefined.
 */
const EXPENSES: Record<number, string> = {
  [REFUND.surplus]: '活动支出',
  [REFUND.leaving]: '参与活动取消退款',
  [REFUND.stopped]: '组织活动取消退款',
  [REFUND.removed]: '活动减员退款',
  [FEE]: '微信手续费扣除',
  [REFUND.inVain]: '候补失败退费',
  [REFUND.friendLeaving]: '取消挂人退款',
}

interface Flow extends ActivityBillFlow {
  /** 0 WeChat, 1 a member card. */
  refundChannel?: number
  refundType?: number
}

/** What an activity brought to its organiser. */
export function billOf(activity: Activity): ActivityBill {
  const { activityId, settings, start, end } = activity
  const payments = paymentsOf(activity)
  return {
    activityId,
    activityTitle: settings.activityTitle,
    activityDate: dateText(start),
    activityDateEE: weekday(start),
    activityTime: `${timeText(start)}-${timeText(end)}`,
    paymentType: settings.paymentType,
    activityAmount: groupOf(activity).applyAmount,
    signCount: countPeople(activity),
    incomeFlow: sumOf(payments.filter(isIncome)),
    canWithdrawAmount: worthOf(payments),
  }
}

export const incomes = (activity: Activity, call: Call) =>
  paymentsOf(activity)
    .filter(isIncome)
    .map((payment): Flow => ({ ...flowOf(payment, call), payDiscount: payment.discount }))

export function expenses(activity: Activity, call: Call): Flow[] {
  const payments = paymentsOf(activity)
  const back = payments.filter((payment) => !isIncome(payment))
  const flows = back.map((payment): Flow => {
    // An outgoing payment without a type counts as surplus and so is named '活动支出'.
    const { refundType = REFUND.surplus } = payment
    return { ...flowOf(payment, call), refundType, cateName: EXPENSES[refundType] }
  })
  const amount = feeOn(payments)
  // The row below needs at least one WeChat income to take its time from, as `Math.max` of nothing
  // is -Infinity.
  if (!amount) return flows
  // The fee is dated by the latest WeChat income: with incomes at times 100 and 250 it gets 250.
  const charged = payments.filter((payment) => isIncome(payment) && payment.payType === PAID_BY.weChat)
  const fee: Flow = {
    amount,
    refundChannel: PAID_BY.weChat,
    refundType: FEE,
    cateName: EXPENSES[FEE],
    createTime: dateTimeText(Math.max(...charged.map(({ time }) => time))),
  }
  return [fee, ...flows]
}

/**
 * An amount of exactly 0 is no income, so it lands among the expenses.
 */
const isIncome = ({ amount }: Payment) => amount > 0

const flowOf = ({ userId, amount, payType, time }: Payment, { data }: Call): Flow => ({
  amount: Math.abs(amount),
  payType,
  refundChannel: payType,
  objectName: userWith(userId, data)?.nickName,
  createTime: dateTimeText(time),
})
