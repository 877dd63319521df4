/*
 * Sells the pro edition of a club and switches its renewal on and off. createOrder picks a plan
 * and puts the change to the club into onPaid, which goes with the order and is to run when it is
 * paid. The club's pro record holds the expiry and who renews it, and renewerOf reads the latter
 * for the other two operations.
 */
import type { ClubProInfo } from '@/api/club'
import type { PayOrderParams } from '@/common/pay'
import { clubOf, managedClubOf } from '../../access'
import { fail, type Operations } from '../../call'
import { payPro, RENEWED_PRICE, renewerOf } from '../../data/proEdition'
import { PAID_BY } from '../../data/wallets'
import { chinaTime, dateText, momentAt } from '../../time'

/** By their codes. Who buys the first lets it renew itself. */
const PLANS = {
  1: { price: RENEWED_PRICE, months: 1, isRenewed: true },
  2: { price: 14.9, months: 1, isRenewed: false },
  3: { price: 99, months: 12, isRenewed: false },
} as const

/** The pro edition of a club. */
export function registerPro({ open, signedIn }: Operations) {
  open('GET /vorti/clubPro/proInfo', (call): ClubProInfo => {
    const club = clubOf(call)
    const { clubName, clubAvatar, isPro, pro } = club
    const renewer = renewerOf(club, call.data)
    return {
      clubName,
      clubAvatar,
      isPro: isPro ? 1 : 0,
      isAutoRenewal: renewer ? 1 : 0,
      expirationDate: pro && dateText(pro.expiresAt),
      openNickName: renewer?.nickName,
    }
  })

  signedIn('POST /vorti/clubPro/createOrder', (call): PayOrderParams | undefined => {
    const { user, data, query, now } = call
    const club = managedClubOf(call)
    const { price: amount, months, isRenewed } = PLANS[query.number('type') as keyof typeof PLANS] ?? fail('请选择套餐')
    const title = `${club.clubName}专业版`
    const onPaid = () => {
      // Adds to whichever is later, the old expiry or now, so buying early loses no days: a month
      // bought on 1 May with expiry on 20 May runs to 20 June, while a lapsed edition starts from
      // now.
      const expiresAt = momentAt(chinaTime(Math.max(club.pro?.expiresAt ?? 0, now)).add(months, 'month'))
      // A plan without renewal leaves an earlier renewer in place.
      club.pro = { ...club.pro, expiresAt, renewedBy: isRenewed ? user.userId : club.pro?.renewedBy }
      club.isPro = 1
    }
    const isByWallet = query.number('payType') === PAID_BY.wallet
    // The wallet is charged before the order exists, so a short balance leaves no order behind.
    if (isByWallet && !payPro(user, club, amount, now)) fail('钱包余额不足')
    // Names the club but neither buyer nor plan, so the orders of two managers for one club share
    // it.
    const once = `pro ${club.id}`
    const order = data.orders.create({ userId: user.userId, title, amount, once, onPaid, clubId: club.id })
    if (!isByWallet) return data.orders.payment(order)
    data.orders.settle(order.orderSn)
  })

  signedIn('POST /vorti/clubPro/updateAutoRenewalStatus', (call): void => {
    const club = managedClubOf(call)
    if (!club.pro) fail('请先开通专业版')
    // Any manager can stop the renewal, even one set by another; switching it on makes the caller
    // the renewer.
    club.pro.renewedBy = renewerOf(club, call.data) ? undefined : call.user.userId
  })
}
