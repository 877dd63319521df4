/*
 * Deletes an against once the user has confirmed, and finds out from the lists of both stages
 * whether it is gone.
 */
import { GMdelAgainst, type TeamAgainst, tAgainstList } from '@/api/match'
import { type Id, isSame } from '@/common/request'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import { GROUP_STAGE, KNOCKOUT, type Stage } from './teamStages'

type Pairing = Pick<TeamAgainst, 'matchId' | 'againstId'>

/** Asks first, and answers whether the against between two teams is gone. */
export function useDeleteAgainst() {
  const page = usePage()
  const remove = useChange({
    send: ({ againstId }: Pairing) => GMdelAgainst({ againstId }),
    async isDone({ matchId, againstId }) {
      const stages = await Promise.all([GROUP_STAGE, KNOCKOUT].map((stage) => loadAgainsts(matchId, stage)))
      // While one stage could not be read, the against may still be in it, so the answer stays
      // open (null) instead of true.
      if (stages.includes(null)) return null
      return !stages.flat().some((one) => isSame(one?.againstId, againstId))
    },
  })
  return async (against: Pairing) => Boolean(await page.ask('是否确认删除本场对阵？', { onYes: () => remove(against) }))
}

async function loadAgainsts(matchId: Id, { type, loadParts }: Stage) {
  const parts = await loadParts({ matchId })
  const lists = await Promise.all(
    (parts ?? []).map(({ value }) => tAgainstList({ targetId: value, teamId: null, type })),
  )
  // One missing list makes the whole stage null, whereas a stage without parts gives an empty
  // list, which counts as read.
  return parts && !lists.includes(null) ? lists.flatMap((list) => list?.matchAgainstAll ?? []) : null
}
