/*
 * Sells welfare packs and follows what becomes of them. A purchase adds a pack to the world's
 * `packs` and gives its coupons to the buyer. From then on the pack itself records only a refund:
 * how many rights are left, and whether they are spent or expired, is worked out from the coupons
 * with its `packId`. Sign-ups spend and return single rights by marking those coupons, so
 * `packInfo` and `packState` follow without further bookkeeping. A refund asks `packState` first
 * and then takes the coupons from their holder.
 */
import type { PlatMemberInfo } from '@/api/platMember'
import { COUPON_KIND, COUPON_STATUS, PACK_STATUS } from '@/common/enums'
import type { World } from '.'
import { userWith } from '../access'
import { fail } from '../call'
import { chinaTime, DAY, dateText } from '../time'
import type { Entry } from './activities'
import { type Coupon, giveCoupon } from './coupons'
import { MAIN_USER } from './users'
import { cents, changeWallet, PAID_BY } from './wallets'

/** A welfare pack that somebody bought. What it brought lies among his coupons. */
export interface Pack {
  id: number
  userId: number
  createdAt: number
  /** Else the phone paid. */
  isPaidByWallet?: boolean
  isRefunded?: boolean
}

export const PACK_PRICE = 19.9
const PURCHASES_A_MONTH = 2
const VALID_DAYS = 30
const RIGHTS = 2

const { waiting, used, expired } = COUPON_STATUS
const FREE_PLAY = { cate: 1, type: COUPON_KIND.coupon, cateText: '免费玩权益' }
const DISCOUNT_CARD = { cate: 6, type: COUPON_KIND.card, cateText: '朗跃商城88折扣卡' }

export function createPacks(now: number): Pack[] {
  return [
    { userId: MAIN_USER, createdAt: now - 75 * DAY },
    { userId: MAIN_USER, createdAt: now - 40 * DAY },
    { userId: 12, createdAt: now - 6 * DAY },
  ].map((pack, index) => ({ ...pack, id: index + 1 }))
}

/** What a pack brings, with so many of its rights spent. */
export function packCoupons({ id: packId, userId: holder, createdAt }: Pack, now: number, spent = 0) {
  const end = createdAt + VALID_DAYS * DAY
  // A pack bought 40 days ago comes out expired, one bought 6 days ago waiting. `buyPack` passes
  // the time of purchase as `now`, so new coupons start as waiting.
  const couponStatus = end < now ? expired : waiting
  const common = { holder, packId, couponStatus, obtainSourceText: '朗跃福利包', invalidDate: dateText(end) }
  // The last spread must stay last: it overrides the common status, so a spent right is used even
  // in an expired pack. With `spent` 1, the first right is used and has saved 45, and the second
  // keeps the common status.
  const rights = Array.from({ length: RIGHTS }, (_, index) => ({
    ...common,
    ...FREE_PLAY,
    ...(index < spent && { couponStatus: used, savedAmount: 45 }),
  }))
  return [...rights, { ...common, ...DISCOUNT_CARD }]
}

const isRight = ({ cate }: Coupon) => cate === FREE_PLAY.cate
const isWaiting = ({ couponStatus }: Coupon) => couponStatus === waiting

export const packsOf = (userId: number, { packs }: World) => packs.filter((pack) => pack.userId === userId)

export function packInfo(userId: number, data: World): PlatMemberInfo {
  const { coupons, now } = data
  const own = packsOf(userId, data)
  const rights = coupons.filter((coupon) => coupon.holder === userId && isRight(coupon))
  // The calendar month in China counts, not the last 30 days: two purchases on the 31st do not
  // stop one on the 1st.
  const isOfMonth = ({ createdAt }: Pack) => chinaTime(createdAt).isSame(chinaTime(now()), 'month')
  return {
    isOpened: own.some(({ isRefunded }) => !isRefunded),
    isCanBuy: own.filter(isOfMonth).length < PURCHASES_A_MONTH,
    leftCount: rights.filter(isWaiting).length,
    savedAmount: cents(rights.reduce((sum, { savedAmount = 0 }) => sum + savedAmount, 0)),
  }
}

export function buyPack(userId: number, isPaidByWallet: boolean, data: World) {
  // The id is the number of packs plus one, so it stays unique only as long as no pack is taken
  // out of the list.
  const pack = { id: data.packs.length + 1, userId, createdAt: data.now(), isPaidByWallet }
  data.packs.push(pack)
  for (const coupon of packCoupons(pack, pack.createdAt)) giveCoupon(coupon, data)
}

/** Spends the right that ends first on a sign-up with a fee of this amount. */
export function useRight(entry: Entry, savedAmount: number, { coupons }: World) {
  const rights = coupons.filter((coupon) => coupon.holder === entry.userId && isRight(coupon) && isWaiting(coupon))
  // `filter` has made a new array, so sorting leaves the order of the world's coupons alone. The
  // dates are compared as text.
  const [right] = rights.sort((one, other) => one.invalidDate.localeCompare(other.invalidDate))
  // Without a waiting right nothing changes, and the entry gets no `rightId`.
  if (!right) return
  Object.assign(right, { couponStatus: used, savedAmount })
  entry.rightId = right.id
}

/** He has not played for it. */
export function returnRight(entry: Entry, { coupons, now }: World) {
  const right = coupons.find(({ id }) => id === entry.rightId)
  if (!right) return
  entry.rightId = undefined
  // A right may run out while an entry holds it. Returned on its last day it is waiting again,
  // because the comparison is strict; a day later it is expired.
  const couponStatus = right.invalidDate < dateText(now()) ? expired : waiting
  Object.assign(right, { couponStatus, savedAmount: undefined })
}

/** The rights of a pack, and how its order stands. */
export function packState({ id, isRefunded }: Pack, { coupons }: World) {
  const rights = coupons.filter((coupon) => coupon.packId === id && isRight(coupon))
  // Expired rights count as left, too. One used and one expired right give a `leftCount` of 1 and
  // the status expired; two used ones give 0 and the status used.
  const leftCount = rights.filter(({ couponStatus }) => couponStatus !== used).length
  const isExpired = rights.some(({ couponStatus }) => couponStatus === expired)
  const unspent = isExpired ? PACK_STATUS.expired : PACK_STATUS.waiting
  const status = leftCount ? unspent : PACK_STATUS.used
  return { status: isRefunded ? PACK_STATUS.refunded : status, totalCount: rights.length, leftCount }
}

/** It still counts as one of the month's purchases. */
export function refundPack(pack: Pack, data: World) {
  const { status, totalCount, leftCount } = packState(pack, data)
  // Both rights must be unspent, and a pack that is already refunded has another status, so it
  // cannot be paid back twice. The lines below rely on `fail` not returning.
  if (status !== PACK_STATUS.waiting || leftCount < totalCount) fail('该订单不可退款')
  pack.isRefunded = true
  const user = userWith(pack.userId, data)
  if (pack.isPaidByWallet && user) {
    changeWallet(user, PACK_PRICE, { cateName: '福利包退款', payType: PAID_BY.wallet }, data.now())
  }
  // The coupons stay in the list with their `packId`, so `packState` still counts them. Without a
  // holder they drop out of `packInfo` and can no longer be spent by `useRight`.
  for (const coupon of data.coupons) if (coupon.packId === pack.id) coupon.holder = undefined
}
