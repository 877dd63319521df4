import { activity_details } from '@/api/activity'
import { GROUPING } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useChange } from '@/libs/change'

/** Groups the members of an activity, or ends that. Whether it took effect shows in the activity: sent twice, all would be mixed anew. */
export const useGroupingChange = <Form, Reply>(
  activityId: Id,
  send: (form: Form) => Promise<Reply | null>,
  result: number = GROUPING.groups,
) =>
  useChange({
    send,
    async isDone() {
      const activity = await activity_details({ activityId, ...currentPosition() })
      return activity && activity.activityType === result
    },
  })
