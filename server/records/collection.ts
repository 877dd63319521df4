/*
 * Works out the collection sheet of an activity: a row for each payer, the totals, and the same
 * rows by group. `payerRecord` makes full rows, and `costsOf` adds those up before `publicRow`
 * cuts them down, so the totals are the same for a manager and a member. Amounts come from
 * `activity.dues` where a payer has one, else from the shares worked out on the spot.
 */
import type { ActivityCosts, FantasyPaymentInfo, PayPeopleInfo } from '@/api/common'
import { FREE_PLAY, PARTNER_PLATFORM, PAY_STATUS, PAYMENT, SETTLEMENT } from '@/common/enums'
import { managerRole, userWith } from '../access'
import type { SignedInCall } from '../call'
import type { Activity } from '../data/activities'
import { clubStanding, personAmount } from '../data/collections'
import { type Payer, payersOf } from '../data/entries'
import { cents } from '../data/wallets'
import { avatarOf } from './activityCard'

/** What an organiser collects after the activity: who owes what, and who has paid. */
export function collectionRecord(activity: Activity, call: SignedInCall): FantasyPaymentInfo {
  const payers = payersOf(activity)
  const all = payers.map((payer) => payerRecord(activity, payer, call))
  // The rows must keep the length and order of `payers`, because the group lists below find the
  // group of a row through its index.
  const rows = managerRole(activity, call) ? all : all.map((row) => publicRow(activity, row))
  return {
    isSendPayNotify: activity.dues ? 1 : 0,
    peopleCount: sum(all.map(({ applyCount }) => applyCount)),
    aaActivityCostDo: costsOf(activity, all),
    payPeopleInfos: rows,
    groupPayInfoList: activity.groups.map(({ groupId, groupName }): PayerGroup => ({
      groupName,
      groupPayInfoList: rows.filter((_, index) => payers[index]!.entry.groupId === groupId),
    })),
  }
}

type PayerGroup = NonNullable<FantasyPaymentInfo['groupPayInfoList']>[number]

function payerRecord(activity: Activity, { entry, people }: Payer, call: SignedInCall): PayPeopleInfo {
  const { data, user } = call
  const { userId, payType, enrollChannel } = entry
  const { nickName = '', realName, phone, sex } = userWith(userId, data) ?? {}
  const due = activity.dues?.find((one) => one.userId === userId)
  // Without a due both parts are 0. With `held` 30 and `amount` 12, `payAmount` is 42 and
  // `isAllAutoPay` is 0, since both parts are there.
  const { held = 0, amount: rest = 0 } = due ?? {}
  // A due fixes the amount, even if the shares would come out differently now. Before that it is
  // the sum over everybody the payer stands for: two people at 25 make 50.
  const amount = due ? (due.originalAmount ?? rest) : cents(sum(people.map((one) => personAmount(activity, one, data))))
  // `realAmount` is filled for this payment type alone, and `costsOf` relies on that.
  const isSettled = activity.settings.paymentType === PAYMENT.settledLater
  return {
    userId,
    nickName,
    realName,
    sex,
    avatar: avatarOf(userId, data),
    phone,
    applyCount: people.length,
    originalAmount: isSettled && !due ? undefined : amount,
    realAmount: isSettled ? amount : undefined,
    payType,
    payStatus: due?.isPaid ? PAY_STATUS.paid : PAY_STATUS.unpaid,
    payAmount: cents(held + rest),
    isAllAutoPay: held && rest ? 0 : 1,
    autoPayAmount: held,
    subPayAmount: rest,
    subPayType: due?.payType ?? null,
    ...clubStanding(activity, entry, data),
    enrollChannel,
    isSelf: userId === user.userId ? 1 : 0,
  }
}

/** Members see each other's phone numbers never, their names and amounts where the organiser shows them. */
function publicRow({ settings }: Activity, { phone: _, realName, ...row }: PayPeopleInfo): PayPeopleInfo {
  const { isRealName, isShowRealName, openAaDetail } = settings
  // Both flags are needed, and this holds for the caller's own row too.
  const named = { ...row, realName: isRealName && isShowRealName ? realName : undefined }
  if (row.isSelf || openAaDetail) return named
  // From here on fields are picked one by one, so a new field of `PayPeopleInfo` stays hidden
  // until it is named here.
  const { userId, nickName, avatar, sex, applyCount, payStatus, payType, originalAmount, enrollChannel } = named
  const common = { userId, nickName, realName: named.realName, avatar, sex, applyCount, payStatus, enrollChannel }
  // What nobody pays is no secret.
  return payType === FREE_PLAY ? { ...common, payType, originalAmount } : common
}

function costsOf(activity: Activity, rows: PayPeopleInfo[]): ActivityCosts {
  const { costs, collection, dues = [] } = activity
  const persons = sum(rows.map(({ applyCount }) => applyCount))
  const isRefund = collection?.payMode === SETTLEMENT.refund
  // When refunding, a row counts with what its due says; otherwise with its full share, which is
  // in `realAmount` or `originalAmount` depending on the payment type.
  const owed = rows.map(({ payAmount = 0, originalAmount, realAmount }) =>
    isRefund ? payAmount : (realAmount ?? originalAmount ?? 0),
  )
  const totalReceivable = cents(sum(owed))
  // The discount is for shares of the total cost, and not for who pays the partner platform.
  const isByGroup = Boolean(collection?.groupAmounts)
  const isPartner = ({ enrollChannel, realAmount }: PayPeopleInfo) =>
    enrollChannel === PARTNER_PLATFORM && realAmount !== undefined
  // Free players are left out. A partner row with a `realAmount` of 50 and another row with a
  // `payAmount` of 40 make 90.
  const discounted = rows
    .filter(({ payType }) => payType !== FREE_PLAY)
    .map((row) => (isPartner(row) ? row.realAmount : row.payAmount) ?? 0)
  // `...costs` comes first so that the figures worked out here replace stored ones. A marked due
  // adds only its `held` part to `totalReceived`: `held` 30 and `amount` 12 count as 42 when paid,
  // but as 30 when marked too.
  return {
    ...costs,
    totalCost: collection?.totalCost ?? costs?.totalCost ?? totalReceivable,
    totalMemberCount: persons,
    totalReceivable,
    // Nobody owes anything before it is sent.
    totalReceivableDiscount: !activity.dues ? undefined : isByGroup ? totalReceivable : cents(sum(discounted)),
    unitPayAmount: persons ? cents(totalReceivable / persons) : 0,
    totalReceived: cents(
      sum(dues.map(({ held = 0, amount, isPaid, isMarked }) => held + (isPaid && !isMarked ? amount : 0))),
    ),
    remark: collection?.remark,
    payMode: collection?.payMode,
  }
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)
