/*
 * Pages through the coaches that the server lists for one activity, with the viewer's position in
 * the page requests. A tap on a coach is reported before the coach's own page opens.
 */
import { reactive } from 'vue'
import { type CoachListItem, getCoachListByAct } from '@/api/coach'
import { currentPosition } from '@/common/searchScope'
import { uma } from '@/common/services'
import { usePage } from '@/libs/page'
import { usePagedList } from '@/libs/pagedList'
import type { Activity } from '@/components/activity/activityDetails'

/** Coaches of the activity's sport, the nearest first. */
export function useCoachRecommend({ id }: Activity) {
  const page = usePage()
  const position = currentPosition()
  const coaches = usePagedList<CoachListItem>({
    // This `id` is the coach's and hides the activity's `id`, which `load` below still reads.
    keyOf: ({ id }) => id,
    load: (page) => getCoachListByAct({ activityId: id, ...page, ...position }),
  })

  function toCoach(coach: CoachListItem) {
    uma.trackEvent('Um_Event_CoachClickNum', {
      Um_key_CoachID: String(coach.id),
      Um_key_Location: '活动详情页教练推荐',
    })
    void page.open('/pages/coach/coach_detail', { id: coach.id, type: coach.type })
  }

  return reactive({ ...coaches, toCoach })
}

export type CoachRecommend = ReturnType<typeof useCoachRecommend>
