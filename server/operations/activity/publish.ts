/*
 * Turns a filled form into activities, offers the choices that the form needs, and keeps the
 * templates a user may start from. The three publishing routes share publish, which checks the
 * organizer and the days, builds the activities in memory and stores them only when nothing
 * failed. A template is merely a named reference to an existing activity: its content is read from
 * that activity when a list is asked for. The template lists and the history share offered, which
 * narrows by sport and type.
 */
import type { ActivityTemplate, DateDay, DateMonth, TrackProject } from '@/api/activity'
import type { Id, PageResult } from '@/common/request'
import { activityWith, checkOrganizer } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import type { Activity } from '../../data/activities'
import { AGE_GROUPS, GAME_PROJECTS, isTrackSport, TRACK_PROJECTS } from '../../data/athletics'
import { activityFrom, daysOf, type Published } from '../../data/publishing'
import { weeklyFrom } from '../../data/weeklyForm'
import { templateRecord } from '../../records/publishForm'
import { avatarOf } from '../../records/activityCard'
import { chinaTime, DAY, dateText, weekday } from '../../time'

/**
 * Serves both sides: the pickers show this many days, and publish refuses a form that yields more.
 * Keep the two in step when changing it.
 */
const OFFERED_DAYS = 90
/**
 * Should divide 60 evenly; 5 gives the twelve steps 00, 05 and so on up to 55.
 */
const MINUTES = 5
const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Publishing, with what its form offers, and the templates to begin with. */
export function registerPublish({ open, signedIn }: Operations) {
  open('GET /vorti/activity/getDatePicker', ({ now }): DateMonth[] => {
    // Starts with today, as index 0 adds nothing, and ends 89 days later.
    const days = Array.from({ length: OFFERED_DAYS }, (_, index) => now + index * DAY)
    const monthOf = (day: number) => chinaTime(day).format('YYYY-MM')
    // A set keeps the order of first appearance, so the months come out in the order of the days.
    // The first and last month usually hold only part of their days, because just the offered ones
    // are filled in.
    return [...new Set(days.map(monthOf))].map((month): DateMonth => {
      const [yyyy = '', mm = ''] = month.split('-')
      return { yyyy, mm, dateDays: days.filter((day) => monthOf(day) === month).map(dayRecord) }
    })
  })

  open('GET /vorti/activity/getTimePickerData', ({ now }): string[][] => [
    Array.from(
      { length: OFFERED_DAYS },
      (_, index) => `${weekday(now + index * DAY)} ${chinaTime(now + index * DAY).format('MM-DD')}`,
    ),
    Array.from({ length: 24 }, (_, hour) => twoDigits(hour)),
    Array.from({ length: 60 / MINUTES }, (_, step) => twoDigits(step * MINUTES)),
  ])

  open('GET /vorti/trackAct/queryTrackAgeGroupList', (): { id: Id; ageGroupName: string }[] => AGE_GROUPS)

  // An empty trackName returns the full list of the chosen kind, since includes('') is true.
  open('GET /vorti/trackAct/queryTrackProjectByName', ({ query }): TrackProject[] =>
    (isTrackSport(query.number('sportId')) ? TRACK_PROJECTS : GAME_PROJECTS).filter(({ trackName }) =>
      trackName.includes(query.text('trackName').trim()),
    ),
  )

  signedIn('POST /vorti/activity/publishActivity', (call): Id => publish(call))
  signedIn('POST /vorti/activity/publishTrackActivity', (call): Id => publish(call))
  signedIn('POST /vorti/match/publish', (call): Id => publish(call))

  signedIn('GET /vorti/activity/userHistoryTemplate', (call): PageResult<ActivityTemplate> => {
    const { user, data, query } = call
    const matchType = query.number('matchType')
    const own = data.activities
      .filter(({ publisherId, match }) => publisherId === user.userId && (!matchType || match?.matchType === matchType))
      .toSorted((a, b) => b.start - a.start)
    // Filters an already sorted list, so the latest start stays first. A sportId is needed here:
    // offered compares it strictly, while a missing type lets all types pass.
    const found = offered(own, call).filter(({ settings }) =>
      settings.activityTitle.includes(query.text('keyWord').trim()),
    )
    // Marks an activity that this user has saved as a template; templates of other users do not
    // count.
    const isLike = (id: number) => data.templates.some((one) => one.activityId === id && one.userId === user.userId)
    return pageOf(
      found.map((activity): ActivityTemplate => ({
        ...templateRecord(activity),
        isLike: isLike(activity.activityId) ? 1 : 0,
      })),
      query,
    )
  })

  signedIn('GET /vorti/actTemplate/templateList', (call): PageResult<ActivityTemplate> => templates(call, true))
  signedIn('GET /vorti/actTemplate/otherTemplateList', (call): PageResult<ActivityTemplate> => templates(call, false))

  signedIn('POST /vorti/actTemplate/updateTemplate', ({ user, data, query }): void => {
    const activityId = query.number('activityId') ?? fail('活动不存在')
    // The old template for this activity goes first in any case. Sending no templateName therefore
    // means removal, and sending one means replacement, so a user has at most one template per
    // activity after this call.
    data.templates = data.templates.filter((one) => one.activityId !== activityId || one.userId !== user.userId)
    if (query.record<{ templateName: string }>().templateName === undefined) return
    // One above the highest id left after the removal: 1, 2 and 7 give 8, and an empty list gives
    // 1 thanks to the leading 0.
    const templateId = Math.max(0, ...data.templates.map((one) => one.templateId)) + 1
    data.templates.unshift({ templateId, activityId, templateName: query.text('templateName'), userId: user.userId })
  })

  signedIn('POST /vorti/actTemplate/updateTempName', ({ user, data, query }): void => {
    // The user is part of the search, so somebody else's template is answered just like one that
    // does not exist.
    const own = data.templates.find((one) => one.templateId === query.number('id') && one.userId === user.userId)
    if (!own) fail('模版不存在')
    own.templateName = query.text('templateName')
  })
}

/**
 * Highest id plus one: 1 for an empty list, 5 for ids 2 and 4.
 */
const nextId = (list: { id: number }[]) => Math.max(0, ...list.map(({ id }) => id)) + 1

function dayRecord(day: number): DateDay {
  return { yearToday: dateText(day), timeStrToo: chinaTime(day).format('MM-DD'), weekE: weekday(day) }
}

/** One activity for each day; a weekly one also goes on every week. Answers the id of the first. */
function publish(call: SignedInCall): Id {
  const { user, data, now, query } = call
  const form = query.record<Published>() as Published
  // Comes before any data is touched, so a caller who may not publish for this organizer leaves no
  // trace.
  checkOrganizer(call, form)
  const days = daysOf(form, now)
  if (days.length > OFFERED_DAYS) fail('请选择活动日期')
  const last = Math.max(...data.activities.map(({ activityId }) => activityId))
  // Ids run on from the highest one: if that is 40, three days get 41, 42 and 43.
  const published = days.map((day, index) => activityFrom(form, day, last + 1 + index, user.userId))
  const [first] = published
  if (!first) fail('请选择活动日期')
  // Written as a negation so that a start that is NaN is refused too; start <= now would let it
  // through. One bad day stops the whole batch, because nothing is stored yet.
  if (published.some(({ start }) => !(start > now))) fail('活动开始时间不能早于当前时间')
  data.activities.push(...published)
  if (form.isWeekPublish) {
    const weekly = weeklyFrom(form, nextId(data.weeklyActivities))
    // latest refers to the same object that was pushed into data.activities, not to a copy.
    data.weeklyActivities.unshift({ ...weekly, latest: first })
  }
  return first.activityId
}

function offered(activities: Activity[], { query }: SignedInCall) {
  const [sportId, type] = [query.number('sportId'), query.number('type')]
  return activities.filter(
    ({ settings }) => settings.sportId === sportId && (type === undefined || settings.type === type),
  )
}

function templates(call: SignedInCall, isOwn: boolean): PageResult<ActivityTemplate> {
  const { user, data, query } = call
  // isOwn selects one side of the same comparison, so the two template lists never share a row.
  const found = data.templates
    .filter(({ userId }) => (userId === user.userId) === isOwn)
    .flatMap(({ activityId, ...template }) => {
      // A template whose activity is no longer found, or which has another sport or type, yields
      // an empty array, and flatMap drops it.
      const activity = activityWith(activityId, data)
      return activity && offered([activity], call).length ? [{ activity, template }] : []
    })
  // userId is taken out of names so that it serves only to find the avatar and is not added to the
  // reply. The names come after the activity's record, so the template's own fields win.
  return pageOf(
    found.map(({ activity, template: { userId, ...names } }): ActivityTemplate => ({
      ...templateRecord(activity),
      ...names,
      avatar: avatarOf(userId, data),
    })),
    query,
  )
}
