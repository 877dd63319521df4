import { activity_details } from '@/api/activity'
import { GROUPING } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { upTo, useChange } from '@/libs/change'

/** Whether the members of an activity are grouped; null when that is not known. */
export async function isGrouped(activityId: Id) {
  const activity = await activity_details({ activityId, ...currentPosition() })
  return activity && activity.activityType === GROUPING.groups
}

/** Groups the members of an activity: sent twice, all would be mixed anew. */
export const useGrouping = <Form, Reply>(activityId: Id, send: (form: Form) => Promise<Reply | null>) =>
  useChange({
    send,
    async traces() {
      const isThere = await isGrouped(activityId)
      return isThere === null ? null : upTo(isThere)
    },
  })
