import { activity_details, stopActivity } from '@/api/activity'
import { ACTIVITY_STATUS } from '@/common/enums'
import { useChange } from '@/libs/change'

/** Calls an activity off: everybody has his money back, once. */
export function useCallOff(onRefused: () => unknown) {
  let isRefused = false

  return useChange({
    async send(call: Parameters<typeof stopActivity>[0]) {
      isRefused = false
      const reply = await stopActivity(call)
      isRefused = reply === null
      return reply
    },
    async isDone({ activityId }) {
      // Somebody else has done it, for a reason of his own.
      if (isRefused) return false
      const now = await activity_details({ activityId })
      return now && now.activityStatus === ACTIVITY_STATUS.cancelled
    },
    onRefused,
  })
}
