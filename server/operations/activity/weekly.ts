import type { ActivityPublishInfo, ActivityWeek } from '@/api/activity'
import type { PageResult } from '@/common/request'
import { clubWith } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import { managesClub } from '../../data/clubs'
import { weeklyForm, weeklyFrom } from '../../data/weeklyForm'

/** What a club holds every week. */
export function registerWeekly({ open, signedIn }: Operations) {
  open('GET /vorti/activityWeek/list', ({ data, query }): PageResult<ActivityWeek> => {
    const sportId = query.number('sportId')
    const found = data.weeklyActivities.filter(
      (one) =>
        one.clubId === query.number('clubId') &&
        (!sportId || one.sportId === sportId) &&
        (query.text('cancelStatus') === '' || one.cancelStatus === query.number('cancelStatus')),
    )
    return pageOf(found, query)
  })

  signedIn('GET /vorti/activityWeek/getActWeekDetailById', (call): ActivityPublishInfo =>
    weeklyForm(managedWeekly(call, 'id'), call.data),
  )

  signedIn('POST /vorti/activityWeek/updateWeekAct', (call): void => {
    const { weekActId: _, ...form } = call.query.record<ActivityPublishInfo & { weekActId: number }>()
    const weekly = managedWeekly(call, 'weekActId')
    Object.assign(weekly, weeklyFrom(form as ActivityPublishInfo, weekly.id), { cancelStatus: weekly.cancelStatus })
  })
}

function managedWeekly({ data, query, user }: SignedInCall, name: 'id' | 'weekActId') {
  const weekly = data.weeklyActivities.find(({ id }) => id === query.number(name)) ?? fail('周期活动不存在')
  return managesClub(clubWith(weekly.clubId, data), user.userId) ? weekly : fail('没有权限')
}
