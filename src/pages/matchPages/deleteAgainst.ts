import { GMdelAgainst, GMOutsInfo } from '@/api/match'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'

/** Asks first, and answers whether the against between two teams is gone. */
export function useDeleteAgainst() {
  const page = usePage()
  const remove = useChange({
    send: GMdelAgainst,
    isDone: async (against) => !(await GMOutsInfo(against))?.againstId,
  })
  return async (againstId: Id) =>
    Boolean(await page.ask('是否确认删除本场对阵？', { onYes: () => remove({ againstId }) }))
}
