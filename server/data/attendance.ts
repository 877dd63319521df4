/*
 * Counts how often a club's members took part in its activities and ranks them by it. visitsOf
 * holds the rule for what counts as a visit, periodBounds turns a question into a stretch of time,
 * and rankMembers joins the two for each member. Nothing is stored: each call counts afresh from
 * the activities it is given.
 */
import { ACTIVITY_STATUS } from '@/common/enums'
import { periodStart } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'
import { isWaiting, ownEntry } from './entries'

/** The activities of a club in which a member took part: wherever visits are counted, these are. */
export function visitsOf(club: Club, userId: number | undefined, activities: Activity[], now: number) {
  return activities.filter((activity) => {
    const { settings, activityStatus, start } = activity
    if (settings.clubId !== club.id || activityStatus === ACTIVITY_STATUS.cancelled || start > now) return false
    const entry = ownEntry(activity, userId)
    return entry !== undefined && !isWaiting(activity, entry)
  })
}

interface Question {
  /** 1 this one, 0 the one before. */
  period: number
  periodDimension: number
  sportIds: number[]
}

export function periodBounds({ period, periodDimension }: Omit<Question, 'sportIds'>, now: number) {
  const start = periodStart(periodDimension, now)
  // start - 1 falls just inside the period before, so its start is found whatever its length; its
  // end is the current start, which rankMembers leaves out, so no activity counts in both.
  return period ? { start, end: now } : { start: periodStart(periodDimension, start - 1), end: start }
}

/** The members who were there, the most frequent first. */
export function rankMembers(club: Club, activities: Activity[], question: Question, now: number) {
  const { start, end } = periodBounds(question, now)
  return club.members
    .map((member) => {
      const visits = visitsOf(club, member.userId, activities, now)
      const counted = visits.filter(
        ({ settings, start: time }) => time >= start && time < end && question.sportIds.includes(settings.sportId),
      )
      return { member, actCount: counted.length }
    })
    .filter(({ actCount }) => actCount)
    .toSorted((a, b) => b.actCount - a.actCount)
}
