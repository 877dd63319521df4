import { activity_details, stopActivity } from '@/api/activity'
import { ACTIVITY_STATUS } from '@/common/enums'
import { useChange } from '@/libs/change'

/** Calls an activity off: everybody has his money back, once. */
export const useCallOff = () =>
  useChange({
    send: stopActivity,
    async isDone({ activityId }) {
      const now = await activity_details({ activityId })
      return now && now.activityStatus === ACTIVITY_STATUS.cancelled
    },
  })
