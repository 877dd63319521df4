import { computed, reactive, shallowRef } from 'vue'
import { type MatchMember, type againstList, viewGroup } from '@/api/match'
import { isSame } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { showToast } from '@/common/util'
import { useRecord } from '@/libs/record'

type AgainstQuery = Parameters<typeof againstList>[0]

/**
 * A rotation as its pages show it: the match, one group at a time, and its againsts, of all players or of one.
 * `listAgainsts` asks for them; the page says when.
 */
export function useRotation<Againsts>(
  matchId: string,
  listAgainsts: (query: AgainstQuery) => Promise<Againsts | null>,
) {
  const match = useRecord(() => viewGroup({ matchId, ...currentPosition() }))
  const index = shallowRef(0)
  const player = shallowRef<MatchMember>()
  const isByCourt = shallowRef(false)

  const groups = computed(() => match.record.value?.groupInfos ?? [])
  const group = computed(() => groups.value[index.value])
  const hasCourts = computed(() => groups.value.some(({ groupPlaceName }) => groupPlaceName))
  const tabs = computed(() =>
    groups.value.map(({ groupName, groupPlaceName }, value) => ({
      name: (isByCourt.value && groupPlaceName) || groupName,
      value,
    })),
  )

  const againsts = useRecord(() =>
    listAgainsts({
      matchGroupId: group.value!.matchGroupId!,
      matchMemberId: player.value?.matchMemberId ?? null,
    }),
  )

  function choose(place: number) {
    player.value = undefined
    index.value = place
  }

  /** Lists the againsts of one player alone; without him those of all. */
  function filter(member?: MatchMember) {
    if (member && isSame(member.matchMemberId, player.value?.matchMemberId)) return
    player.value = member
    void againsts.restart()
  }

  function switchNames() {
    isByCourt.value = !isByCourt.value
    void showToast(`切换成功，已显示为${isByCourt.value ? '场地号' : '小组名称'}`)
  }

  return {
    match,
    againsts,
    /** What the user has chosen to see. */
    shown: reactive({ index, group, tabs, hasCourts, player, choose, filter, switchNames }),
  }
}

export type ShownGroup = ReturnType<typeof useRotation>['shown']
