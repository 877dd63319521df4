import type { ActivityPublishInfo } from '@/api/activity'
import type { World } from '.'
import { publishForm } from '../records/publishForm'
import { DEFAULT_SETTINGS, newActivity } from './activities'
import type { WeeklyActivity } from './clubLife'

const WEEK = '一二三四五六日'

/** What a club holds every week, from the form in which that is set. */
export function weeklyFrom(form: ActivityPublishInfo, id: number): WeeklyActivity {
  const [start, [, ...end]] = [form.startTimeList || [], form.endTimeList || ['']]
  return {
    id,
    clubId: Number(form.clubId),
    sportId: Number(form.sportId),
    week: `周${WEEK[form.weekNumber - 1]}`,
    activityTime: `${start.join(':')}-${end.join(':')}`,
    placeName: form.placeDo.placeName ?? '',
    cancelStatus: 0,
    form: {
      ...form,
      activityGroupDoList: form.activityGroupDoList.map((group, index) => ({ ...group, id: group.id ?? index + 1 })),
    },
  }
}

/** The form that it is edited in. */
export function weeklyForm(weekly: WeeklyActivity, { clubs, activities }: World): ActivityPublishInfo {
  if (weekly.form) return weekly.form
  const { clubId, sportId, week, activityTime } = weekly
  const club = clubs.find(({ id }) => id === clubId)!
  const like = activities.find(({ settings }) => settings.clubId === clubId && !settings.trackActConfigDto)
  const { contactPerson, phone, wxCode, place: placeDo } = club
  const settings = { ...DEFAULT_SETTINGS, ...like?.settings, contactPerson, phone, wxCode, placeDo, clubId, sportId }
  const activityTitle = `${club.clubName}${week}固定局`
  const [start = [], end = []] = activityTime.split('-').map((time) => time.split(':'))
  return {
    ...publishForm(
      newActivity(0, club.ownerId, { start: 0, end: 0 }, { ...settings, activityTitle }, like?.groups ?? []),
    ),
    startTimeList: start,
    endTimeList: [end.join() > start.join() ? '当日' : '次日', ...end],
    weekNumber: WEEK.indexOf(week.slice(1)) + 1,
    isWeekPublish: 1,
    dateList: [],
  }
}
