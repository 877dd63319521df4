/*
 * Explains a coupon by its category number. Category 3 opens a page with a picture, those in the
 * table show a dialog, and others do nothing.
 */
import config from '@/common/config'
import { tell } from '@/common/util'
import { usePage } from '@/libs/page'
import { setStorage } from '@/platform/storage'

/**
 * Stops in the middle of a sentence: each message goes on with where the coupon is used.
 */
const USE_UNTIL_EXPIRY = '温馨提示：请于有效期内'

interface CouponRule {
  title: string
  message: string
}

function shopRule(shop: string, address: string): CouponRule {
  return {
    title: `“${shop}买一赠一券”使用规则`,
    message: `门店名称：${shop}\n门店地址：${address}\n${USE_UNTIL_EXPIRY}到店核销使用。`,
  }
}

/** How the coupons of each category are used. */
const COUPON_RULES: Partial<Record<number, CouponRule>> = {
  1: {
    title: '“免费玩”使用规则',
    message: [
      '1、带有“免费玩”标签的活动即免费玩活动；',
      '2、您没有在对应俱乐部参加过任何活动，即可报名其发布的免费玩活动； ',
      '3、免费玩报名时不允许挂人、等位报名、代报名。',
    ].join('\n'),
  },
  4: {
    title: '“滑雪套票立减券50元”使用规则',
    message: `${USE_UNTIL_EXPIRY}进入“朗跃运动商城小程序”兑换使用。`,
  },
  5: {
    title: `“${config.ballApp.name}月度会员”使用规则`,
    message: `${USE_UNTIL_EXPIRY}在“${config.ballApp.name}”兑换使用。`,
  },
  7: shopRule('半山茶铺', '杭州市西湖区天目山路118号'),
  8: shopRule('青禾轻食', '杭州市拱墅区莫干山路66号'),
}

/** The partner card whose rules are a picture. */
const PICTURE_CARD = { cate: 3, name: '洁牙体验卡', picture: 'free-activity/tooth.jpg' }

/** Explains how a coupon or card is used. */
export function useCouponRules() {
  const page = usePage()
  return async (cate: number) => {
    if (cate === PICTURE_CARD.cate) {
      // Only the title goes along with the page, so the picture's address is put in storage before
      // it opens.
      setStorage('detailPics', config.staticUrl + PICTURE_CARD.picture)
      return void page.open('/pages/home/notice', { title: PICTURE_CARD.name })
    }
    // The table is partial, so a category without an entry gives undefined and no dialog.
    const rule = COUPON_RULES[cate]
    if (rule) await tell(rule.message, { title: rule.title, yes: '好的' })
  }
}
