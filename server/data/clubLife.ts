import type { ActivityPublishInfo, MemberRemark } from '@/api/activity'
import type { ClubInsureNotice, ClubRiskControl } from '@/api/club'
import type { World } from '.'
import { pick } from '../pick'
import { chinaTime, DAY, dateText, momentAt } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'

// What goes on in the clubs beside their activities.

/** An activity that is held every week. */
export interface WeeklyActivity {
  id: number
  clubId: number
  sportId: number
  week: string
  activityTime: string
  placeName: string
  /** 1: paused. */
  cancelStatus: number
  /** As it was published. */
  form: ActivityPublishInfo
  /** Who need not sign up any more. */
  fixed?: FixedPlace[]
  /** The activity that was made of it last. Of the samples only its time is known. */
  latest: Pick<Activity, 'start' | 'end' | 'publisherId'>
}

export interface FixedPlace {
  groupId: number
  memberId: number
  memberRemarkList: MemberRemark[]
}

/** Before it is known how it is held. */
export type WeeklyHours = Omit<WeeklyActivity, 'form' | 'latest'>

interface ExportTask {
  clubId: number
  time: number
  dataTimeRange: string
  isFailed?: boolean
}

/** This month, and each of the two before in its own. */
export const createExportTasks = (now: number): ExportTask[] =>
  [0, 1, 2].map((monthsAgo) => {
    const day = chinaTime(now).subtract(monthsAgo, 'month')
    const [first, last] = [day.startOf('month'), day.endOf('month')].map((one) => one.format('YYYY-MM-DD'))
    return { clubId: 1, time: momentAt(day), dataTimeRange: `${first} 至 ${last}`, isFailed: monthsAgo === 2 }
  })

const HOURS: [week: string, activityTime: string][] = [
  ['周二', '19:00-21:00'],
  ['周二', '21:00-23:00'],
  ['周四', '19:00-21:00'],
  ['周六', '14:00-17:00'],
]

/** What the club of the main demonstration user holds besides; the last one is paused. */
const MORE_HOURS: typeof HOURS = [
  ['周一', '12:00-13:30'],
  ['周一', '19:00-21:00'],
  ['周二', '07:00-08:30'],
  ['周三', '12:00-13:30'],
  ['周三', '19:30-21:30'],
  ['周三', '21:30-23:30'],
  ['周四', '07:00-08:30'],
  ['周五', '19:00-21:00'],
  ['周五', '21:00-00:30'],
  ['周六', '09:00-12:00'],
  ['周日', '09:00-12:00'],
  ['周日', '14:00-17:00'],
  ['周日', '19:00-21:00'],
]
const BUSY_CLUB = 2

export function createWeeklyHours(clubs: Club[]): WeeklyHours[] {
  const held = (club: Club, hours: typeof HOURS, firstId: number) =>
    hours.map(([week, activityTime], index): WeeklyHours => ({
      id: firstId + index,
      clubId: club.id,
      sportId: pick(club.sportIds, index),
      week,
      activityTime,
      placeName: club.place.placeName,
      cancelStatus: 0,
    }))
  const more = held(
    clubs.find(({ id }) => id === BUSY_CLUB)!,
    MORE_HOURS,
    101,
  )
  more.at(-1)!.cancelStatus = 1
  return [...clubs.filter(({ id }) => id <= 5).flatMap((club) => held(club, HOURS, club.id * 10)), ...more]
}

/** By club: the organisers' insurance that runs out. The first only shows its banner, the second asks at once. */
export function createInsureNotices(now: number): Map<number, Required<Omit<ClubInsureNotice, 'clubName'>>> {
  return new Map([
    [2, { id: 21, insureType: 3, openNotice: 1, expirationDate: dateText(now + 20 * DAY) }],
    [4, { id: 41, insureType: 3, openNotice: 0, expirationDate: dateText(now + 12 * DAY) }],
  ])
}

/** By club: members, activities and places taken for free from before these data begin. */
export const EARLIER: Record<number, { members: number; activities: number; freePlaces: number }> = {
  1: { members: 680, activities: 90, freePlaces: 46 },
  2: { members: 520, activities: 60, freePlaces: 36 },
  3: { members: 460, activities: 75, freePlaces: 32 },
}

/** They hold until the end of their last day. */
export function endRisks({ risks }: Pick<World, 'risks'>, now: number) {
  const today = dateText(now)
  for (const [clubId, list] of Object.entries(risks)) {
    risks[Number(clubId)] = list.filter(({ endDate }) => !endDate || endDate >= today)
  }
}

/** By club: what the platform keeps from it. */
export function createRisks(now: number): Record<number, ClubRiskControl[]> {
  const endDate = dateText(now + 40 * DAY)
  return { 2: [{ type: 2 }, { type: 3 }], 6: [{ type: 5, endDate }], 8: [{ type: 1, endDate }] }
}
