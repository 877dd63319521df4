/*
 * Searches a club's members and lets managers and the owner change them or hand the club over.
 * Most operations start from a memberId: memberOf finds the club through it, and the helpers built
 * on memberOf add their own checks, so a handler chooses the right it demands by the lookup it
 * calls. Changes are written straight into the shared club and member objects. memberRecord and
 * activityCounts work out the figures shown for a member.
 */
import type { ClubMember, ClubMemberInfo } from '@/api/club'
import { MEMBER_ROLE } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { clubOf, helpsClub, managedClubOf, userWith } from '../../access'
import { type Call, fail, type Operations, pageOf, type SignedInCall } from '../../call'
import { visitsOf } from '../../data/attendance'
import { type Club, leaveClub, managesClub, type Membership, membership } from '../../data/clubs'
import { changeCard } from '../../data/wallets'
import { codedPhone } from '../../phone'
import { memberName } from '../../records/clubMember'
import { periodStart } from '../../time'

const NO_RIGHT = '没有权限'

type ActivityCounts = Pick<ClubMemberInfo, 'thisPeriodActCount' | 'prePeriodActCount' | 'totalActCount'>
type Found = ReturnType<typeof memberOf>

/** The people of a club, and what its managers change. */
export function registerClubMembers({ open, signedIn }: Operations) {
  open('GET /vorti/clubMember/searchMember', (call): PageResult<ClubMember> => {
    const { query } = call
    const club = clubOf(call)
    const keyword = query.text('keyword').trim()
    // Is undefined-tolerant on purpose: the search is open, so there may be no user behind the
    // call.
    const isManager = managesClub(club, call.user?.userId)
    const found = club.members
      .filter((member) => {
        const user = userWith(member.userId, call.data)
        return memberName(member, call).includes(keyword) || (isManager && user?.phone.includes(keyword))
      })
      .map((member) => memberRecord(club, member, call))
    // A missing or unknown sortCate sorts by memberId.
    const sortBy = SORTS[query.number('sortCate') ?? 1] ?? SORTS[1]!
    const sorted = found.toSorted((a, b) => sortBy(a) - sortBy(b))
    // Descending unless sortWay is 1. The reversal also turns round members with equal values, and
    // it works on the copy made by toSorted.
    return pageOf(query.number('sortWay') === 1 ? sorted : sorted.reverse(), query, 20)
  })

  signedIn('GET /vorti/clubMember/memberInfo', (call): ClubMemberInfo => {
    const { club, member } = readableMemberOf(call)
    const user = userWith(member.userId, call.data)!
    // Remark names are kept under the userId of whoever gave them, so each reader sees only his
    // own. An empty one counts as none and the nickname shows instead.
    const remarkName = member.remarkNames?.[call.user.userId]
    return {
      memberId: member.memberId,
      userId: member.userId,
      nickName: remarkName || user.nickName,
      originalNickName: remarkName ? user.nickName : undefined,
      avatar: user.avatar,
      sex: user.sex,
      phone: codedPhone(user.phone),
      memberRole: member.memberRole,
      sportLevel: user.levels[call.query.number('sportId') ?? 1],
      discountLevel: member.discountLevel,
      amount: member.amount,
      blackStatus: member.blackStatus,
      ...activityCounts(club, member.userId, call),
    }
  })

  signedIn('GET /vorti/clubMember/setAdmin', (call): void => {
    const { member } = ownedMemberOf(call)
    // Every role other than administrator, a missing one included, makes the member ordinary. The
    // owner's own role cannot be lost here, because ownedMemberOf refuses his membership.
    const isAdmin = call.query.number('role') === MEMBER_ROLE.administrator
    member.memberRole = isAdmin ? MEMBER_ROLE.administrator : MEMBER_ROLE.ordinary
  })

  signedIn('GET /vorti/clubMember/updateBlackStatus', (call): void => {
    const { member } = otherMemberOf(call)
    // Flips the status instead of setting it, so the same call sent twice changes nothing in the
    // end.
    member.blackStatus = member.blackStatus ? 0 : 1
  })

  signedIn('GET /vorti/clubMember/adminRecharge', (call): void => {
    // With true the owner may adjust his own card as well.
    const { member } = ownedMemberOf(call, true)
    const amount = call.query.number('reChargeAmount') ?? 0
    if (amount <= 0) fail('调整金额不能为0或空')
    // The amount is positive by now and type gives the direction: 50 with type 1 adds 50, while 50
    // with type 0 or none takes 50 off.
    const change = call.query.number('type') ? amount : -amount
    const line = { title: '管理员调整', time: call.now, remark: call.query.text('remark') }
    if (!changeCard(member, change, line)) fail('会员卡余额不足')
  })

  signedIn('POST /vorti/clubMember/setMemberName', (call): void => {
    const club = managedClubOf(call)
    const member = membership(club, call.query.number('userId')) ?? fail('成员不存在')
    // The spread keeps the names given by other managers and also works when there are none yet.
    member.remarkNames = { ...member.remarkNames, [call.user.userId]: call.query.text('remarkName') }
  })

  signedIn('POST /vorti/clubMember/delMemberByMid', (call): void => {
    const { club, member } = ownedMemberOf(call)
    // Money left on the card stops the removal; the owner can first take it off through
    // adminRecharge.
    if (member.amount > 0) fail('该成员的会员卡还有余额，请先退还')
    leaveClub(club, member.userId, call.data.activities)
  })

  signedIn('POST /vorti/clubMember/updateMemberSportLevel', (call): void => {
    const { user, query } = call
    // Without a memberId the user sets his own level; with one he must manage that member's club.
    // The level is stored on the user and not on the membership, so it holds in all his clubs.
    const whose = query.number('memberId') ? userWith(managedMemberOf(call).member.userId, call.data)! : user
    whose.levels[query.number('sportId') ?? 1] = query.number('level') ?? 0
  })

  signedIn('POST /vorti/club/transferenceClub', (call): void => {
    const club = ownedClubOf(call)
    const heir = club.members.find(({ memberId }) => memberId === call.query.number('newMemberId'))
    if (!heir || heir.userId === club.ownerId) fail('请选择其他成员')
    // The evenings to come, and their money, go with the weekly activities.
    for (const { clubId, latest } of call.data.weeklyActivities) {
      // Compares with club.ownerId and must therefore run before the ownership changes below.
      // Activities that have ended, or that someone else publishes, keep their publisher.
      const isHis = clubId === club.id && latest.publisherId === club.ownerId && latest.end > call.now
      if (isHis) latest.publisherId = heir.userId
    }
    // Has to come before the new ownerId is set: afterwards this lookup would find the heir, and
    // the old owner would keep the owner's role.
    membership(club, club.ownerId)!.memberRole = MEMBER_ROLE.ordinary
    heir.memberRole = MEMBER_ROLE.owner
    club.ownerId = heir.userId
  })
}

export function ownedClubOf(call: SignedInCall): Club {
  const club = clubOf(call)
  return club.ownerId === call.user.userId ? club : fail(NO_RIGHT)
}

/**
 * Checks no rights, so callers must add their own. It relies on a memberId being unique over all
 * clubs, since the first club that has it wins.
 */
export function memberOf({ data, query }: Call) {
  const id = query.number('memberId')
  const club = data.clubs.find(({ members }) => members.some(({ memberId }) => memberId === id))
  return club ? { club, member: club.members.find(({ memberId }) => memberId === id)! } : fail('成员不存在')
}

/**
 * The right is tested against the club the member was found in, whatever club the query may name.
 */
export function managedMemberOf(call: SignedInCall): Found {
  const found = memberOf(call)
  return managesClub(found.club, call.user.userId) ? found : fail(NO_RIGHT)
}

function readableMemberOf(call: SignedInCall): Found {
  const found = memberOf(call)
  return helpsClub(found.club, call) ? found : fail(NO_RIGHT)
}

/** The owner stands above what his administrators do. */
function otherMemberOf(call: SignedInCall): Found {
  const found = managedMemberOf(call)
  return found.member.userId === found.club.ownerId ? fail(NO_RIGHT) : found
}

/**
 * The caller must own the club in either case. mayBeOwner only decides whether the member may be
 * the owner himself.
 */
function ownedMemberOf(call: SignedInCall, mayBeOwner = false): Found {
  const found = mayBeOwner ? managedMemberOf(call) : otherMemberOf(call)
  return found.club.ownerId === call.user.userId ? found : fail(NO_RIGHT)
}

/**
 * The sorts work on finished records, so an amount hidden from the reader counts as 0 and the
 * order does not give it away.
 */
const SORTS: Record<number, (member: ClubMember) => number> = {
  1: ({ memberId }) => Number(memberId),
  2: ({ activityNumber = 0 }) => activityNumber,
  3: ({ amount = 0 }) => amount,
  4: ({ level = 0 }) => level,
}

/**
 * What is filled in depends on who asks: phone and blackStatus are for managers, amount is for
 * managers and the member himself, and others get undefined. Callers without a sportId in their
 * query get the level for sport 1 unless they pass another.
 */
export function memberRecord(
  club: Club,
  member: Membership,
  call: Call,
  sportId = call.query.number('sportId') ?? 1,
): ClubMember {
  const { memberId, userId, memberRole, discountLevel, amount, blackStatus } = member
  const user = userWith(userId, call.data)
  const isManager = managesClub(club, call.user?.userId)
  return {
    memberId,
    userId,
    memberName: memberName(member, call),
    memberAvatar: user?.avatar ?? '',
    sex: user?.sex,
    phone: isManager ? user?.phone : undefined,
    memberRole,
    discountLevel,
    blackStatus: isManager ? blackStatus : undefined,
    amount: isManager || userId === call.user?.userId ? amount : undefined,
    level: user?.levels[sportId],
    activityNumber: visitsOf(club, userId, call.data.activities, call.now).length,
  }
}

/** In this settlement period, in the one before, and in all. */
export function activityCounts(club: Club, userId: number, call: Call): ActivityCounts {
  const starts = visitsOf(club, userId, call.data.activities, call.now).map(({ start }) => start)
  const since = periodStart(club.settlementPeriod, call.now)
  // One step before this period lies in the previous one, so periodStart gives that one's
  // beginning. If periods were months and since were 1 March, since - 1 would fall in February and
  // give 1 February.
  const before = periodStart(club.settlementPeriod, since - 1)
  // A visit that starts exactly at since belongs to this period alone, so none is counted in both.
  return {
    thisPeriodActCount: starts.filter((start) => start >= since).length,
    prePeriodActCount: starts.filter((start) => start >= before && start < since).length,
    totalActCount: starts.length,
  }
}
