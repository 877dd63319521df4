import type { ActivityPublishInfo, MemberRemark } from '@/api/activity'
import type { ClubInsureNotice, ClubRiskControl } from '@/api/club'
import { pick } from '../pick'
import { DAY, dateText } from '../time'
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
  /** As it was published; the others are held as clubs usually do. */
  form?: ActivityPublishInfo
  /** Who need not sign up any more. */
  fixed?: FixedPlace[]
}

export interface FixedPlace {
  groupId: number
  memberId: number
  memberRemarkList: MemberRemark[]
}

export interface ExportTask {
  clubId: number
  time: number
  dataTimeRange: string
  isFailed?: boolean
}

export const createExportTasks = (now: number): ExportTask[] => [
  { clubId: 1, time: now, dataTimeRange: '2026-12-01 至 2026-12-31' },
  { clubId: 1, time: now - 30 * DAY, dataTimeRange: '2026-11-01 至 2026-11-30' },
  { clubId: 1, time: now - 60 * DAY, dataTimeRange: '2026-10-01 至 2026-10-31', isFailed: true },
]

const HOURS: [week: string, activityTime: string][] = [
  ['周二', '19:00-21:00'],
  ['周二', '21:00-23:00'],
  ['周四', '19:00-21:00'],
  ['周六', '14:00-17:00'],
]

export function createWeeklyActivities(clubs: Club[]): WeeklyActivity[] {
  return clubs
    .filter(({ id }) => id <= 5)
    .flatMap((club) =>
      HOURS.map(([week, activityTime], index) => ({
        id: club.id * 10 + index,
        clubId: club.id,
        sportId: pick(club.sportIds, index),
        week,
        activityTime,
        placeName: club.place.placeName,
        cancelStatus: 0,
      })),
    )
}

/** By club: the organisers' insurance that runs out. The first only shows its banner, the second asks at once. */
export function createInsureNotices(now: number): Map<number, Required<Omit<ClubInsureNotice, 'clubName'>>> {
  return new Map([
    [2, { id: 21, insureType: 3, openNotice: 1, expirationDate: dateText(now + 20 * DAY) }],
    [4, { id: 41, insureType: 3, openNotice: 0, expirationDate: dateText(now + 12 * DAY) }],
  ])
}

/** By club: what the platform keeps from it. */
export const RISKS: Record<number, ClubRiskControl[]> = {
  2: [{ type: 2 }, { type: 3 }],
  6: [{ type: 5, endDate: '2027-01-31' }],
  8: [{ type: 1, endDate: '2027-01-31' }],
}
