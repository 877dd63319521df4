import { deleteItem } from '@/api/coach'
import type { COACH_PART, Code } from '@/common/enums'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'

/**
 * For what the user takes out of a form. A part that is stored goes at once, also when the form is left without saving;
 * false when it did not.
 */
export function usePartRemoval(type: Code<typeof COACH_PART>) {
  const remove = useChange({ send: deleteItem })
  return async (id?: Id) => !id || Boolean(await remove({ id, type }))
}
