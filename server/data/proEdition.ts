import type { World } from '.'
import { DAY } from '../time'
import type { Club } from './clubs'
import type { User } from './users'
import { changeWallet } from './wallets'

export const WALLET = 3
/** What a month costs that renews itself. */
export const RENEWED_PRICE = 9.9

/** Answers whether there was enough in the wallet. */
export const payPro = (user: User, { clubName }: Club, price: number, now: number) =>
  changeWallet(user, -price, { cateName: '俱乐部专业版', payType: WALLET, remark: clubName }, now)

/** Five days before its end, who has switched the renewal on pays for another 30 days. */
export function renewPro({ clubs, users }: Pick<World, 'clubs' | 'users'>, now: number) {
  for (const club of clubs) {
    const { pro } = club
    if (!pro || !club.isPro) continue
    const payer = users.find(({ userId }) => pro.isAutoRenewal && userId === pro.renewedBy)
    while (payer && now >= pro.expiresAt - 5 * DAY && payPro(payer, club, RENEWED_PRICE, now)) pro.expiresAt += 30 * DAY
    if (now >= pro.expiresAt) {
      club.isPro = 0
      pro.isAutoRenewal = 0
    }
  }
}
