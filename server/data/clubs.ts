import { type Code, DISCOUNT_WAY, MEMBER_ROLE } from '@/common/enums'
import type { Flag } from '@/common/request'
import type { Activity } from './activities'
import type { HeldLevel } from './memberLevels'
import type { Place } from './places'
import type { CardFlow } from './wallets'

export interface Membership {
  memberId: number
  userId: number
  memberRole: Code<typeof MEMBER_ROLE>
  /** 0 none, 1 to 6: V1 to V6. The highest of those that he holds. */
  discountLevel: number
  heldLevels: HeldLevel[]
  /** The member card's balance, in yuan. */
  amount: number
  cardFlow: CardFlow[]
  joinedAt: number
  /** By the managers who gave them. */
  remarkNames?: Record<number, string>
  blackStatus: number
}

export interface DiscountLevel {
  id: number
  discountLevel: number
  actCount: number
  rechargeAmount: number
  /** Tenths of the price, or yuan off: see `discountWay`. */
  discount: number
}

/** Switches are 0 and 1; their names are those of the club's records. */
export interface Club {
  id: number
  clubName: string
  clubAvatar: string
  bgImg: string
  synopsis: string
  pics: string[]
  sportIds: number[]
  place: Place
  contactPerson: string
  phone: string
  wxCode: string
  /** The user whose clubs the viewer sees as his own. */
  ownerId: number
  isPro: number
  /** `renewedBy`: who has switched the renewal on, and pays for it. `cardsOf`: the month whose cards it has got. */
  pro?: { expiresAt: number; renewedBy?: number; cardsOf?: string }
  isBadge: number
  /** The alliance level. */
  mainLevel: number
  subLevel: number
  insureBadge: number
  certificationType: number
  isOpenEvaluate: number
  isAutoJoin: number
  isCloseRecharge: number
  isExpandHang: number
  /** 1: the owner receives what is paid online, 0 whoever published the activity. */
  amountPath: number
  /** 1: notices may go out as messages, too. */
  smsSendStatus: Flag
  /** 0 week, 1 month, 2 quarter, 3 year. */
  settlementPeriod: number
  discountWay: Code<typeof DISCOUNT_WAY>
  /** 1: only for those who pay by member card. */
  discountRange: number
  isHangDiscount: number
  levels: DiscountLevel[]
  members: Membership[]
  /** Who left: his card waits for him. */
  former: Membership[]
}

/** How a club stands before its owner decides anything. */
export function untouchedClub() {
  return {
    isPro: 0,
    isBadge: 0,
    mainLevel: 0,
    subLevel: 0,
    insureBadge: 0,
    certificationType: 0,
    isOpenEvaluate: 1,
    isAutoJoin: 1,
    isCloseRecharge: 0,
    isExpandHang: 1,
    amountPath: 0,
    smsSendStatus: 1,
    settlementPeriod: 1,
    discountWay: 0,
    discountRange: 0,
    isHangDiscount: 0,
    levels: [],
    members: [],
    former: [],
  } satisfies Partial<Club>
}

export function membership(club: Club | undefined, userId: number | undefined) {
  return club?.members.find((member) => member.userId === userId)
}

/** The card of a member; that of somebody who left waits for him. */
export const cardOf = (club: Club | undefined, userId: number) =>
  membership(club, userId) ?? club?.former.find((one) => one.userId === userId)

/** Owner or administrator. */
export function managesClub(club: Club | undefined, userId: number | undefined) {
  const role = membership(club, userId)?.memberRole
  return role === 1 || role === 2
}

export function joinClub(club: Club, userId: number, now: number): Membership {
  const known = membership(club, userId)
  if (known) return known
  const former = club.former.find((one) => one.userId === userId)
  const member: Membership = former ?? {
    memberId: nextMemberId(club),
    userId,
    memberRole: 0,
    discountLevel: 0,
    heldLevels: [],
    amount: 0,
    cardFlow: [],
    joinedAt: now,
    blackStatus: 0,
  }
  club.former = club.former.filter((one) => one !== member)
  club.members.push(member)
  return member
}

/** His card waits for him. What he was in the club he is no more, also when he joins again. */
export function leaveClub(club: Club, userId: number, activities: Activity[]) {
  const member = membership(club, userId)
  if (!member) return
  if (managesClub(club, userId)) member.memberRole = MEMBER_ROLE.ordinary
  club.former.push(member)
  club.members = club.members.filter((other) => other !== member)
  for (const activity of activities.filter(({ settings }) => settings.clubId === club.id)) {
    activity.adminIds = activity.adminIds.filter((id) => id !== userId)
    if (activity.match) activity.match.judges = activity.match.judges.filter((judge) => judge.userId !== userId)
  }
}

function nextMemberId(club: Club) {
  return Math.max(club.id * 1000, ...[...club.members, ...club.former].map(({ memberId }) => memberId)) + 1
}

/** What a member of this level pays less: tenths of the price, or yuan off. Null without a discount. */
export function memberDiscount(club: Club, member: Membership | undefined) {
  const discount = club.levels.find(({ discountLevel }) => discountLevel === member?.discountLevel)?.discount ?? null
  // Owners can enter 12 tenths: nobody pays more for being a member.
  return discount && discount >= 10 && club.discountWay === DISCOUNT_WAY.rate ? null : discount
}
