/*
 * Registers the routes that create, list, read, edit and move a match through its states, then
 * hands the same operations object to four sibling modules. Handlers change the objects in
 * call.data.newMatches in place, so editing a match that was looked up is already the stored
 * change. The exported lookups find a match and check its organiser for the siblings too, and they
 * rely on fail not returning. The siblings import from here while being imported here; that circle
 * holds because both sides use the imports inside functions, after loading has finished.
 */
import type { EventForm, EventStatus, MatchEventDetail } from '@/pages/newMatchPages/service/records'
import type { Id, PageResult } from '@/common/request'
import { managedClub, organizerOf } from '../../access'
import { type Call, fail, type Operations, pageOf, type SignedInCall } from '../../call'
import { dayEndOf, fillUp, isStarted, type NewMatch, newMatch, players, signupOf, startOf } from '../../data/newMatches'
import { eventRecord } from '../../records/newMatch'
import { DAY } from '../../time'
import { registerReferees } from './referees'
import { registerResults } from './results'
import { registerSchedules } from './schedules'
import { registerSignups } from './signups'

/** Matches that stand on their own. Whoever watches need not be signed in. */
export function registerNewMatch(operations: Operations) {
  const { open, signedIn } = operations

  open('POST /match/api/match/events/page', (call): PageResult<MatchEventDetail> => {
    // The whole list is sorted before pageOf cuts it, so the order runs on from page to page.
    const matches = listed(call).toSorted(byStart(call.now))
    const page = pageOf(matches, call.query)
    return { ...page, records: page.records.map((match) => eventRecord(match, call)) }
  })

  open('POST /match/api/match/events/participant/count', (call): number => {
    const all = call.data.newMatches
    return all.filter((match) => isStarted(match) && isPlayer(match, call)).length
  })

  open('POST /match/api/match/events/detail', (call): MatchEventDetail => eventRecord(eventOf(call), call))

  signedIn('POST /match/api/match/events/create', (call): { matchEventId: Id } => {
    const all = call.data.newMatches
    // The new id is one above the highest present: ids 3 and 7 give 8. The 0 matters for an empty
    // list, where Math.max without arguments would be -Infinity; with it the first id is 1.
    const match = newMatch(Math.max(0, ...all.map(({ id }) => id)) + 1, call.user.userId, formOf(call))
    all.push(match)
    return { matchEventId: match.id }
  })

  signedIn('POST /match/api/match/events/update', (call): void => {
    const match = ownEventOf(call)
    if (isStarted(match)) fail('比赛已开启，无法修改')
    const form = formOf(call, match)
    const { length } = players(match)
    // The new limit must still hold the players already in: with 12 of them, 12 passes and 11
    // fails. This comes before the form is replaced, so a refused edit leaves the match as it was.
    if (form.maxParticipantCount < length) fail(`已有${length}人报名，人数不能少于${length}人`)
    // The new form has to be in place first, because the two steps below work on the match as
    // edited.
    match.form = form
    if (match.isOverdue && dayEndOf(match) > call.now) match.statusCode = 'SIGNUP_ING'
    fillUp(match)
  })

  signedIn('POST /match/api/match/events/status/change', (call): void => {
    const match = ownEventOf(call)
    const target = call.query.text('targetStatusCode') as EventStatus
    if (target === match.statusCode) return
    // CHANGES is keyed by the target, with the allowed current states as its values. A target
    // without an entry, such as PLAYING, is refused here whatever the current state.
    if (!CHANGES[target]?.includes(match.statusCode)) fail('比赛状态已变化，请刷新后重试')
    Object.assign(match, { statusCode: target, isOverdue: false })
  })

  signedIn('POST /match/api/match/events/cancel', (call): void => {
    // The flag lets a cancelled match be found as well, so cancelling twice succeeds quietly.
    const match = ownEventOf(call, true)
    if (match.statusCode === 'FINISHED') fail('比赛已结束，无法取消')
    match.statusCode = 'CANCELLED'
  })

  signedIn('POST /match/api/match/events/allowSelfRefereeFlag/update', (call): void => {
    ownEventOf(call).isSelfRefereed = call.query.text('allowSelfRefereeFlag') === 'Y'
  })

  registerSignups(operations)
  registerSchedules(operations)
  registerReferees(operations)
  registerResults(operations)
}

/** From which states an organiser may bring a match to another. */
const CHANGES: Partial<Record<EventStatus, EventStatus[]>> = {
  SIGNUP_END: ['SIGNUP_ING'],
  SIGNUP_ING: ['SIGNUP_END', 'PLAYING'],
  FINISHED: ['PLAYING'],
}

/** The next ones first, then those of before, the latest first. */
const byStart = (now: number) => (one: NewMatch, other: NewMatch) => {
  // With now at 100, starts of 80, 90, 120 and 150 come out as 120, 150, 90, 80. If either of two
  // starts lies before now, the later one goes first, which also puts coming matches ahead of past
  // ones; otherwise the earlier one does.
  const [first, second] = [startOf(one), startOf(other)]
  return Math.min(first, second) < now ? second - first : first - second
}

const isPlayer = (match: NewMatch, { user }: Call) => signupOf(match, user?.userId)?.state === 'CONFIRMED'

/**
 * Holding the seat of one game is enough, even without an approved application.
 */
const isReferee = ({ referees, games }: NewMatch, { user }: Call) =>
  referees.some(({ userId, state }) => userId === user?.userId && state === 'APPROVED') ||
  games.some(({ seat }) => seat && seat.userId === user?.userId)

function listed(call: Call) {
  const isOwn = (match: NewMatch) => organizerOf(match, call.data) === call.user?.userId
  const queries: Record<string, (match: NewMatch) => boolean> = {
    // There is a lower bound but no upper one, so matches still to come are included.
    RECENT_7_DAYS: (match) => startOf(match) > call.now - 7 * DAY,
    ORGANIZER: isOwn,
    PARTICIPANT: (match) => isPlayer(match, call),
    REFEREE_ONLY: (match) => isReferee(match, call),
  }
  const all = (match: NewMatch) => isOwn(match) || isPlayer(match, call) || isReferee(match, call)
  const queryType = call.query.text('queryType')
  // The other lists depend on who is asking, so they need a user although the route itself is
  // open.
  if (queryType !== 'RECENT_7_DAYS' && !call.user) fail('请先登录', 403)
  // A queryType without an entry here falls back to matches the user organises, plays in or
  // referees.
  const isAsked = queries[queryType] ?? all
  const status = call.query.text('statusCode')
  return call.data.newMatches.filter(
    (match) =>
      match.statusCode !== 'CANCELLED' &&
      isAsked(match) &&
      (!status || match.statusCode === status) &&
      match.form.title.includes(call.query.text('title')),
  )
}

export function eventOf({ data, query }: Call, isCancelledToo = false) {
  const match = data.newMatches.find(({ id }) => id === query.number('matchEventId')) ?? fail('赛事不存在')
  return match.statusCode === 'CANCELLED' && !isCancelledToo ? fail('该赛事已取消') : match
}

/**
 * Existence and cancellation are checked before ownership, so a missing match is reported as
 * missing rather than as forbidden.
 */
export const ownEventOf = (call: SignedInCall, isCancelledToo = false) => ownedBy(call, eventOf(call, isCancelledToo))

/**
 * Returns the match itself, so a lookup by sign-up or referee id can be wrapped in this check and
 * used directly.
 */
export const ownedBy = ({ user, data }: SignedInCall, match: NewMatch) =>
  organizerOf(match, data) === user.userId ? match : fail('没有权限')

/** The match that holds a sign-up, a referee or a game: their ids are found without it. */
export const eventWhere = ({ data }: Call, holds: (match: NewMatch) => boolean, missing = '赛事不存在') =>
  data.newMatches.find((match) => match.statusCode !== 'CANCELLED' && holds(match)) ?? fail(missing)

/**
 * Serves both create and update, and fails before the caller has stored anything. The matchEventId
 * is split off so that it does not end up inside the saved form.
 */
function formOf(call: SignedInCall, match?: NewMatch): EventForm {
  const { matchEventId: _, ...form } = call.query.record<EventForm & { matchEventId: Id }>()
  const { title = '', eventDate = '', startTime, endTime, maxParticipantCount = 0 } = form
  if (!title.trim()) fail('请输入比赛名称')
  if (!eventDate || !startTime || !endTime) fail('请选择比赛时间')
  // Written as a negated range so that NaN fails too, since both comparisons are then false. Both
  // 4 and 50 are accepted, and a missing count becomes 0 and is refused.
  if (!(maxParticipantCount >= 4 && maxParticipantCount <= 50)) fail('请选择比赛人数')
  // The club of a match may be no more.
  const known = match?.form.organizerType === 'CLUB' ? Number(match.form.clubId) : undefined
  // The right to the club is checked only when it differs from the one the match already has. On
  // creation known is undefined, so a club is checked there in any case.
  if (form.organizerType === 'CLUB' && Number(form.clubId) !== known) {
    managedClub(call, form.clubId, '请选择俱乐部')
  }
  return form as EventForm
}
