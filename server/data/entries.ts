import { FREE_PLAY, PAY_STATUS } from '@/common/enums'
import type { SignedInCall } from '../call'
import { pick } from '../pick'
import { HOUR } from '../time'
import { type Activity, type Entry, type Group, isDone } from './activities'
import { isTeamContest } from './competitions'

// Who takes part in an activity. Counts and waiting lists are never stored: they follow from the entries' order.

/** Without an id, or with a wrong one, the first. */
export function groupOf(activity: Activity, groupId?: number): Group {
  return activity.groups.find((group) => group.groupId === groupId) ?? pick(activity.groups)
}

export function entriesOf(activity: Activity, groupId: number) {
  return activity.entries.filter((entry) => entry.groupId === groupId)
}

/** From then on an organiser who puts people into other groups sends nobody home. */
export const hasBegun = ({ begunAt, start }: Activity) => begunAt === start

/** Beyond the places of the group. Whoever is there once it has begun takes part. */
export function isWaiting(activity: Activity, entry: Entry) {
  const { needMemberNum } = groupOf(activity, entry.groupId)
  return !hasBegun(activity) && entriesOf(activity, entry.groupId).indexOf(entry) >= needMemberNum
}

/** Those who take part: everybody who is not waiting. */
export function participants(activity: Activity) {
  return activity.entries.filter((entry) => !isWaiting(activity, entry))
}

/** The fees of those who take part by a free-play right. */
export const freeFees = (activity: Activity) =>
  participants(activity)
    .filter(({ payType }) => payType === FREE_PLAY)
    .map(({ groupId }) => groupOf(activity, groupId).applyAmount)

/** How many take part, also in a public competition, which keeps entries of its own. */
export const countPeople = (activity: Activity) =>
  activity.competition?.entries.flatMap(({ people }) => people).length ?? participants(activity).length

/** How many of the places are taken: those of a team competition by teams. */
export const countTaken = (activity: Activity) =>
  activity.competition && isTeamContest(activity.competition)
    ? activity.competition.teams.length
    : countPeople(activity)

export function needMemberNum({ groups }: Activity) {
  return groups.reduce((sum, group) => sum + group.needMemberNum, 0)
}

export function isFull(activity: Activity, userId?: number) {
  return activity.groups.every(
    ({ groupId, needMemberNum }) => rivalsOf(activity, groupId, userId).length >= needMemberNum,
  )
}

/** Those whose places this user cannot have. What he has not paid yet he gives back by signing up anew. */
export function rivalsOf(activity: Activity, groupId: number, userId?: number) {
  return entriesOf(activity, groupId).filter((entry) => entry.userId !== userId || !isUnpaid(entry))
}

/** The user's own entry, not those of his friends. */
export function ownEntry(activity: Activity, userId: number | undefined) {
  return activity.entries.find((entry) => entry.userId === userId && !entry.friend)
}

export function friendEntries(activity: Activity, userId: number | undefined) {
  return activity.entries.filter((entry) => entry.userId === userId && entry.friend)
}

export function addEntry(activity: Activity, entry: Omit<Entry, 'id'>): Entry {
  const added = { id: ++activity.lastEntryId, ...entry }
  activity.entries.push(added)
  return added
}

/** Frees the place; the first one waiting in the group moves up. */
export function removeEntry(activity: Activity, entry: Entry, now: number) {
  activity.entries = activity.entries.filter((one) => one !== entry)
  activity.cancelled.unshift({ ...entry, cancelledAt: now })
}

/** He comes after those who are there: nobody loses his place to him. */
export function moveEntry(activity: Activity, entry: Entry, { groupId }: Group) {
  if (entry.groupId === groupId) return
  entry.groupId = groupId
  activity.entries = [...activity.entries.filter((one) => one !== entry), entry]
}

/** Its order keeps the place for a while. Where nothing is paid here, or the organiser says when, there is none. */
export const isUnpaid = ({ payStatus, expiresAt }: Entry) => payStatus === PAY_STATUS.unpaid && expiresAt !== undefined

/** Unpaid sign-ups give their place back when their time is over. */
export function dropExpired(activities: Activity[], now: number) {
  for (const activity of activities) {
    activity.entries = activity.entries.filter((entry) => !isUnpaid(entry) || (entry.expiresAt ?? 0) > now)
  }
}

/** Until the set hours before the start; those who wait may always leave. */
export function isCanCancel(activity: Activity, entry: Entry, now: number) {
  return isWaiting(activity, entry) || isOpenToCancel(activity, now)
}

export const isOpenToCancel = ({ start, settings }: Activity, now: number) =>
  now < start - (settings.cancelApplyDeadline ?? 0) * HOUR

/** Who pays together: a member, and the friends whom he signed up. He may have left them there alone. */
export interface Payer {
  entry: Entry
  people: Entry[]
}

export function payersOf(activity: Activity): Payer[] {
  const all = participants(activity)
  return [...new Set(all.map(({ userId }) => userId))].map((userId) => {
    const people = all.filter((entry) => entry.userId === userId)
    return { entry: people.find(({ friend }) => !friend) ?? people[0]!, people }
  })
}

export const payerEntry = (activity: Activity, userId: number | undefined) =>
  payersOf(activity).find(({ entry }) => entry.userId === userId)?.entry

/** Whether he has entered the competition that an activity carries. */
function isEntrant({ competition }: Activity, userId: number) {
  const { entries = [], teams = [] } = competition ?? {}
  return entries.some((entry) => entry.userId === userId) || teams.some((team) => team.leaderId === userId)
}

/** Whether he has signed up for an activity, if only a friend. */
export const hasJoined = (activity: Activity, userId: number) =>
  activity.entries.some((entry) => entry.userId === userId) || isEntrant(activity, userId)

/** The activities that the user signed up for himself. */
export function joinedActivities({ user, data }: SignedInCall) {
  return data.activities.filter((activity) => ownEntry(activity, user.userId) ?? isEntrant(activity, user.userId))
}

/** What he took part in. */
export const pastActivities = (call: SignedInCall) =>
  joinedActivities(call).filter((activity) => isDone(activity, call.now))
