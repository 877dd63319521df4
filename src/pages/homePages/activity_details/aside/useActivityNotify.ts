import { reactive, ref } from 'vue'
import { getLastActivityNotify } from '@/api/activity'
import { navigateTo } from '@/common/util'
import { replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'

/** The organiser's latest notice. */
export function useActivityNotify({ id }: Activity) {
  const notifyContent = ref('')

  return reactive({
    notifyContent,
    toActNotice: () => navigateTo('/pages/activityPages/activity_notice', { activityId: id }),
    async load() {
      const reply = await replyOf(getLastActivityNotify({ activityId: id }))
      if (reply) notifyContent.value = reply.notifyContent ?? ''
    },
  })
}

export type ActivityNotify = ReturnType<typeof useActivityNotify>
