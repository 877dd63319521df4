/*
 * Lets a manager list the members of the club that organizes an activity, sign some of them up
 * together with friends, or add friends to an entry that exists already. Each handler first gets
 * the activity through managedActivityOf. Signing up runs in two phases: billOf prices the chosen
 * members and the checks go over the whole request, and then signUpMember takes the places and, if
 * cards are charged, the money. A Bill carries the result of the first phase into the second, so
 * the amount checked against a card is the amount taken from it.
 */
import type { ChosenClubMember, ClubMemberSignUpParams, SignUpClubMember } from '@/api/activity'
import type { HangPerson } from '@/api/common'
import { PAY_STATUS, PAYMENT, SIGNED_UP_BY } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { entryIn, managedActivityOf, organizingClub, userWith } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import type { Activity } from '../../data/activities'
import { visitsOf } from '../../data/attendance'
import { type Club, memberDiscount, type Membership, membership } from '../../data/clubs'
import { addEntry, groupOf, ownEntry } from '../../data/entries'
import { feeOf } from '../../data/fees'
import { payPlace } from '../../data/payments'
import { checkPlace, type Person, takePlace } from '../../data/signUps'
import { memberName } from '../../records/clubMember'
import { cents, changeCard, PAID_BY } from '../../data/wallets'

const FROM_CARDS = 1

/** A manager signs up members of his club. */
export function registerClubMembers({ signedIn }: Operations) {
  signedIn('GET /vorti/club/replaceMemberList', (call): PageResult<SignUpClubMember> => {
    const activity = managedActivityOf(call)
    const club = organizerOf(activity, call)
    const keyword = call.query.text('keyword').trim()
    // The items are built before filtering because the keyword is matched against the name as
    // shown, followed by the phone. An empty keyword keeps everybody, as every string includes the
    // empty one.
    const members = club.members
      .map((member) => memberItem(activity, club, member, call))
      .filter(({ memberName, phone }) => `${memberName} ${phone}`.includes(keyword))
    return pageOf(members, call.query, 20)
  })

  signedIn('POST /vorti/actMember/helpClubMemberSignup', (call): void => {
    const activity = managedActivityOf(call)
    const club = organizerOf(activity, call)
    const { helpClubMemberSignupList: members = [], debitType } = call.query.record<ClubMemberSignUpParams>()
    // Both conditions are needed: in an activity that is not prepaid no card is touched, whatever
    // debitType says, and the entries stay unpaid.
    const isCharged = activity.settings.paymentType === PAYMENT.prepaid && debitType === FROM_CARDS
    const bills = members.map((member) => billOf(activity, club, member, call))
    // All of them or none.
    const places = bills.flatMap((bill) => bill.places)
    // None of these places is an entry yet, so each check is also given the places before it in
    // the same request: the third one gets the first two.
    places.forEach(({ groupId }, index) => checkPlace(activity, groupId, call.now, places.slice(0, index)))
    for (const { member, total } of bills) {
      // He may have done so himself since the list was loaded, and be paying for it.
      if (ownEntry(activity, member.userId)) fail('该用户已经报名')
      if (isCharged && member.amount < total) fail(`${memberName(member, call)}的会员卡余额不足`)
    }
    // Writing starts here, after the loop above has passed every bill. A single card that is too
    // low therefore stops the request before anybody is signed up.
    for (const bill of bills) signUpMember(activity, bill, isCharged, call)
  })

  signedIn('POST /vorti/actMember/helpClubMemberHang', (call): void => {
    const activity = managedActivityOf(call)
    const { userId, groupId } = entryIn(activity, call.query.number('actMemberId'))
    const { hangPeopleDetails = [] } = call.query.record<{ hangPeopleDetails: HangPerson[] }>()
    // Friends join the group of the entry named by actMemberId and are stored under its userId,
    // which is how other code finds who brought them.
    const places = hangPeopleDetails.map(() => ({ groupId }))
    places.forEach((_, index) => checkPlace(activity, groupId, call.now, places.slice(0, index)))
    for (const { nick_name: nickname, sex, level } of hangPeopleDetails) {
      addEntry(activity, {
        userId,
        groupId,
        friend: { nickname, sex, level },
        isReplace: SIGNED_UP_BY.organiser,
        payStatus: 0,
        payType: 0,
        payAmount: groupOf(activity, groupId).applyAmount,
        createdAt: call.now,
      })
    }
  })
}

function organizerOf(activity: Activity, { data }: SignedInCall) {
  // fail never returns, so callers get a club and need no check for undefined.
  return organizingClub(activity, data) ?? fail('俱乐部不存在')
}

function memberItem(activity: Activity, club: Club, member: Membership, call: SignedInCall): SignUpClubMember {
  const { memberId, userId, discountLevel } = member
  const user = userWith(userId, call.data)
  const entry = ownEntry(activity, userId)
  // The level is that for the sport in the query, else for the activity's own. A member whose user
  // is not found is still listed, with an empty avatar and a null sex.
  return {
    memberId,
    userId,
    discountLevel,
    memberName: memberName(member, call),
    memberAvatar: user?.avatar ?? '',
    sex: user?.sex ?? null,
    phone: user?.phone,
    level: user?.levels[call.query.number('sportId') ?? activity.settings.sportId],
    activityNumber: visitsOf(club, userId, call.data.activities, call.now).length,
    discount: memberDiscount(club, member),
    isApplyed: entry ? 1 : 0,
    memberRemarkList: entry?.remarks?.map((remark, keyId) => ({ keyId, ...remark })),
  }
}

interface BilledPlace extends Person {
  payAmount: number
}

/** Of a member and the friends whom he brings. */
interface Bill {
  member: Membership
  places: BilledPlace[]
  /**
   * What the member's card must hold: his own fee and those of his friends together.
   */
  total: number
}

function billOf(activity: Activity, club: Club, chosen: ChosenClubMember, call: SignedInCall): Bill {
  // The ids are turned into numbers because they are compared strictly with those in the data.
  const member = membership(club, Number(chosen.userId)) ?? fail('该用户不是俱乐部成员')
  const common = { userId: member.userId, groupId: Number(chosen.groupId) }
  const remarks = chosen.memberRemarkList?.map(({ key, value }) => ({ key, value }))
  // The member comes first and alone carries the answers to the questions. His friends share his
  // userId and groupId and are told apart by `friend`.
  const people: Person[] = [{ ...common, remarks }]
  for (const { nick_name: nickname, sex, level } of chosen.hangPeopleVoList) {
    people.push({ ...common, friend: { nickname, sex, level } })
  }
  // Each fee is kept at 0 or above before summing, so one that came out at -5 counts as 0 and does
  // not make a friend's place cheaper.
  const fees = people.map((person) => cents(Math.max(0, feeOf(activity, person, true, call))))
  const places = people.map((person, index): BilledPlace => ({ ...person, payAmount: fees[index]! }))
  // The sum goes through cents again, since adding decimals can leave a remainder: 0.1 + 0.2 is
  // not exactly 0.3 in floating point.
  return { member, places, total: cents(fees.reduce((sum, fee) => sum + fee, 0)) }
}

function signUpMember(activity: Activity, { member, places, total }: Bill, isCharged: boolean, call: SignedInCall) {
  const { data, user, now } = call
  const { activityTitle: title } = activity.settings
  if (isCharged) {
    // The card is changed once for the whole bill, whereas the order, settled as soon as it is
    // created, belongs to the manager who makes the call.
    changeCard(member, -total, { title, time: now, activityId: activity.activityId })
    data.orders.settle(data.orders.create({ userId: user.userId, title, amount: total }).orderSn)
  }
  const common = {
    isReplace: SIGNED_UP_BY.organiser,
    createdAt: now,
    payStatus: PAY_STATUS.unpaid,
    payType: PAID_BY.card,
  }
  // Places are taken as unpaid even when the card was charged. payPlace needs the entries that
  // takePlace returns, so paying comes as a second step.
  const entries = places.map((place) => takePlace(activity, { ...place, ...common }))
  if (isCharged) for (const entry of entries) payPlace(activity, entry, PAID_BY.card, now)
}
