import { type ActivityBillFlow, actBillFlow } from '@/api/me'
import type { Id } from '@/common/request'
import { usePagedList, withPlaces } from '@/libs/pagedList'

type Filters = Pick<Parameters<typeof actBillFlow>[0], 'refundChannel' | 'refundType'>

/** Two friends who pay together look alike. */
type Row = ActivityBillFlow & { place: number }

/** What came in for an activity (`type` 1), or went out again. */
export function useBillFlow(activityId: Id, type: 0 | 1, question: () => Filters) {
  return usePagedList<Row, Filters>({
    question,
    load: async (paging, filters) => withPlaces(paging, await actBillFlow({ ...paging, ...filters, type, activityId })),
    keyOf: ({ place }) => place,
  })
}
