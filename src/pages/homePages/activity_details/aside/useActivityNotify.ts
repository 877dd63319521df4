import { reactive, ref } from 'vue'
import { getLastActivityNotify } from '@/api/activity'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'

/** The organiser's latest notice. */
export function useActivityNotify({ id, onFresh }: Activity) {
  const page = usePage()
  const notifyContent = ref('')

  onFresh(async () => {
    const reply = await replyOf(getLastActivityNotify({ activityId: id }))
    if (reply) notifyContent.value = reply.notifyContent ?? ''
  })

  return reactive({
    notifyContent,
    toActNotice: () => page.open('/pages/activityPages/activity_notice', { activityId: id }),
  })
}

export type ActivityNotify = ReturnType<typeof useActivityNotify>
