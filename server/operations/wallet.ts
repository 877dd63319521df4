/*
 * Shows the wallet's balance and tops it up through an order. Creating the order changes no
 * balance; the amount is credited by the order's onPaid, once the payment is settled.
 */
import type { RechargeOption, WalletInfo } from '@/api/wallet'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import { orderStatusOf } from '../access'
import { fail, type Operations } from '../call'
import { cents, changeWallet } from '../data/wallets'

/**
 * Choices to display; createRechargeOrder takes other positive amounts too.
 */
const AMOUNTS = [50, 100, 200, 500, 1000]

/** The personal wallet. */
export function registerWallet({ open, signedIn }: Operations) {
  signedIn('GET /vorti/wallet/userWallet', ({ user }): WalletInfo => ({
    totalAmount: user.wallet,
    frozenAmount: 0,
    availableAmount: user.wallet,
  }))

  signedIn('GET /vorti/wallet/rechargeList', (): RechargeOption[] =>
    AMOUNTS.map((rechargeAmount) => ({ rechargeAmount })),
  )

  signedIn('GET /vorti/wallet/createRechargeOrder', ({ user, data, query, now }): PayOrderParams => {
    const amount = cents(query.number('rechargeAmount') ?? 0)
    // Tested after cents, so the value checked is the one charged and credited.
    if (amount <= 0) fail('请选择充值金额')
    const title = '钱包充值'
    // void discards what changeWallet returns, as onPaid gives nothing back.
    const onPaid = () => void changeWallet(user, amount, title, now)
    return data.orders.payment(data.orders.create({ userId: user.userId, title, amount, onPaid }))
  })

  open('GET /vorti/wallet/getStatus', (call): OrderStatus => orderStatusOf(call))
}
