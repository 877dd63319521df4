/*
 * Registers the operations that found, edit, switch and dissolve a club, all for signed-in users.
 * Apart from publishing, which builds a new club, each handler first gets its club from
 * `ownedClubOf` or `managedClubOf` and then reads or changes that object in place. Dissolving is
 * spread over two calls: a check that reports an obstacle or a warning, and the deletion, which
 * runs the same `obstacleTo` again. Founding and editing share `sentClub`, so both read the form
 * alike.
 */
import type { ClubPaymentConfig, checkDelClub } from '@/api/club'
import { MEMBER_ROLE } from '@/common/enums'
import { managedClubOf, userWith } from '../../access'
import { fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import { isDone, isOn } from '../../data/activities'
import { balanceOf } from '../../data/clubMoney'
import { type Club, joinClub, untouchedClub } from '../../data/clubs'
import { isHeldForMembers } from '../../data/earnings'
import { sumOf } from '../../data/payments'
import { ownedClubOf } from './members'

type Switch = 'isAutoJoin' | 'isCloseRecharge' | 'isOpenEvaluate' | 'isExpandHang'

/** What the owner decides. */
export function registerClubSettings({ signedIn }: Operations) {
  signedIn('POST /vorti/club/setIsAutoJoin', (call): void => turnOver(call, 'isAutoJoin'))
  signedIn('POST /vorti/club/updateRechargeStatus', (call): void => turnOver(call, 'isCloseRecharge'))
  signedIn('POST /vorti/club/updateIsOpenEvaluate', (call): void => turnOver(call, 'isOpenEvaluate'))
  signedIn('POST /vorti/club/updateIsExpandHang', (call): void => turnOver(call, 'isExpandHang'))

  signedIn('GET /vorti/club/getAmountPath', (call): ClubPaymentConfig => {
    const { amountPath, discountRange, isHangDiscount } = managedClubOf(call)
    return { amountPath, discountRange, isHangDiscount }
  })

  signedIn('GET /vorti/club/setAmountPath', (call): void => {
    // A missing number is stored as 0. Writing goes through `ownedClubOf`, whereas reading the
    // same value above goes through `managedClubOf`.
    ownedClubOf(call).amountPath = call.query.number('amountPath') ?? 0
  })

  signedIn('POST /vorti/certification/auth', (call): void => {
    const club = ownedClubOf(call)
    if (!call.query.text('name') || !call.query.text('img')) fail('请填写完整')
    club.certificationType = 1
  })

  signedIn('POST /vorti/club/checkDelClub', (call): ReplyOf<typeof checkDelClub> => {
    const club = ownedClubOf(call)
    const reasonTips = obstacleTo(club, call)
    if (reasonTips) return { reason: 1, reasonTips }
    // Promotion money doesn't block the deletion: a balance of 30 still gives `reason` 0, with a
    // warning that it will be lost, and a balance of 0 gives no text.
    const balance = balanceOf(call.data.promotionFlow, club.id)
    return { reason: 0, reasonTips: balance > 0 ? `推广余额还有${balance}元，解散后无法使用或退回` : undefined }
  })

  signedIn('POST /vorti/club/delClub', (call): void => {
    const club = ownedClubOf(call)
    // The check is a separate call that a client may skip, and things may have changed since, so
    // the obstacles are looked for again before anything is removed.
    const obstacle = obstacleTo(club, call)
    if (obstacle) fail(obstacle)
    const { clubs, orders } = call.data
    for (const { clubId, orderSn } of orders.list) if (clubId === club.id) orders.withdraw(orderSn)
    // `indexOf` compares by identity, so `club` must be the very object in the list. For a copy it
    // would give -1, and `splice` would take out the last club instead.
    clubs.splice(clubs.indexOf(club), 1)
    call.data.weeklyActivities = call.data.weeklyActivities.filter(({ clubId }) => clubId !== club.id)
  })

  signedIn('POST /vorti/club/setClubInfo', (call): void => {
    // Who publishes for the club may add a sport.
    Object.assign(managedClubOf(call), sentClub(call))
  })

  signedIn('POST /vorti/club/publish', (call): void => {
    const { data, user, now } = call
    // Later spreads win: the form replaces the defaults, and id and owner come last. The counter
    // is raised before use, so after 7 the club gets 8, and deleting a club doesn't free its
    // number.
    const club: Club = {
      ...untouchedClub(),
      pics: [],
      ...sentClub(call),
      id: ++data.lastClubId,
      ownerId: user.userId,
    }
    data.clubs.push(club)
    // The founder becomes a member like others, and the role is set on the membership that
    // `joinClub` returns.
    joinClub(club, user.userId, now).memberRole = MEMBER_ROLE.owner
  })
}

/**
 * The caller sends no wanted value: unset or 0 becomes 1, and 1 becomes 0. Sending the same call
 * twice therefore restores the old state.
 */
function turnOver(call: SignedInCall, field: Switch) {
  const club = ownedClubOf(call)
  club[field] = club[field] ? 0 : 1
}

/** Why the club can't be dissolved yet. */
function obstacleTo({ id, members, former }: Club, { data, now }: SignedInCall) {
  // The first obstacle found is the one reported, in this order: running activities, payments not
  // yet collected, cards of members, cards of former members.
  const own = data.activities.filter(({ settings }) => settings.clubId === id)
  if (own.some((activity) => isOn(activity, now))) return '俱乐部还有未结束的活动，暂时不能解散'
  const uncollected = own.find(
    (activity) => isDone(activity, now) && isHeldForMembers(activity) && sumOf(activity.payments) > 0,
  )
  if (uncollected) {
    const { activityTitle } = uncollected.settings
    return `“${activityTitle}”还未收款，成员支付的费用未结清，请先发起收款，再解散俱乐部`
  }
  if (members.some(({ amount }) => amount > 0)) return '部分成员的会员卡还有余额，请先退还，再解散俱乐部'
  // Former members without money left drop out here. With no names remaining the result is
  // undefined, which both callers take as leave to dissolve.
  const names = former.flatMap(({ userId, amount }) => (amount > 0 ? (userWith(userId, data)?.nickName ?? []) : []))
  return names.length
    ? `${names.join('、')}已退出俱乐部，会员卡还有余额。请联系对方重新加入，退还后再解散俱乐部`
    : undefined
}

function sentClub({ query }: SignedInCall) {
  // The one address text serves as the name of the place too, and missing coordinates become 0.
  const address = query.text('address')
  return {
    clubAvatar: query.text('avatar'),
    bgImg: query.text('bgImg'),
    clubName: query.text('clubName'),
    synopsis: query.text('synopsis'),
    contactPerson: query.text('contactPerson'),
    phone: query.text('phone'),
    wxCode: query.text('wxCode'),
    sportIds: query.numbers('sportIds'),
    place: {
      placeName: address,
      address,
      city: query.text('city'),
      region: query.text('region'),
      latitude: query.number('latitude') ?? 0,
      longitude: query.number('longitude') ?? 0,
    },
  } satisfies Partial<Club>
}
