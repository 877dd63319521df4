import { COUPON_KIND, COUPON_STATUS } from '@/common/enums'
import type { World } from '.'
import { DAY, dateText, monthText } from '../time'
import { type Club, managesClub } from './clubs'
import { giveCoupon } from './coupons'
import { each } from './each'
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

const CARDS_A_MONTH = 20
const DISCOUNT_CARD = { cate: 6, type: COUPON_KIND.card, cateText: '朗跃商城9折折扣卡', obtainSourceText: '朗跃平台' }

/** For its members. */
function giveCards({ id: clubId }: Club, data: World, now: number) {
  const card = { ...DISCOUNT_CARD, clubId, tab: 1, couponStatus: COUPON_STATUS.waiting }
  for (let count = 0; count < CARDS_A_MONTH; count++)
    giveCoupon({ ...card, invalidDate: dateText(now + 30 * DAY) }, data)
}

/** Five days before its end he pays for another 30 days. It holds until the end of its last day. */
export function renewPro(data: World, now: number) {
  each(data.clubs, (club) => {
    const { pro } = club
    if (!pro || !club.isPro) return
    const payer = renewerOf(club, data)
    while (payer && now >= pro.expiresAt - 5 * DAY && payPro(payer, club, RENEWED_PRICE, now)) pro.expiresAt += 30 * DAY
    if (dateText(now) > dateText(pro.expiresAt)) {
      club.isPro = 0
      pro.renewedBy = undefined
    } else if (pro.cardsOf !== monthText(now)) {
      pro.cardsOf = monthText(now)
      giveCards(club, data, now)
    }
  })
}
