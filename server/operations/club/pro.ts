import type { ClubProInfo } from '@/api/club'
import type { PayOrderParams } from '@/common/pay'
import { clubOf, managedClubOf, userWith } from '../../access'
import { fail, type Operations } from '../../call'
import { payPro, RENEWED_PRICE, WALLET } from '../../data/proEdition'
import { chinaTime, dateText } from '../../time'

/** By their codes. Who buys the first lets it renew itself. */
const PLANS = {
  1: { price: RENEWED_PRICE, months: 1, isAutoRenewal: 1 },
  2: { price: 14.9, months: 1, isAutoRenewal: 0 },
  3: { price: 99, months: 12, isAutoRenewal: 0 },
} as const

/** The pro edition of a club. */
export function registerPro({ open, signedIn }: Operations) {
  open('GET /vorti/clubPro/proInfo', (call): ClubProInfo => {
    const { clubName, clubAvatar, isPro, pro } = clubOf(call)
    return {
      clubName,
      clubAvatar,
      isPro: isPro ? 1 : 0,
      isAutoRenewal: pro?.isAutoRenewal ?? 0,
      expirationDate: pro && dateText(pro.expiresAt),
      openNickName: userWith(pro?.renewedBy, call.data)?.nickName,
    }
  })

  signedIn('POST /vorti/clubPro/createOrder', (call): PayOrderParams | undefined => {
    const { user, data, query, now } = call
    const club = managedClubOf(call)
    const plan = PLANS[query.number('type') as keyof typeof PLANS] ?? fail('请选择套餐')
    const { price: amount, months } = plan
    const title = `${club.clubName}专业版`
    const onPaid = () => {
      const expiresAt = chinaTime(Math.max(club.pro?.expiresAt ?? 0, now))
        .add(months, 'month')
        .valueOf()
      const renewal = plan.isAutoRenewal ? { isAutoRenewal: plan.isAutoRenewal, renewedBy: user.userId } : {}
      club.pro = { isAutoRenewal: 0, ...club.pro, expiresAt, ...renewal }
      club.isPro = 1
    }
    if (query.number('payType') !== WALLET) {
      return data.orders.payment(data.orders.create({ userId: user.userId, title, amount, onPaid, clubId: club.id }))
    }
    if (!payPro(user, club, amount, now)) fail('钱包余额不足')
    onPaid()
  })

  signedIn('POST /vorti/clubPro/updateAutoRenewalStatus', (call): void => {
    const club = managedClubOf(call)
    if (!club.pro) fail('请先开通专业版')
    const isAutoRenewal = club.pro.isAutoRenewal ? 0 : 1
    Object.assign(club.pro, { isAutoRenewal, renewedBy: call.user.userId })
  })
}
