import { againstList, startMatch, viewGroup } from '@/api/match'
import { events } from '@/common/events'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useChange } from '@/libs/change'

/** Starts a rotation once: from then on its groups have againsts. */
export const useStartMatch = (matchId: Id) =>
  useChange({
    send: startMatch,
    async isDone() {
      const match = await viewGroup({ matchId, ...currentPosition() })
      const matchGroupId = match?.groupInfos?.[0]?.matchGroupId
      if (!matchGroupId) return match && false
      const againsts = await againstList({ matchGroupId, matchMemberId: null })
      return againsts && Boolean(againsts.matchAgainstAll?.length)
    },
    // Somebody has signed up since the page was loaded, and stands in no group.
    onRefused: () => events.emit('matchPages-changed', matchId),
  })
