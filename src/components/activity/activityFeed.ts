import { ref } from 'vue'
import { type ActivityListEntry, type ActivityListQuery, getActivityList, supplementActivities } from '@/api/common'
import type { PageResult, Paging } from '@/common/request'
import { RECOMMENDED } from '@/components/sport/sportOrder'
import { usePagedList } from '@/libs/pagedList'
import { activityRowKey } from './activityRowKey'

/** A row knows its list: "推荐" draws it another way, also while the next sport's rows are on their way. */
export type ActivityRow = ActivityListEntry & { isRecommended: boolean }

/**
 * Activities, with ticket offers and blocks of hot activities among them.
 * @param filters What the page sends with the next page of the list.
 * @param onRows Told of each page that came.
 * @param memory See `usePagedList`.
 */
export function useActivityFeed<Filters extends Omit<ActivityListQuery, keyof Paging>>(
  filters: () => Filters,
  onRows: (rows: ActivityListEntry[]) => void = () => {},
  memory?: () => string,
) {
  /** The chosen sport has no activities, so the list holds others; later pages and other filters stay with them. */
  const supplementActShow = ref(false)

  const feed = usePagedList<ActivityRow, Filters>({
    pageSize: 6,
    memory,
    keyOf: activityRowKey,
    question: filters,
    async load(page, question): Promise<PageResult<ActivityRow> | null> {
      const ask = supplementActShow.value ? supplementActivities : getActivityList
      const reply = await ask({ ...question, ...page })
      if (!reply) return null
      const { records = [] } = reply
      onRows(records)
      const isRecommended = question.sportId === RECOMMENDED.id
      return { ...reply, records: records.map((row) => ({ ...row, isRecommended })) }
    },
  })

  async function restartForSport() {
    supplementActShow.value = false
    const isTakenIn = await feed.restart()
    if (!isTakenIn || feed.list.value.length) return isTakenIn
    supplementActShow.value = true
    const isReplaced = await feed.restart()
    if (isReplaced && !feed.list.value.length) supplementActShow.value = false
    return isReplaced
  }

  return { ...feed, supplementActShow, restartForSport }
}
