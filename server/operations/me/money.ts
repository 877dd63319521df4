/*
 * Covers the money side of an account: wallet history, withdrawals and the bills of activities.
 * Wallet and withdrawal handlers work on the signed-in user, whereas bills depend on the caller's
 * role in the activity. A withdrawal passes a chain of checks before it is created, and its
 * progress is later derived from the stored record. Lists are filtered and sorted before they are
 * paged.
 */
import type { ActivityBill, ActivityBillFlow, WalletFlowItem, WithdrawProgress } from '@/api/me'
import { PAYMENT } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { managedActivityOf, managerRole } from '../../access'
import { fail, type Operations, pageOf } from '../../call'
import { cents } from '../../data/wallets'
import { type Withdrawal, WITHDRAW_LIMITS } from '../../data/withdrawals'
import { billOf, expenses, incomes } from '../../records/bill'
import { dateText, dateTimeText } from '../../time'

/**
 * Used both ways: as the requested type of a withdrawal and as the transferType in its progress,
 * where 1 means that no card is involved.
 */
const TO_CARD = 2

/** The wallet's history, withdrawals, and what activities brought to their organisers. */
export function registerMoney({ signedIn }: Operations) {
  signedIn('GET /vorti/wallet/flow', ({ user, query }): PageResult<WalletFlowItem> =>
    pageOf(
      user.walletFlow.map(({ amount, balance: currAmount, time, ...cause }): WalletFlowItem => {
        // The sign moves into type: a change of -500 goes out as type false with amount 500. A
        // change of zero counts as outgoing.
        return { ...cause, type: amount > 0, amount: Math.abs(amount), currAmount, createTime: dateTimeText(time) }
      }),
      query,
    ),
  )

  signedIn('GET /vorti/withdraw/apply', ({ user, data, query }): void => {
    const amount = cents(query.number('amount') ?? 0)
    const isToCard = query.number('type') === TO_CARD
    // The owner is part of the search, so another user's bankId finds no card.
    const card = data.bankCards.find(({ id, userId }) => id === query.number('bankId') && userId === user.userId)
    if (!user.certificate) fail('请先完成实名认证')
    if (isToCard && !card) fail('请先绑定银行卡')
    if (amount <= 0) fail('提现金额不能为0')
    // The limit depends on where the money goes, so the card and the other way each have their own
    // maximum.
    if (amount > WITHDRAW_LIMITS[isToCard ? 'bankMaxAmount' : 'wxMaxAmount']) fail('超出单笔提现限额')
    // The card is passed only for a transfer to it, because progressOf later tells the two ways
    // apart by its presence. A falsy result from create is reported as too low a balance.
    if (!data.withdrawals.create(user, amount, isToCard ? card : undefined)) fail('可提现余额不足')
  })

  // The last withdrawal in the user's list is the one shown, and a user without any gets an error.
  signedIn('GET /vorti/withdraw/auditProgress', ({ user, data }): WithdrawProgress =>
    progressOf(data.withdrawals.of(user).at(-1) ?? fail('暂无提现记录')),
  )

  signedIn('GET /vorti/activityBill/actBillByUid', (call): PageResult<ActivityBill> => {
    const { data, query } = call
    const [paymentType, day] = [query.number('paymentType'), query.text('activityDate')]
    // Only role 1 is let through here; a different truthy role is not enough for this list.
    const found = data.activities
      .filter((activity) => managerRole(activity, call) === 1)
      .filter(({ settings }) => settings.paymentType !== PAYMENT.offline)
      .filter(({ settings }) => paymentType === undefined || settings.paymentType === paymentType)
      .filter(({ start }) => !day || dateText(start) === day)
      .toSorted((a, b) => b.start - a.start)
    // Paging comes before the bills are built, so they are worked out just for the activities on
    // the requested page.
    const { records, ...page } = pageOf(found, query)
    return { ...page, records: records.map((activity) => billOf(activity)) }
  })

  signedIn('GET /vorti/activityBill/billInfoByActId', (call): ActivityBill => billOf(managedActivityOf(call)))

  signedIn('GET /vorti/activityBill/actBillFlow', (call): PageResult<ActivityBillFlow> => {
    const { query } = call
    const activity = managedActivityOf(call)
    const [channel, type] = [query.number('refundChannel'), query.number('refundType')]
    // A missing type or 0 selects the expenses, other numbers the incomes.
    const flows = query.number('type') ? incomes(activity, call) : expenses(activity, call)
    // The flows are ordered by comparing createTime as text, latest first, which relies on a
    // format that sorts like the time itself.
    return pageOf(
      flows
        .filter(({ refundChannel }) => channel === undefined || refundChannel === channel)
        .filter(({ refundType }) => type === undefined || refundType === type)
        .toSorted((a, b) => b.createTime.localeCompare(a.createTime)),
      query,
    )
  })
}

/**
 * Builds the three steps of the progress display. For a card the second step carries the time of
 * the request at once; otherwise it stays empty, like the third, until the withdrawal is decided.
 */
function progressOf({ user, amount, card, orderNo, status, createdAt, decidedAt }: Withdrawal): WithdrawProgress {
  const createTime = dateTimeText(createdAt)
  const decided = decidedAt ? dateTimeText(decidedAt) : undefined
  return {
    status,
    transferType: card ? TO_CARD : 1,
    incomeName: card?.bankName,
    incomeAccount: card?.bankCode,
    orderNo,
    createTime,
    progress: [
      { createTime, amount, phone: user.phone, nickName: user.nickName },
      { createTime: card ? createTime : decided },
      { createTime: decided },
    ],
  }
}
