import { ref } from 'vue'
import { type KnockoutTeam, RESGroupPhotoList, TTSubmitRank } from '@/api/match'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'

/** A place that the organiser names, and who took it. */
export interface Placing {
  key: number
  rankName: string
  team?: KnockoutTeam
}

/** The final placings, in their order, until the organiser sends them. */
export function usePlacings(matchId: Id) {
  let lastKey = 0
  const newPlacing = (): Placing => ({ key: ++lastKey, rankName: '' })
  const placings = ref([newPlacing(), newPlacing()])

  const send = useChange({
    send: (rows: Placing[]) =>
      TTSubmitRank({ matchId, matchRankDoList: rows.map(({ rankName, team }) => ({ rankName, teamId: team!.id })) }),
    // They may be sent again with other names: that the match is over tells nothing.
    async isDone(rows) {
      const podium = await RESGroupPhotoList({ matchId })
      const held = podium && (podium.rankItemDtoList ?? []).map(({ rankName, teamName }) => [rankName, teamName])
      return held && String(held) === String(rows.map(({ rankName, team }) => [rankName, team!.teamName]))
    },
  })

  return {
    placings,
    isComplete: () => placings.value.every(({ rankName, team }) => rankName && team),
    add: () => placings.value.push(newPlacing()),
    remove: ({ key }: Placing) => (placings.value = placings.value.filter((other) => other.key !== key)),
    submit: () => send(placings.value),
  }
}
