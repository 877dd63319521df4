import type { Membership } from './clubs'
import type { User } from './users'

/** One line of a balance's history; money going out is negative. */
export interface WalletFlow {
  title: string
  amount: number
  time: number
}

/** Exact to the cent. */
export const cents = (amount: number) => Math.round((amount + Number.EPSILON) * 100) / 100

/** Changes the personal wallet. False, and nothing happens, when there is too little money. */
export function changeWallet(user: User, amount: number, title: string, time: number) {
  const rest = cents(user.wallet + amount)
  if (amount < 0 && rest < 0) return false
  user.wallet = rest
  user.walletFlow.unshift({ title, amount: cents(amount), time })
  return true
}

/** The same for the member card of a club. */
export function changeCard(member: Membership, amount: number, title: string, time: number) {
  const rest = cents(member.amount + amount)
  if (amount < 0 && rest < 0) return false
  member.amount = rest
  member.cardFlow.unshift({ title, amount: cents(amount), time })
  return true
}
