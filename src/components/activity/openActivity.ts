import type { ActivityCard } from '@/api/common'
import { KIND } from '@/common/enums'
import type { PageHandle } from '@/libs/page'

/** The page of an activity: competitions have one of their own. */
export const openActivity = (page: PageHandle, { id, type }: Pick<ActivityCard, 'id' | 'type'>) =>
  type === KIND.competition
    ? page.open('/pages/competitionPages/competition_details', { activityId: id })
    : page.open('/pages/homePages/activity_details', { id })
