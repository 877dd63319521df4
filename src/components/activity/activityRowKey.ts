import type { ActivityListEntry } from '@/api/common'
import { FEED_ROW } from '@/common/enums'

/** Activities and tickets are numbered each for themselves. */
export function activityRowKey({ type, data }: ActivityListEntry) {
  if (type === FEED_ROW.hot) return `hot-${data?.map(({ id }) => id).join()}`
  return type === FEED_ROW.activity ? `activity-${data.id}` : `ticket-${data.ticketsId}`
}
