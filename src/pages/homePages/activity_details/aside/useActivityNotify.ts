/*
 * Keeps the latest notice of one activity in a record and hands that record's `reload` to
 * `onFresh`, so the text follows the activity. Until there is a record, or when it has no text,
 * the content is an empty string.
 */
import { computed, reactive } from 'vue'
import { getLastActivityNotify } from '@/api/activity'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import type { Activity } from '@/components/activity/activityDetails'

/** The organiser's latest notice. */
export function useActivityNotify({ id, onFresh }: Activity) {
  const page = usePage()
  const { record, reload } = useRecord(() => getLastActivityNotify({ activityId: id }), { isUnseen: true })

  onFresh(reload)

  return reactive({
    notifyContent: computed(() => record.value?.notifyContent ?? ''),
    toActNotice: () => page.open('/pages/activityPages/activity_notice', { activityId: id }),
  })
}

export type ActivityNotify = ReturnType<typeof useActivityNotify>
