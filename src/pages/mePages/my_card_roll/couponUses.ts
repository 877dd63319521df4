import config from '@/common/config'
import type { MiniProgram } from '@/platform/miniProgram'

const { couponPartner, ballApp, shopAppId } = config

/** Where a partner takes the code of a coupon: in his program, or in an app that is downloaded first. */
export interface Redemption {
  title: string
  text?: string
  note?: string
  button: string
  program?: MiniProgram
  downloadUrl?: string
}

const SHOP: Redemption = {
  title: '请复制券码后进入【朗跃运动商城小程序-我的优惠码】兑换权益（可重复兑换）',
  button: '进入商城',
  program: { appId: shopAppId, path: '/pages/jump/jump?colType=11' },
}

const BALL_APP: Redemption = {
  title: '请复制券码后',
  text: `下载并进入${ballApp.name}APP兑换权益`,
  button: `下载${ballApp.name}App`,
  downloadUrl: ballApp.downloadUrl,
}

export const CAFE: Redemption = {
  title: `${couponPartner.name}x朗跃 咖啡半价券`,
  text: `请复制券码后，打开${couponPartner.name.toLowerCase()}小程序进行兑换。`,
  note: `券状态请以${couponPartner.name}小程序为准，朗跃仅根据到期时间显示“待使用”和“已失效”。`,
  button: `打开${couponPartner.name}小程序`,
  program: { appId: couponPartner.appId, path: '/pages/regard/bigcard/bigcard' },
}

export const CAFE_CATE = 9

/** How each category is used: at a free activity, by a code that the merchant scans, or at a partner's. */
const USES: Partial<Record<number, 'activity' | 'code' | Redemption>> = {
  1: 'activity',
  2: 'code',
  3: 'code',
  4: SHOP,
  5: BALL_APP,
  6: SHOP,
  7: 'code',
  8: 'code',
  [CAFE_CATE]: CAFE,
}

export const useOf = (cate: number) => USES[cate]
