import { HOUR, MINUTE } from '../time'
import type { BankCard } from './bankCards'
import type { User } from './users'
import { cents, changeWallet } from './wallets'

/** How a withdrawal stands. */
export const WITHDRAWAL = { inReview: 0, paidOut: 1, failed: 2 }

export interface Withdrawal {
  orderNo: string
  user: User
  amount: number
  /** None: to WeChat. */
  card?: BankCard
  createdAt: number
  status: number
  decidedAt?: number
}

export const WITHDRAW_LIMITS = { wxMaxAmount: 500, bankMaxAmount: 10_000 }

/** Who has recharged much pays for his withdrawals: 2 is 1.5 %. */
export const feeClassOf = ({ userId }: User) => (userId === 9 ? 2 : 0)

const REVIEWED_AFTER = 20 * MINUTE

/** Two of each outcome: to the card of one who has one, and to WeChat. */
const SAMPLES: [userId: number, status: number][] = [
  [101, WITHDRAWAL.inReview],
  [102, WITHDRAWAL.inReview],
  [103, WITHDRAWAL.paidOut],
  [104, WITHDRAWAL.paidOut],
  [105, WITHDRAWAL.failed],
  [106, WITHDRAWAL.failed],
]

/** The last one in the main demonstration user's history. */
const PAST = { orderNo: 'TX1797901200040', amount: 300, status: WITHDRAWAL.paidOut }
const pastTimes = (now: number) => ({ createdAt: now - 59 * HOUR, decidedAt: now - 58 * HOUR })

/** The withdrawals of all users, the latest last. */
export class Withdrawals {
  readonly list: Withdrawal[] = []

  constructor(
    users: User[],
    cards: BankCard[],
    private readonly now: () => number,
  ) {
    const ownerOf = (userId: number) => users.find((user) => user.userId === userId)!
    const cardOf = (userId: number) => cards.find((card) => card.userId === userId)
    this.list.push({ ...PAST, user: ownerOf(7), card: cardOf(7), ...pastTimes(now()) })
    for (const [userId, status] of SAMPLES) {
      const user = ownerOf(userId)
      const card = cardOf(userId)
      const withdrawal = this.create(user, 30, card)
      if (withdrawal && status) this.decide(withdrawal, status)
    }
  }

  /** Nothing when there is too little money. */
  create(user: User, amount: number, card?: BankCard) {
    const createdAt = this.now()
    if (!changeWallet(user, -amount, { cateName: '提现', remark: card?.bankName ?? '微信零钱' }, createdAt)) return
    const orderNo = `TX${createdAt}${String(this.list.length + 1).padStart(4, '0')}`
    const withdrawal: Withdrawal = { orderNo, user, amount: cents(amount), card, createdAt, status: 0 }
    this.list.push(withdrawal)
    return withdrawal
  }

  /** Those of a user. What nobody has decided in time is paid out. */
  of(user: User) {
    const own = this.list.filter((one) => one.user === user)
    for (const one of own) {
      if (!one.status && this.now() >= one.createdAt + REVIEWED_AFTER) this.decide(one, WITHDRAWAL.paidOut)
    }
    return own
  }

  decide(withdrawal: Withdrawal, status: number) {
    if (withdrawal.status) return
    const { user, amount } = withdrawal
    withdrawal.status = status
    withdrawal.decidedAt = this.now()
    if (status === WITHDRAWAL.failed) changeWallet(user, amount, { cateName: '提现失败退回' }, this.now())
  }
}
