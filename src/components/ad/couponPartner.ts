import { type CouponClaim, obtainCoffCouPon } from '@/api/ad'
import config from '@/common/config'
import { ask, tell } from '@/common/util'
import { usePage } from '@/libs/page'
import { replyOrNotice } from '@/libs/request'

/** Offers a partner's coupon, claims it and says what came of it. */
export function usePartnerCoupon() {
  const page = usePage()
  return async () => {
    const { name, fullName } = config.couponPartner
    let claim: CouponClaim | null = null
    const onYes = async () => {
      const reply = await replyOrNotice(async () => ({ claim: await obtainCoffCouPon() }))
      claim = reply?.claim ?? null
      // Without a connection the offer stays for another try.
      return reply
    }
    const question = { title: `${name}x朗跃 咖啡半价券`, yes: '立即领取', onYes }
    await page.ask(`朗跃联合${fullName}，限量发放咖啡半价券！`, question)
    if (claim && (await showOutcome(claim))) void page.open('/pages/mePages/my_card_roll')
  }
}

/** Whether the user wants to see his coupons. */
async function showOutcome({ obtainStatus, leftCount }: CouponClaim) {
  if (obtainStatus === 1) {
    const buttons = { yes: '查看我的卡券', no: '好的' }
    const isWanted = await ask('每人仅限领取1次哦，您已经领过了', { title: '温馨提示', ...buttons })
    return isWanted && leftCount !== 0
  }
  if (leftCount === 0) {
    return tell('本次活动的咖啡半价券已领完，感谢您的支持', { title: '温馨提示', yes: '好的' }).then(() => false)
  }
  const text = '请在8月20号前兑换激活，激活后14天内有效。（兑换路径：我的-我的卡券-查看券码）'
  return ask(text, { title: '恭喜领取成功', yes: '立即兑换', no: '稍后再说' })
}
