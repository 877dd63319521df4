import dayjs from 'dayjs'
import type { ActivityCard } from '@/api/common'

const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

export interface Day {
  week: string
  /** "12-5" */
  date: string
}

/** The activities of a day stand together, where its first one stood. */
export function groupByDay(activities: ActivityCard[]) {
  const dates = new Set(activities.map(({ activityDate }) => activityDate))
  return [...dates].flatMap((date) => activities.filter(({ activityDate }) => activityDate === date))
}

/** A day is named at its first activity only. */
export function daysOf(activities: ActivityCard[]) {
  return new Map(
    activities.flatMap((activity, index): [ActivityCard, Day][] => {
      const { activityDate } = activity
      if (!activityDate || activityDate === activities[index - 1]?.activityDate) return []
      const day = dayjs(activityDate)
      return [[activity, { week: WEEKDAYS[day.day()]!, date: day.format('M-D') }]]
    }),
  )
}

/** "12月5日 周六 14:00-17:00" begins with what the day says already. */
export function hoursOf({ activityTime = '' }: Partial<ActivityCard>) {
  const parts = activityTime.split(' ')
  return parts.length === 3 ? parts[2]! : ''
}
