import { computed, shallowRef } from 'vue'
import { type MemberRankRow, type StatisticsColumn, GMMatchStatisticsTab, GMMemberRank } from '@/api/match'
import { type Id, listOf } from '@/common/request'
import { usePagedList, withPlaces } from '@/libs/pagedList'
import { type StatisticsField, columnsOf, placeOf } from './statistics'

interface Scope {
  /** A group or a round; "" for all of them. */
  targetId: Id
  /** 1 the group stage, 2 the knockout; without one the whole match. */
  type?: number
}

/**
 * Who did most in a match, by the column that the user chooses; `member-board` draws it. The organiser may change the
 * columns at any time: they come along with the first rows, and the order stays with the chosen one.
 */
export function useMemberBoard(matchId: Id, scope: () => Scope, pageSize = 15) {
  const chosen = shallowRef<StatisticsField>('ownerScore')
  const sortIndex = (columns: StatisticsColumn[]) => Math.max(0, placeOf(chosen.value, columns))

  const list = usePagedList({
    pageSize,
    question: () => ({ ...scope(), field: chosen.value }),
    async load(paging, { targetId, type }) {
      const known = extra.value
      const ask = (columns: StatisticsColumn[]) =>
        GMMemberRank({ matchId, targetId, type, ...paging, sortIndex: sortIndex(columns) })
      const [reply, page] = await Promise.all([
        paging.pageNo === 1 ? GMMatchStatisticsTab({ matchId }) : known,
        ask(known),
      ])
      if (!reply || !page) return null
      const columns = listOf(reply)
      const hasMoved = sortIndex(columns) !== sortIndex(known)
      const rows = withPlaces(paging, hasMoved ? await ask(columns) : page)
      return rows && { ...rows, rest: columns }
    },
    keyOf: ({ place }: MemberRankRow & { place: number }) => place,
  })
  const extra = computed((): StatisticsColumn[] => list.rest.value ?? [])

  function sortBy(index: number) {
    chosen.value = columnsOf(extra.value)[index]!.field
    return list.restart()
  }

  return { list, extra, sortIndex: computed(() => sortIndex(extra.value)), sortBy }
}

export type MemberBoard = ReturnType<typeof useMemberBoard>
