/*
 * Offers fixed top-up amounts and opens a payment order for the chosen one. The wallet changes
 * when the order's onPaid callback runs, not when the order is created.
 */
import type { RechargeOption } from '@/api/wallet'
import { fail, type Operations } from '../call'
import { cents, changeWallet } from '../data/wallets'

const AMOUNTS = [50, 100, 200, 500, 1000]

/** Money for the personal wallet. */
export function registerRecharge({ signedIn }: Operations) {
  signedIn('GET /vorti/wallet/rechargeList', (): RechargeOption[] =>
    AMOUNTS.map((rechargeAmount) => ({ rechargeAmount })),
  )

  signedIn('GET /vorti/wallet/createRechargeOrder', ({ user, data, query, now }) => {
    // A missing amount counts as 0 and is refused below, as negative amounts are.
    const amount = cents(query.number('rechargeAmount') ?? 0)
    if (amount <= 0) fail('请选择充值金额')
    const title = '钱包充值'
    const onPaid = () => void changeWallet(user, amount, title, now)
    return data.orders.payment(data.orders.create({ userId: user.userId, title, amount, onPaid }))
  })
}
