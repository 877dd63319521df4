/*
 * Builds the coupons that the data starts with: those a club got from the platform, those the main
 * user holds, and those that came with welfare packs. The sources are joined first and numbered
 * afterwards. Club and platform coupons count their last day from now, so waiting ones lie ahead
 * and expired ones behind.
 */
import { COUPON_KIND, COUPON_STATUS } from '@/common/enums'
import { DAY, dateText } from '../time'
import { CAFE_COUPON, type Coupon, couponCode } from './coupons'
import { MAIN_USER } from './users'
import { type Pack, packCoupons } from './welfarePack'

const { waiting, used, expired } = COUPON_STATUS
const { coupon, card } = COUPON_KIND

/** What partners and the platform itself give, by category. */
const KINDS = [
  CAFE_COUPON,
  { cate: 4, type: coupon, cateText: '滑雪套票立减券50元' },
  { cate: 5, type: coupon, cateText: '球迹月度会员' },
  { cate: 7, type: coupon, cateText: '半山茶铺买一赠一券' },
  { cate: 8, type: coupon, cateText: '青禾轻食买一赠一券' },
  { cate: 2, type: card, cateText: '场馆体验卡' },
  { cate: 3, type: card, cateText: '洁牙体验卡' },
  { cate: 6, type: card, cateText: '朗跃商城88折扣卡' },
]

export function createCoupons(packs: Pack[], now: number): Coupon[] {
  // Of the first pack both rights are spent, of the others one.
  const ofPacks = packs.flatMap((pack, index) => packCoupons(pack, now, index ? 1 : 2))
  const list = [...clubCoupons(now), ...platformCoupons(now), ...ofPacks]
  // Ids run from 1 without gaps, since giveCoupon takes the list's length plus one as the next id.
  // After 20 club and 40 platform coupons, those of the packs begin at 61.
  return list.map((one, index) => ({ ...one, id: index + 1, couponCode: couponCode(index + 1) }))
}

function clubCoupons(now: number) {
  const kinds = [{ cate: 1, type: coupon, cateText: '免费玩体验券' }, KINDS[1]!, KINDS[2]!, KINDS[7]!]
  const states = [
    { tab: 1, couponStatus: waiting, count: 12 },
    { tab: 1, couponStatus: expired, count: 2 },
    { tab: 2, couponStatus: waiting, count: 3 },
    { tab: 2, couponStatus: used, count: 2 },
    { tab: 2, couponStatus: expired, count: 1 },
  ]
  // The kinds rotate over the whole list, not within a state: the expired pair at index 12 and 13
  // gets kinds 0 and 1.
  return states
    .flatMap(({ count, ...state }) => Array.from({ length: count }, () => state))
    .map((state, index) => ({
      clubId: 2,
      ...state,
      ...kinds[index % kinds.length]!,
      invalidDate: dateText(now + (state.couponStatus === expired ? -10 : 60) * DAY),
    }))
}

/** 晴天 has each kind in each state, and some more that wait. */
function platformCoupons(now: number) {
  // The waiting rounds end in 20 to 27, 29 to 36 and 38 to 45 days.
  return [waiting, waiting, waiting, used, expired].flatMap((couponStatus, round) =>
    KINDS.map((kind, index) => ({
      ...kind,
      couponStatus,
      holder: MAIN_USER,
      obtainSourceText: index % 3 ? '朗跃平台' : '飞羽俱乐部',
      invalidDate: dateText(now + (couponStatus === expired ? -10 - index : 20 + 9 * round + index) * DAY),
    })),
  )
}
