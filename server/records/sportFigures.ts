/*
 * Adds up hours, money and head counts over finished activities, once for what a user organised
 * and once for what he joined. Both ways choose their activities first and then pass them to
 * periodsOf, which drops the unfinished ones and other sports and splits the rest by year and
 * month. The query of the call steers all of it.
 */
import type { CreatorSportData, UserSportData } from '@/api/user'
import { ORGANIZER } from '@/common/enums'
import { organizingClub } from '../access'
import type { SignedInCall } from '../call'
import { type Activity, isDone } from '../data/activities'
import { managesClub } from '../data/clubs'
import { countPeople, joinedActivities } from '../data/entries'
import { type Payment, sumOf } from '../data/payments'
import { chinaTime, dateText, HOUR } from '../time'

const MANAGER = 2
const LAST_YEAR = 2

/** What the user, or the clubs that he runs, organised. */
export function organiserFigures(call: SignedInCall): CreatorSportData {
  const { user, data, query } = call
  // A request without clubId gets -1, which stands for all clubs in isAsked below.
  const clubId = query.number('clubId') ?? -1
  const organizeType = query.number('organizeType')
  const found = data.activities.filter((activity) => {
    const { publisherId, settings } = activity
    // A manager sees what his clubs organised, whoever published it, and organizeType is not
    // looked at here. Otherwise he must have published it himself, under the asked type.
    if (query.number('type') === MANAGER) return managesClub(organizingClub(activity, data), user.userId)
    return publisherId === user.userId && settings.organizeType === organizeType
  })
  // For activities organised as a person the asked club is ignored.
  const isAsked = ({ settings }: Activity) =>
    organizeType === ORGANIZER.person || clubId < 0 || settings.clubId === clubId
  const { all, ofYear, ofMonth, first } = periodsOf(found.filter(isAsked), call)
  return {
    totalSportTime: hours(all),
    totalCollectFee: moneyOf(all),
    yearCollectFee: moneyOf(ofYear),
    monthCollectFee: moneyOf(ofMonth),
    totalActCount: all.length,
    yearActCount: ofYear.length,
    monthActCount: ofMonth.length,
    totalMemberCount: sum(all.map(countPeople)),
    monthMemberCount: sum(ofMonth.map(countPeople)),
    firstPubActTime: first,
  }
}

/** What the user took part in. */
export function participantFigures(call: SignedInCall): UserSportData {
  // Counts and hours come from what he joined, but the sums further down come from all activities.
  const { all, ofYear, ofMonth, first } = periodsOf(joinedActivities(call), call)
  // He may have paid for friends and stayed at home.
  const paid = periodsOf(call.data.activities, call)
  // Without this, moneyOf would add up what everybody paid.
  const isOwn = ({ userId }: Payment) => userId === call.user.userId
  const spent = (activities: Activity[]) => moneyOf(activities, isOwn)
  return {
    totalSportTime: hours(all),
    totalPayFee: spent(paid.all),
    yearPayFee: spent(paid.ofYear),
    monthPayFee: spent(paid.ofMonth),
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
  /**
   * The current month, even when ofYear is last year's, so it need not be a part of ofYear.
   */
  ofMonth: Activity[]
  /** The day of the first one. */
  first?: string
}

function periodsOf(activities: Activity[], { query, now }: SignedInCall): Periods {
  const sportId = query.number('sportId')
  const all = activities.filter(
    (activity) => isDone(activity, now) && (!sportId || activity.settings.sportId === sportId),
  )
  // Asked in 2026, a period of 2 gives 2025 and any other gives 2026. Years are those of China
  // time.
  const year = chinaTime(now).year() - (query.number('period') === LAST_YEAR ? 1 : 0)
  // Over an empty list this is Infinity, so the result uses it only when all has something in it.
  const first = Math.min(...all.map(({ start }) => start))
  return {
    all,
    ofYear: all.filter(({ start }) => chinaTime(start).year() === year),
    ofMonth: all.filter(({ start }) => chinaTime(start).isSame(chinaTime(now), 'month')),
    first: all.length ? dateText(first) : undefined,
  }
}

/** What came in and has not gone back, as the bills have it. */
const moneyOf = (activities: Activity[], isMeant: (payment: Payment) => boolean = () => true) =>
  sumOf(activities.flatMap(({ payments }) => payments.filter(isMeant))).toFixed(2)

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
/**
 * The lengths are added before dividing, so rounding happens once: 90 minutes and 45 minutes give
 * 2.25.
 */
const hours = (activities: Activity[]) => (sum(activities.map(({ start, end }) => end - start)) / HOUR).toFixed(2)
