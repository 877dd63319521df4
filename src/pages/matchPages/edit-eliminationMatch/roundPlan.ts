import { computed, shallowRef } from 'vue'
import type { KnockoutTeam } from '@/api/match'
import { chooseTwo } from '../against'

export interface Pair {
  left: KnockoutTeam
  right: KnockoutTeam
}

/** Who meets whom in a new round. A team is in one place at a time: it waits, or it is in one pair. */
export function useRoundPlan() {
  const waiting = shallowRef<KnockoutTeam[]>([])
  const chosen = shallowRef<KnockoutTeam[]>([])
  const pairs = shallowRef<Pair[]>([])

  const choose = (team: KnockoutTeam) => (chosen.value = chooseTwo(chosen.value, team))

  /** Answers whether two teams were chosen. */
  function addPair() {
    const [left, right] = chosen.value
    if (!left || !right) return false
    pairs.value = [...pairs.value, { left, right }]
    waiting.value = waiting.value.filter((team) => team !== left && team !== right)
    chosen.value = []
    return true
  }

  function removePair(pair: Pair) {
    pairs.value = pairs.value.filter((other) => other !== pair)
    waiting.value = [...waiting.value, pair.left, pair.right]
  }

  return {
    waiting,
    chosen,
    pairs,
    /** Who came through the group stage, and who did not. */
    promoted: computed(() => waiting.value.filter(({ isIn }) => isIn)),
    others: computed(() => waiting.value.filter(({ isIn }) => !isIn)),
    choose,
    addPair,
    removePair,
  }
}

export type RoundPlan = ReturnType<typeof useRoundPlan>
