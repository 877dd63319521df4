import { againstList, startMatch, viewGroup } from '@/api/match'
import { currentPosition } from '@/common/searchScope'
import { useChange } from '@/libs/change'

/** Starts a rotation once: from then on its groups have againsts. */
export const useStartMatch = () =>
  useChange({
    send: startMatch,
    async isDone({ matchId }) {
      const match = await viewGroup({ matchId, ...currentPosition() })
      const matchGroupId = match?.groupInfos?.[0]?.matchGroupId
      if (!matchGroupId) return match && false
      const againsts = await againstList({ matchGroupId, matchMemberId: null })
      return againsts && Boolean(againsts.matchAgainstAll?.length)
    },
  })
