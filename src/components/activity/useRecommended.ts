import { computed } from 'vue'
import { type ActivityListEntry, type ActivityListQuery, getActivityList } from '@/api/common'
import { FEED_ROW } from '@/common/enums'
import { DEFAULT_CITY } from '@/common/searchScope'
import { usePagedList } from '@/libs/pagedList'
import { useUserStore } from '@/store/modules/user'
import { activityRowKey } from './activityRowKey'

interface Options {
  pageSize?: number
  /** In place of the user's city. */
  filters?: Partial<ActivityListQuery>
}

/** Activities near the user: without the ticket offers and the blocks that the home page has among them. */
export function useRecommended({ pageSize, filters }: Options = {}) {
  const user = useUserStore()
  const recommended = usePagedList<ActivityListEntry>({
    keyOf: activityRowKey,
    pageSize,
    async load(page) {
      const { city, latitude, longitude } = await user.getUserChooseLocation()
      return getActivityList({ ...(filters ?? { city: city || DEFAULT_CITY }), latitude, longitude, ...page })
    },
  })
  const activities = computed(() =>
    recommended.list.value.flatMap(({ type, data }) => (type === FEED_ROW.activity ? data : [])),
  )
  return { recommended, activities }
}
