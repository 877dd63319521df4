/*
 * Lists the activities that a club organizes, either those the caller may see or those in which a
 * given member has an entry. Both routes hand their own condition to recordsOf, which adds the
 * filters of the query, sorts by start and pages the result. stateOf and receiptOf serve the
 * filters as well as the records, so a record shows the same state that it was filtered by.
 */
import type { ClubActivityRecord, ClubRecordQuery } from '@/api/activity'
import { ACTIVITY_STATUS, KIND, PAYMENT } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { clubOf, isShown, organizingClub } from '../../access'
import { type Call, type Operations, pageOf } from '../../call'
import { type Activity, receiveStatus } from '../../data/activities'
import { activityCard } from '../../records/activityCard'
import { periodEnd, periodStart } from '../../time'

/** The past and the coming activities of a club, and those of one member. */
export function registerClubRecords({ open, signedIn }: Operations) {
  open('GET /vorti/activity/clubActRecord', (call): PageResult<ClubActivityRecord> =>
    recordsOf(call, (activity) => isShown(activity, call)),
  )

  signedIn('GET /vorti/activity/clubMemberActRecord', (call): PageResult<ClubActivityRecord> => {
    const member = call.query.number('clubMemberId')
    // A friend's entry carries the userId of who brought him, so it counts for that member as
    // well.
    return recordsOf(call, ({ entries }) => entries.some(({ userId }) => userId === member))
  })
}

function recordsOf(call: Call, isWanted: (activity: Activity) => boolean) {
  const { data, query, now } = call
  const club = clubOf(call)
  const { keyWord = '' } = query.record<ClubRecordQuery>()
  // 0 means no filter. The codes 1 to 4 are shifted by 2 to match stateOf: 3 becomes 1, the
  // activities that are over.
  const status = query.number('actStatus') ?? 0
  const sportId = query.number('sportId')
  // Here 0 is a choice of its own, all but matches, so -1 has to stand for no filter.
  const type = query.number('type') ?? -1
  // When this filter is set, activities for which receiptOf gives undefined drop out, as undefined
  // equals no number.
  const receipt = query.number('aaStatus') ?? -1
  // The start counts and the end does not, so an activity starting exactly at the turn of two
  // periods falls into the later one alone.
  const [from, to] = periodOf(query.number('actTime') ?? -1, now)
  const found = data.activities.filter(
    (activity) =>
      organizingClub(activity, data) === club &&
      isWanted(activity) &&
      activity.settings.activityTitle.includes(keyWord) &&
      (!status || stateOf(activity, now) === status - 2) &&
      (!sportId || activity.settings.sportId === sportId) &&
      (type === -1 || (activity.settings.type === KIND.match) === Boolean(type)) &&
      (receipt === -1 || receiptOf(activity) === receipt) &&
      activity.start >= from &&
      activity.start < to,
  )
  return pageOf(
    found.toSorted((a, b) => b.start - a.start).map((activity) => record(activity, call)),
    query,
  )
}

function record(activity: Activity, call: Call): ClubActivityRecord {
  // The card is spread first, so that the two states set below it win over fields of the same
  // name.
  return {
    ...activityCard(activity, call),
    activityStats: stateOf(activity, call.now),
    receiveStatus: receiptOf(activity),
  }
}

/** -1 ahead, 0 running, 1 over, 2 cancelled. */
function stateOf({ start, end, activityStatus }: Activity, now: number) {
  // Asked first, because a cancelled activity still has a start and an end and would otherwise
  // pass for coming, running or over.
  if (activityStatus === ACTIVITY_STATUS.cancelled) return 2
  if (now < start) return -1
  return now < end ? 0 : 1
}

/** 0 nothing asked for yet, 1 some have paid, 2 all. None where nothing is collected after the activity. */
function receiptOf(activity: Activity) {
  const { activityStatus, settings } = activity
  const { paymentType } = settings
  const isCollected = paymentType === PAYMENT.aa || paymentType === PAYMENT.settledLater
  if (!isCollected || activityStatus === ACTIVITY_STATUS.cancelled) return undefined
  return receiveStatus(activity)
}

/** By its code: this week, the last one, this month ... this year, the last one. */
function periodOf(code: number, now: number): [from: number, to: number] {
  if (code < 0) return [-Infinity, Infinity]
  const unit = Math.floor(code / 2)
  const start = periodStart(unit, now)
  // Even codes give the present period and odd ones that before it. Code 3 has unit 1, the month:
  // in March, one millisecond before its start lies in February, so the range runs from the start
  // of February to the start of March.
  return code % 2 ? [periodStart(unit, start - 1), start] : [start, periodEnd(unit, now)]
}
