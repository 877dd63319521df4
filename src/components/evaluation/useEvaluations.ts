import type { ClubEvaluate } from '@/api/evaluate'
import { events } from '@/common/events'
import { isSame } from '@/common/request'
import { type PagedListOptions, usePagedList } from '@/libs/pagedList'

interface Options extends Omit<PagedListOptions<ClubEvaluate, undefined>, 'keyOf'> {
  /** Whether a row still belongs to the list once it has changed. */
  isKept?: (evaluation: ClubEvaluate) => boolean
}

/** A list of evaluations that follows what becomes of them, on whatever page it is done. */
export function useEvaluations({ isKept = () => true, ...options }: Options) {
  const evaluations = usePagedList({ keyOf: ({ id }: ClubEvaluate) => id, ...options })
  const find = (id: unknown) => evaluations.list.value.find((row) => isSame(row.id, id as string))

  events.on('evaluate-update', (change) => {
    const row = find(change.id)
    if (row && !isKept(Object.assign(row, change))) evaluations.remove(row)
  })
  events.on('evaluate-remove', (id) => {
    const row = find(id)
    if (row) evaluations.remove(row)
  })

  return evaluations
}
