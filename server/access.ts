import { ACTIVITY_STATUS, COACH_OWNER, type Code, MATCH_STATUS } from '@/common/enums'
import type { OrderStatus } from '@/common/pay'
import type { Id } from '@/common/request'
import { type Call, fail, type SignedInCall } from './call'
import type { World } from './data'
import type { Activity, Entry, Group } from './data/activities'
import { type Club, managesClub } from './data/clubs'
import type { Coach, Institution } from './data/coaches'
import { hasMatch, type Match, type Played } from './data/matches'
import type { NewMatch } from './data/newMatches'

// Records by their ids; undefined when there is none.

export const userWith = (id: number | undefined, { users }: World) => users.find(({ userId }) => userId === id)
export const clubWith = (id: number | null | undefined, { clubs }: Pick<World, 'clubs'>) =>
  clubs.find((club) => club.id === id)
export const activityWith = (id: number | null | undefined, { activities }: World) =>
  activities.find(({ activityId }) => activityId === id)

export const listingWith = (id: number | undefined, { institutions }: World) =>
  institutions.find((one) => one.id === id)

/** The club that organises an activity; a person's has none. */
export const organizingClub = ({ settings }: Activity, data: World) => clubWith(settings.clubId, data)

/** Who answers for what somebody has made in the name of a club: he himself while he runs it, then its owner. */
export function keeperOf(makerId: number, clubId: Id | null | undefined, data: Pick<World, 'clubs'>) {
  const club = clubId ? clubWith(Number(clubId), data) : undefined
  return !club || managesClub(club, makerId) ? makerId : club.ownerId
}

// What a call is about, and what its user may manage. Without the record or the right, the call ends with a message.

export function activityOf({ data, query }: Call) {
  const id = query.number('activityId') ?? fail('请从列表中打开活动')
  return activityWith(id, data) ?? fail('活动不存在或已删除')
}

export function managedActivityOf(call: Call) {
  return managedBy(call, activityOf(call))
}

/** One that was called off, and paid back, does not come to life again. */
export const heldActivity = <Held extends Activity>(activity: Held, message = '活动已取消') =>
  activity.activityStatus === ACTIVITY_STATUS.cancelled ? fail(message) : activity

/** To set or send what is collected: once it is out, it stands. */
export function unsentActivityOf(call: Call) {
  const activity = heldActivity(managedActivityOf(call))
  return activity.dues ? fail('已发起收款，费用无法修改') : activity
}

/** A sign-up, with the activity that it is for. The id has several names. */
export function entryOf({ data, query }: Call, name: 'targetId' | 'memberId') {
  const id = query.number(name)
  const activity = data.activities.find(({ entries }) => entries.some((entry) => entry.id === id))
  return activity ? { activity, entry: entryIn(activity, id) } : fail(NO_ENTRY)
}

export function managedEntryOf(call: Call, name: 'targetId' | 'memberId') {
  const found = entryOf(call, name)
  managedBy(call, found.activity)
  return found
}

/** The activity of the match with that id. */
export function matchOf({ data, query }: Call, name = 'matchId') {
  return matchWhere(data, ({ id }) => id === query.number(name))
}

/** For who reads of it by a card or a code. */
export const heldMatchOf = (call: Call) => heldActivity(matchOf(call), '该赛事已取消')

export function managedMatchOf(call: Call, name?: string) {
  return heldActivity(managedBy(call, matchOf(call, name)))
}

/** What a match has come to stands. */
export const unfinishedMatch = (activity: Played) =>
  activity.match.matchStatus === MATCH_STATUS.finished ? fail('比赛已结束') : activity

/** Ids inside a match are found without it. */
export function matchWhere({ activities }: World, holds: (match: Match) => boolean, missing = '比赛不存在'): Played {
  return activities.filter(hasMatch).find(({ match }) => holds(match)) ?? fail(missing)
}

export const isJudge = ({ match }: Played, user: Call['user']) =>
  match.judges.some(({ userId }) => userId === user?.userId)

/** Judges may score, like the managers, until it is over. */
export function judgedBy(call: Call, activity: Played) {
  return unfinishedMatch(isJudge(activity, call.user) ? activity : managedBy(call, activity))
}

export function clubOf({ data, query }: Call) {
  return clubWith(query.number('clubId'), data) ?? fail('俱乐部不存在')
}

export const managedClubOf = (call: Call) => managedClub(call, clubOf(call).id)

/** Whatever is done in the name of a club, or with its money, asks here. */
export function managedClub({ data, user }: Call, id: Id | null | undefined, message = NO_RIGHT): Club {
  const club = clubWith(Number(id), data)
  return club && managesClub(club, user?.userId) ? club : fail(message)
}

/** Also for the temporary administrators of an activity: they read who the members are, and tell them something. */
export const helpsClub = (club: Club, { data, user }: SignedInCall) =>
  managesClub(club, user.userId) ||
  data.activities.some(({ settings, adminIds }) => settings.clubId === club.id && adminIds.includes(user.userId))

/** Everybody publishes for himself, for the clubs that he runs and for the coaches whom he represents. */
export function checkOrganizer(call: SignedInCall, { clubId, coachId }: { clubId?: Id | null; coachId?: Id | null }) {
  if (clubId) managedClub(call, clubId)
  if (coachId && !call.data.coaches.some((coach) => coach.id === Number(coachId) && representsCoach(coach, call)))
    fail(NO_RIGHT)
}

/** A ticket on sale, by the `ticketsId`, and its venue. */
export function ticketOffer({ data, query }: Call) {
  const id = query.number('ticketsId')
  for (const venue of data.venues) {
    const ticket = venue.tickets.find(({ ticketsId }) => ticketsId === id)
    if (ticket) return { venue, ticket }
  }
  return fail('门票不存在')
}

/** All orders lie in one book, whatever they buy. */
export function orderStatusOf({ data, query }: Call): OrderStatus {
  return data.orders.status(query.text('orderNo'))
}

/** Nobody withdraws a stranger's order: its number is a time and a count. */
export function ownOrderSn({ data, user, query }: SignedInCall) {
  const order = data.orders.find(query.text('orderSn'))
  return order?.userId === user.userId ? order.orderSn : fail('订单不存在')
}

const NO_ENTRY = '该用户已取消报名'
const NO_RIGHT = '没有权限'

export function entryIn({ entries }: Activity, id: number | undefined): Entry {
  return entries.find((entry) => entry.id === id) ?? fail(NO_ENTRY)
}

export function groupIn({ groups }: Activity, id: number | undefined): Group {
  return groups.find(({ groupId }) => groupId === id) ?? fail('分组不存在')
}

/** 1 who answers for it and the club's owner, 2 an administrator of the club, 3 a temporary one, 0 none. */
export function managerRole(activity: Activity, call: Pick<Call, 'user' | 'data'>) {
  const club = organizingClub(activity, call.data)
  const userId = call.user?.userId
  if (userId === undefined) return 0
  if (isPublisher(activity, call) || userId === club?.ownerId) return 1
  if (managesClub(club, userId)) return 2
  return activity.adminIds.includes(userId) ? 3 : 0
}

export function managedBy<Managed extends Activity>(call: Call, activity: Managed): Managed {
  return managerRole(activity, call) ? activity : fail(NO_RIGHT)
}

/** Who answers for it: what its publisher alone may do goes with that. */
export const isPublisher = ({ publisherId, settings }: Activity, { user, data }: Pick<Call, 'user' | 'data'>) =>
  user?.userId === keeperOf(publisherId, settings.clubId, data)

/** In the lists of clubs, venues and coaches. Whoever follows a link sees it in any case. */
export const isShown = (activity: Activity, call: Call) =>
  Boolean(activity.settings.isOpenSign) || managerRole(activity, call) > 0

/** Of a match that stands on its own. */
export const organizerOf = ({ organizerId, form }: NewMatch, data: World) =>
  keeperOf(organizerId, form.organizerType === 'CLUB' ? form.clubId : null, data)

// Coaches, and the institutions and clubs that employ them.

export const ownerKind = ({ clubId }: Institution) => (clubId ? COACH_OWNER.club : COACH_OWNER.institution)

/** The listing of a club goes with the club. */
export const runsListing = ({ userId, clubId }: Institution, { user, data }: Call) =>
  user !== undefined && keeperOf(userId, clubId, data) === user.userId

/** He himself, or whose coach he is. */
export function managesCoach({ userId, institutionId }: Coach, call: Call) {
  const employer = institutionId ? listingWith(Number(institutionId), call.data) : undefined
  return institutionId ? employer !== undefined && runsListing(employer, call) : userId === call.user?.userId
}

/** Also he himself where an employer looks after him: both publish his trainings and promote him. */
export const representsCoach = (coach: Coach, call: Call) =>
  coach.userId === call.user?.userId || managesCoach(coach, call)

export function ownCoach(call: SignedInCall, id: number | undefined) {
  const coach = call.data.coaches.find((one) => one.id === id)
  return coach && managesCoach(coach, call) ? coach : fail('教练信息不存在')
}

export function ownListing(call: SignedInCall, id: number | undefined, kind: Code<typeof COACH_OWNER>) {
  const listing = listingWith(id, call.data)
  return listing && runsListing(listing, call) && ownerKind(listing) === kind ? listing : fail('入驻信息不存在')
}
