import type { World } from '.'
import { DAY } from '../time'
import { type Club, managesClub } from './clubs'
import type { User } from './users'
import { changeWallet, PAID_BY } from './wallets'

/** What a month costs that renews itself. */
export const RENEWED_PRICE = 9.9

/** Answers whether there was enough in the wallet. */
export const payPro = (user: User, { clubName }: Club, price: number, now: number) =>
  changeWallet(user, -price, { cateName: '俱乐部专业版', payType: PAID_BY.wallet, remark: clubName }, now)

/** Who pays for the renewal: nobody for a club that he does not run any more. */
export const renewerOf = (club: Club, { users }: Pick<World, 'users'>) =>
  users.find(({ userId }) => userId === club.pro?.renewedBy && managesClub(club, userId))

/** Five days before its end he pays for another 30 days. */
export function renewPro(data: Pick<World, 'clubs' | 'users'>, now: number) {
  for (const club of data.clubs) {
    const { pro } = club
    if (!pro || !club.isPro) continue
    const payer = renewerOf(club, data)
    while (payer && now >= pro.expiresAt - 5 * DAY && payPro(payer, club, RENEWED_PRICE, now)) pro.expiresAt += 30 * DAY
    if (now >= pro.expiresAt) {
      club.isPro = 0
      pro.renewedBy = undefined
    }
  }
}
