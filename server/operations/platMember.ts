/*
 * Serves the welfare pack's state, a club's free-play level, and the coupons that a club holds and
 * gives to its members. Coupons live in `data.clubCoupons`; one without a `holder` still belongs
 * to its club's stock, and setting `holder` takes it out of the lists and counts. The pack's state
 * is read from the user itself.
 */
import type { ClubFreePlayInfo, PlatMemberCoupon, PlatMemberInfo, getClubPlatMemberListCount } from '@/api/platMember'
import type { OrderStatus } from '@/common/pay'
import type { PageResult } from '@/common/request'
import { clubWith, managedClubOf, orderStatusOf } from '../access'
import { pageCode } from '../assets'
import { fail, type Operations, pageOf, type ReplyOf } from '../call'
import { managesClub } from '../data/clubs'
import { canBuyPack } from '../data/welfarePack'
import { memberOf } from './club/members'

/** The welfare pack. */
export function registerPlatMember({ open, signedIn }: Operations) {
  signedIn('GET /vorti/platMember/userPlatMemberInfo', ({ user, now }): PlatMemberInfo => {
    // A user without a pack gets zeros here, while `isOpened` tells this apart from a pack that is
    // used up.
    const { leftCount = 0, savedAmount = 0 } = user.welfarePack ?? {}
    return { isOpened: Boolean(user.welfarePack), isCanBuy: canBuyPack(user, now), leftCount, savedAmount }
  })

  signedIn('GET /vorti/platMember/clubFreePlayInfo', (call): ClubFreePlayInfo => {
    const club = managedClubOf(call)
    // The remainder keeps the figures below the next level: 47 members give 7, so 315 paid, 23
    // people and 685 left. At the most, 19 people make 855, still under 1000.
    const totalMemberCount = club.members.length % 20
    const totalPayAmount = 45 * totalMemberCount
    const nextLevelAmount = 1000
    return {
      equityLevel: 1,
      nextLevel: 2,
      nextLevelAmount,
      totalMemberCount,
      totalPayAmount,
      leftPeopleCount: 30 - totalMemberCount,
      leftAmount: nextLevelAmount - totalPayAmount,
      totalPromotionAmount: 0,
      totalDiscountCardCount: 0,
    }
  })

  signedIn('GET /vorti/platMember/clubPlatMemberList', (call): PageResult<PlatMemberCoupon> => {
    const { id } = managedClubOf(call)
    const [tab, status] = [call.query.number('tab'), call.query.number('couponStatus')]
    // Coupons given away are left out whatever their status, so this shows stock and not what
    // members hold.
    const found = call.data.clubCoupons.filter(
      (one) => one.clubId === id && !one.holder && one.tab === tab && one.couponStatus === status,
    )
    return pageOf(
      found.map((coupon): PlatMemberCoupon => ({ ...coupon, isSend: coupon.couponStatus })),
      call.query,
    )
  })

  signedIn('GET /vorti/platMember/clubPlatMemberListCount', (call): ReplyOf<typeof getClubPlatMemberListCount> => {
    const { id } = managedClubOf(call)
    // The counts cover coupons that are unheld and have status 0, split by `tab`.
    const own = call.data.clubCoupons.filter(
      ({ clubId, holder, couponStatus }) => clubId === id && !holder && !couponStatus,
    )
    return { tab1: own.filter(({ tab }) => tab === 1).length, tab2: own.filter(({ tab }) => tab === 2).length }
  })

  signedIn('POST /vorti/platMember/couponQrCode', ({ query }): string =>
    pageCode(`/pages/mePages/write_off_coupons?scene=${query.text('platMemberId')}`),
  )

  signedIn('POST /vorti/platMember/clubEquityToMember', (call): void => {
    const { data, query } = call
    const coupon = data.clubCoupons.find(({ id }) => id === query.number('platMemberId')) ?? fail('卡券不存在')
    // The right is checked against the club that owns the coupon, not against a club named in the
    // query.
    if (!managesClub(clubWith(coupon.clubId, data), call.user.userId)) fail('没有权限')
    // A coupon goes out once: a set holder or a non-zero status stops it here, before anything is
    // changed.
    if (coupon.holder || coupon.couponStatus) fail('该卡券已发放或已失效')
    coupon.holder = memberOf(call).member.userId
  })

  open('GET /vorti/platMember/getStatus', (call): OrderStatus => orderStatusOf(call))
}
