import type { WalletFlowItem } from '@/api/me'
import { money } from '@/libs/money'
import type { Membership } from './clubs'
import type { User } from './users'

/** One line of a card's history; money going out is negative. */
export interface CardFlow {
  title: string
  amount: number
  time: number
  activityId?: number
  /** Why a manager adjusted it. */
  remark?: string
}

/** What a change of the wallet was for, and where the money came from or went to. */
export type WalletCause = Omit<WalletFlowItem, 'type' | 'amount' | 'currAmount' | 'createTime'>

/** The same for the wallet, with the balance after it. */
export interface WalletFlow extends WalletCause {
  amount: number
  balance: number
  time: number
}

/** How sign-ups and the wallet's lines keep the ways to pay. */
export const PAID_BY = { weChat: 0, card: 1, wallet: 3, alipay: 4, points: 6, unionPay: 8 }

/** Exact to the cent: a product like 71.175 may lie a trace below itself. */
export const cents = (amount: number) => money.round(amount.toPrecision(14))

/** Equal parts that together are the whole, to the cent. */
export const split = (amount: number, count: number) => share(amount, Array<number>(count).fill(1))

/** The same with parts like these fees; equal ones where nobody owes anything. */
export function share(amount: number, fees: number[]): number[] {
  const owed = fees.map((fee) => Math.max(0, fee))
  const total = owed.reduce((sum, fee) => sum + fee, 0)
  if (!total && fees.length) return split(amount, fees.length)
  let [weighed, given] = [0, 0]
  return owed.map((fee) => {
    const before = given
    weighed += fee
    given = cents((amount * weighed) / total)
    return cents(given - before)
  })
}

/** Changes the partner bank's sport points. False, and nothing happens, for who has too few. */
export function changePoints({ bankStaff }: User, amount: number) {
  const rest = cents((bankStaff?.points ?? 0) + amount)
  if (!bankStaff || rest < 0) return false
  bankStaff.points = rest
  return true
}

/** Changes the personal wallet. False, and nothing happens, when there is too little money. */
export function changeWallet(user: User, amount: number, cause: WalletCause, time: number) {
  const balance = cents(user.wallet + amount)
  if (amount < 0 && balance < 0) return false
  user.wallet = balance
  user.walletFlow.unshift({ ...cause, amount: cents(amount), balance, time })
  return true
}

/** The same for the member card of a club. */
export function changeCard(member: Membership, amount: number, line: Omit<CardFlow, 'amount'>) {
  const rest = cents(member.amount + amount)
  if (amount < 0 && rest < 0) return false
  member.amount = rest
  member.cardFlow.unshift({ ...line, amount: cents(amount) })
  return true
}
