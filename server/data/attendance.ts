import { pick } from '../pick'
import { HOUR, periodStart } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'
import { participants } from './entries'

/** That a member was at an activity of his club. */
interface Attendance {
  clubId: number
  userId: number
  sportId: number
  time: number
}

/** How many members come to the clubs that have been there for long. */
const REGULARS: Record<number, number> = { 1: 45, 2: 45, 10: 2 }
const WEEKS = 60
const WEEK = 7 * 24 * HOUR

/** What was before the activities that are still known: each regular comes every third week, some more often. */
export function createAttendance(clubs: Club[], now: number): Attendance[] {
  return clubs.flatMap((club) =>
    club.members.slice(0, REGULARS[club.id] ?? 0).flatMap(({ userId }, place) =>
      Array.from({ length: WEEKS }, (_, index) => index + 1)
        .filter((week) => week % 3 === place % 3 || (week + place) % 7 === 0)
        .map((week): Attendance => ({
          clubId: club.id,
          userId,
          sportId: pick(club.sportIds, week % 4 ? 0 : place),
          time: now - week * WEEK,
        })),
    ),
  )
}

const attended = (activities: Activity[], now: number) =>
  activities
    .filter(({ start }) => start <= now)
    .flatMap((activity) =>
      participants(activity)
        .filter(({ friend }) => !friend)
        .map(({ userId }): Attendance => {
          const { clubId, sportId } = activity.settings
          return { clubId: clubId ?? 0, userId, sportId, time: activity.start }
        }),
    )

interface Question {
  /** 1 this one, 0 the one before. */
  period: number
  periodDimension: number
  sportIds: number[]
}

export function periodBounds({ period, periodDimension }: Omit<Question, 'sportIds'>, now: number) {
  const start = periodStart(periodDimension, now)
  return period ? { start, end: now } : { start: periodStart(periodDimension, start - 1), end: start }
}

/** The members who were there, the most frequent first. */
export function rankMembers(
  club: Club,
  data: { activities: Activity[]; attendance: Attendance[] },
  question: Question,
  now: number,
) {
  const { start, end } = periodBounds(question, now)
  const counts = new Map<number, number>()
  for (const { clubId, userId, sportId, time } of [...data.attendance, ...attended(data.activities, now)]) {
    if (clubId !== club.id || time < start || time >= end || !question.sportIds.includes(sportId)) continue
    counts.set(userId, (counts.get(userId) ?? 0) + 1)
  }
  return club.members
    .flatMap((member) => {
      const actCount = counts.get(member.userId)
      return actCount ? [{ member, actCount }] : []
    })
    .toSorted((a, b) => b.actCount - a.actCount)
}
