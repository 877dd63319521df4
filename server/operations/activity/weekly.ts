import type { ActivityWeek } from '@/api/activity'
import type { PageResult } from '@/common/request'
import { type Operations, pageOf } from '../../call'

/** What a club holds every week. */
export function registerWeekly({ open }: Operations) {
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
}
