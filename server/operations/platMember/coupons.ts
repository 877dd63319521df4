/*
 * Lists, shows, gives away and uses up coupons, and works out a club's free-play level from the
 * places it gave for free. A coupon starts in its club's stock, passes to a member when `holder`
 * is set, and ends when its status becomes used. Using one up takes two calls in order: the one
 * who holds it asks for the QR code, which notes its id in `shown`, and then whoever scanned it
 * verifies it.
 */
import type { ClubFreePlayInfo, PlatMemberCoupon, getClubPlatMemberListCount } from '@/api/platMember'
import { ACTIVITY_STATUS, COUPON_STATUS } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { clubWith, managedClub, managedClubOf, userWith } from '../../access'
import { pageCode } from '../../assets'
import { type Call, fail, type Operations, pageOf, type ReplyOf, type SignedInCall } from '../../call'
import { EARLIER } from '../../data/clubLife'
import { managesClub } from '../../data/clubs'
import type { Coupon } from '../../data/coupons'
import { freeFees } from '../../data/entries'
import { cents } from '../../data/wallets'
import { memberOf } from '../club/members'

/** Each level of free play takes so many more places taken for free, and so much that they have saved. */
const LEVEL_PEOPLE = 30
const LEVEL_AMOUNT = 1000

/** Coupons and cards, those of a club and those of a user. */
export function registerCoupons({ signedIn }: Operations) {
  /** Coupons whose holders have shown their codes: whoever guesses a number uses up nothing. */
  const shown = new Set<number>()

  signedIn('GET /vorti/platMember/userPlatMemberList', ({ data, user, query }): PageResult<PlatMemberCoupon> => {
    const [type, status] = [query.number('type'), query.number('couponStatus')]
    // `filter` has made a new array, so `reverse` puts the last added first without turning
    // `data.coupons` round.
    const own = data.coupons.filter(({ holder }) => holder === user.userId).reverse()
    return pageOf(
      own.filter((coupon) => coupon.type === type && coupon.couponStatus === status),
      query,
    )
  })

  // Also for the merchant who has scanned it, and for the club that has given it away.
  signedIn('GET /vorti/platMember/platMemberInfo', (call): PlatMemberCoupon => {
    const coupon = couponOf(call, 'id')
    const { holder, clubId, couponCode } = coupon
    const club = clubWith(clubId, call.data)
    const isOwn = holds(coupon, call)
    // Three callers get through: the one who holds the coupon, anyone once its code was shown, and
    // a manager of the club it came from.
    if (!isOwn && !shown.has(coupon.id) && !managesClub(club, call.user.userId)) fail('请扫描使用人出示的券码')
    const userName = userWith(holder, call.data)?.nickName ?? club?.clubName
    // The code itself goes to the holding side alone; the other two see the coupon with
    // `couponCode` undefined. A coupon in stock has no user name and shows the club's name
    // instead.
    return { ...coupon, couponCode: isOwn ? couponCode : undefined, userName }
  })

  signedIn('POST /vorti/platMember/verificationQrCode', (call): void => {
    const coupon = couponOf(call, 'platMemberId')
    if (!shown.has(coupon.id)) fail('请扫描使用人出示的券码')
    // Any non-zero status ends the call, so a second scan cannot use the coupon again. The id
    // stays in `shown`, which makes this check the one that stops repeats.
    if (coupon.couponStatus) fail(coupon.couponStatus === COUPON_STATUS.used ? '该卡券已使用' : '该卡券已失效')
    coupon.couponStatus = COUPON_STATUS.used
  })

  signedIn('GET /vorti/platMember/clubFreePlayInfo', (call): ClubFreePlayInfo => {
    const { id } = managedClubOf(call)
    // Cancelled activities give no free places towards the level.
    const held = call.data.activities.filter(
      ({ settings, activityStatus }) => settings.clubId === id && activityStatus !== ACTIVITY_STATUS.cancelled,
    )
    // Places from before the stored activities are known by number alone, so each enters as a fee
    // of 45 and is counted and summed like the rest.
    const earlier = Array.from({ length: EARLIER[id]?.freePlaces ?? 0 }, () => 45)
    const fees = [...earlier, ...held.flatMap(freeFees)]
    const totalMemberCount = fees.length
    const totalPayAmount = cents(fees.reduce((sum, fee) => sum + fee, 0))
    // Both limits must be met, so the smaller ratio decides. 65 places at 45 make 2925: 65 / 30 is
    // 2.17 and 2925 / 1000 is 2.93, which gives level 2, with 25 people and 75 in money left to
    // level 3.
    const equityLevel = Math.floor(Math.min(totalMemberCount / LEVEL_PEOPLE, totalPayAmount / LEVEL_AMOUNT))
    const nextLevel = equityLevel + 1
    // One limit may already be passed while the other holds the level back: 100 places at 10 stay
    // at level 1, and the people left to level 2 would be 60 - 100, hence the floor of 0 below.
    const nextLevelAmount = LEVEL_AMOUNT * nextLevel
    return {
      equityLevel,
      nextLevel,
      nextLevelAmount,
      totalMemberCount,
      totalPayAmount,
      leftPeopleCount: Math.max(0, LEVEL_PEOPLE * nextLevel - totalMemberCount),
      leftAmount: cents(Math.max(0, nextLevelAmount - totalPayAmount)),
      totalPromotionAmount: 20 * equityLevel,
      totalDiscountCardCount: 5 * equityLevel,
    }
  })

  signedIn('GET /vorti/platMember/clubPlatMemberList', (call): PageResult<PlatMemberCoupon> => {
    const { id } = managedClubOf(call)
    const [tab, status] = [call.query.number('tab'), call.query.number('couponStatus')]
    const found = call.data.coupons.filter(
      (one) => one.clubId === id && !one.holder && one.tab === tab && one.couponStatus === status,
    )
    return pageOf(
      found.map((coupon): PlatMemberCoupon => ({ ...coupon, isSend: coupon.couponStatus })),
      call.query,
    )
  })

  signedIn('GET /vorti/platMember/clubPlatMemberListCount', (call): ReplyOf<typeof getClubPlatMemberListCount> => {
    const { id } = managedClubOf(call)
    // Unlike the list, which takes the status from the query, the counts take unheld coupons of
    // status 0.
    const own = call.data.coupons.filter(
      ({ clubId, holder, couponStatus }) => clubId === id && !holder && !couponStatus,
    )
    return { tab1: own.filter(({ tab }) => tab === 1).length, tab2: own.filter(({ tab }) => tab === 2).length }
  })

  signedIn('POST /vorti/platMember/couponQrCode', (call): string => {
    const coupon = couponOf(call, 'platMemberId')
    if (!holds(coupon, call)) fail('卡券不存在')
    // Without this entry `verificationQrCode` refuses the coupon. The set lives in this
    // registration's memory, not in `data`, so after a restart the code has to be shown again.
    shown.add(coupon.id)
    return pageCode(`pages/mePages/write_off_coupons?scene=${coupon.id}`)
  })

  signedIn('POST /vorti/platMember/clubEquityToMember', (call): void => {
    const coupon = couponOf(call, 'platMemberId')
    const club = managedClub(call, coupon.clubId)
    // This must come before the holder is written, or a second gift would take the coupon away
    // from the first member.
    if (coupon.holder || coupon.couponStatus) fail('该卡券已发放或已失效')
    const found = memberOf(call)
    // The member is looked up from the query on its own, so the two clubs are compared to keep a
    // coupon within the club that owns it.
    if (found.club !== club) fail('成员不存在')
    // From here on `holds` answers true for this member and no longer for the club's managers.
    coupon.holder = found.member.userId
    coupon.obtainSourceText = club.clubName
  })
}

/**
 * A coupon with a holder is his alone; one without is in the hands of those who manage its club.
 */
const holds = ({ holder, clubId }: Coupon, { user, data }: SignedInCall) =>
  holder ? holder === user.userId : managesClub(clubWith(clubId, data), user.userId)

/**
 * The callers send the id under different names, so the name is passed in. An unknown id fails
 * here, and callers can rely on getting a coupon.
 */
function couponOf({ data, query }: Call, name: 'id' | 'platMemberId') {
  return data.coupons.find(({ id }) => id === query.number(name)) ?? fail('卡券不存在')
}
