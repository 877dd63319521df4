import { type ActivityBillFlow, actBillFlow } from '@/api/me'
import type { Id } from '@/common/request'
import { usePagedList } from '@/libs/pagedList'

type Filters = Pick<Parameters<typeof actBillFlow>[0], 'refundChannel' | 'refundType'>

/** A row has no id, and two friends who pay together look alike: only their places tell them apart. */
type Row = ActivityBillFlow & { place: string }

/** What came in for an activity (`type` 1), or went out again. */
export function useBillFlow(activityId: Id, type: 0 | 1, question: () => Filters) {
  return usePagedList<Row, Filters>({
    question,
    async load(paging, filters) {
      const reply = await actBillFlow({ ...paging, ...filters, type, activityId })
      if (!reply) return null
      const records = reply.records.map((row, index): Row => ({ ...row, place: `${paging.pageNo}-${index}` }))
      return { ...reply, records }
    },
    keyOf: ({ place }) => place,
  })
}
