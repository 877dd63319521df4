/*
 * Runs the wallet with money on hold taken into account, and registers the bank card replies along
 * with its own. The stored balance is what can be spent; frozen amounts are worked out from the
 * call and added for the total. A recharge is credited only when its order is paid.
 */
import type { FreezeItem, RechargeOption, WalletInfo, WithdrawConfig } from '@/api/wallet'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import { orderStatusOf } from '../../access'
import { fail, type Operations } from '../../call'
import { cents, changeWallet, PAID_BY } from '../../data/wallets'
import { feeClassOf, WITHDRAW_LIMITS, WITHDRAWAL } from '../../data/withdrawals'
import { frozenAmount, frozenOf } from '../../records/frozen'
import { registerBankCards } from './bankCards'

const AMOUNTS = [50, 100, 200, 500, 1000]

/** The personal wallet. */
export function registerWallet(operations: Operations) {
  const { open, signedIn } = operations
  registerBankCards(operations)

  signedIn('GET /vorti/wallet/userWallet', (call): WalletInfo => {
    const { user, data } = call
    // The latest withdrawal still in review; its number lets the user open it, and without one
    // orderNo stays undefined.
    const underWay = data.withdrawals.of(user).findLast(({ status }) => status === WITHDRAWAL.inReview)
    const frozen = frozenAmount(call)
    // Frozen money is no longer part of user.wallet: 120 in the wallet and 30 frozen make a total
    // of 150, with 120 available.
    return {
      totalAmount: cents(user.wallet + frozen),
      frozenAmount: frozen,
      availableAmount: user.wallet,
      isWithdrawOrder: Boolean(underWay),
      orderNo: underWay?.orderNo,
    }
  })

  signedIn('GET /vorti/wallet/frozenList', (call): FreezeItem[] => frozenOf(call))

  // The limits are the same for everyone, while the fee class depends on the user.
  signedIn('GET /vorti/withdraw/getWithdrawConfig', ({ user }): WithdrawConfig => ({
    ...WITHDRAW_LIMITS,
    userWithdrawLimitType: feeClassOf(user),
    tips: '1、单笔提现金额<500元时，最快2小时到账\n2、每日最多提现3次',
  }))

  signedIn('GET /vorti/wallet/rechargeList', (): RechargeOption[] =>
    AMOUNTS.map((rechargeAmount) => ({ rechargeAmount })),
  )

  signedIn('GET /vorti/wallet/createRechargeOrder', ({ user, data, query, now }): PayOrderParams => {
    const amount = cents(query.number('rechargeAmount') ?? 0)
    // A missing amount became 0 above and is refused here, before an order exists.
    if (amount <= 0) fail('请选择充值金额')
    const title = '钱包充值'
    // Runs from the order book's settle, which lets a payment count once, so the credit is not
    // repeated.
    const onPaid = () => void changeWallet(user, amount, { cateName: title, payType: PAID_BY.weChat }, now)
    return data.orders.payment(data.orders.create({ userId: user.userId, title, amount, onPaid }))
  })

  open('GET /vorti/wallet/getStatus', (call): OrderStatus => orderStatusOf(call))
}
