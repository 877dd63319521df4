import type { MatchMember } from '@/api/match'
import { events } from '@/common/events'
import { type Id, isSame } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import type { RecordLoader } from '@/libs/record'
import { type Arrangement, takeOut } from './units'

interface KickOut {
  matchId: Id
  arrangement: RecordLoader<Arrangement<MatchMember, unknown>>
  send: (player: { matchId: Id } & Pick<MatchMember, 'targetId' | 'memberType'>) => Promise<unknown>
  /** Everybody who takes part now; null when that is not known. */
  findPlayers: () => Promise<MatchMember[] | null>
}

/** Cancels the sign-up of a player, at once. Answers whether he is out. */
export function useKickOut({ matchId, arrangement, send, findPlayers }: KickOut) {
  const pickOut = useChange({
    send,
    async isDone({ targetId, memberType }) {
      const players = await findPlayers()
      return players && !players.some((one) => isSame(one.targetId, targetId) && one.memberType === memberType)
    },
  })

  return async function kickOut(player: MatchMember) {
    const { targetId, memberType } = player
    const isOut = await pickOut({ matchId, targetId, memberType })
    // Also when the reply got lost.
    events.emit('matchPages-changed', matchId)
    if (!isOut) return false
    takeOut(arrangement.record.value!, player)
    void showToast('取消成功')
    return true
  }
}
