import type { CreatorSportData, UserSportData } from '@/api/user'
import { ACTIVITY_STATUS, ORGANIZER, PAY_STATUS } from '@/common/enums'
import { organizingClub } from '../access'
import type { SignedInCall } from '../call'
import type { Activity, Entry } from '../data/activities'
import { managesClub } from '../data/clubs'
import { joinedActivities, ownEntry, participants } from '../data/entries'
import { chinaTime, dateText, HOUR } from '../time'

const MANAGER = 2
const LAST_YEAR = 2

/** What the user, or the clubs that he runs, organised. */
export function organiserFigures(call: SignedInCall): CreatorSportData {
  const { user, data, query } = call
  const clubId = query.number('clubId') ?? -1
  const organizeType = query.number('organizeType')
  const found = data.activities.filter((activity) => {
    const { publisherId, settings } = activity
    if (query.number('type') === MANAGER) return managesClub(organizingClub(activity, data), user.userId)
    return publisherId === user.userId && settings.organizeType === organizeType
  })
  const isAsked = ({ settings }: Activity) =>
    organizeType === ORGANIZER.person || clubId < 0 || settings.clubId === clubId
  const { all, ofYear, ofMonth, first } = periodsOf(found.filter(isAsked), call)
  const collected = (activity: Activity) => sum(participants(activity).map((entry) => paidBy(entry, activity)))
  const people = (activity: Activity) => participants(activity).length
  return {
    totalSportTime: hours(all),
    totalCollectFee: sum(all.map(collected)).toFixed(2),
    yearCollectFee: sum(ofYear.map(collected)).toFixed(2),
    monthCollectFee: sum(ofMonth.map(collected)).toFixed(2),
    totalActCount: all.length,
    yearActCount: ofYear.length,
    monthActCount: ofMonth.length,
    totalMemberCount: sum(all.map(people)),
    monthMemberCount: sum(ofMonth.map(people)),
    firstPubActTime: first,
  }
}

/** What the user took part in. */
export function participantFigures(call: SignedInCall): UserSportData {
  const { all, ofYear, ofMonth, first } = periodsOf(joinedActivities(call), call)
  const paid = (activity: Activity) => paidBy(ownEntry(activity, call.user.userId)!, activity)
  return {
    totalSportTime: hours(all),
    totalPayFee: sum(all.map(paid)).toFixed(2),
    yearPayFee: sum(ofYear.map(paid)).toFixed(2),
    monthPayFee: sum(ofMonth.map(paid)).toFixed(2),
    totalActCount: all.length,
    yearActCount: ofYear.length,
    monthActCount: ofMonth.length,
    firstJoinActTime: first,
  }
}

/** Those of the asked sport that are over. */
interface Periods {
  all: Activity[]
  /** This year or the last one, as asked. */
  ofYear: Activity[]
  ofMonth: Activity[]
  /** The day of the first one. */
  first?: string
}

function periodsOf(activities: Activity[], { query, now }: SignedInCall): Periods {
  const sportId = query.number('sportId')
  const all = activities.filter(
    ({ settings, end, activityStatus }) =>
      end <= now && activityStatus !== ACTIVITY_STATUS.cancelled && (!sportId || settings.sportId === sportId),
  )
  const year = chinaTime(now).year() - (query.number('period') === LAST_YEAR ? 1 : 0)
  const first = Math.min(...all.map(({ start }) => start))
  return {
    all,
    ofYear: all.filter(({ start }) => chinaTime(start).year() === year),
    ofMonth: all.filter(({ start }) => chinaTime(start).isSame(chinaTime(now), 'month')),
    first: all.length ? dateText(first) : undefined,
  }
}

function paidBy({ id, payStatus, payAmount }: Entry, { dues }: Activity) {
  const due = dues?.find(({ entryId }) => entryId === id)
  if (due) return (due.held ?? 0) + (due.isPaid ? due.amount : 0)
  return payStatus === PAY_STATUS.paid ? payAmount : 0
}

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
const hours = (activities: Activity[]) => (sum(activities.map(({ start, end }) => end - start)) / HOUR).toFixed(2)
