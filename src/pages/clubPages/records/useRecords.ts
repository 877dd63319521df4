/*
 * Holds the search state of a club's activity records and connects it to a paged list. Key word,
 * status and filter are gathered into one question, to which position, club and paging are added
 * for each load. The caller supplies the loading function and its own filter groups, to which the
 * sports of the club and the activity types are appended.
 */
import { markRaw, reactive, ref, watch } from 'vue'
import type { ClubActivityRecord, ClubRecordQuery } from '@/api/activity'
import { type ClubDetails, club_detail } from '@/api/club'
import type { Id, PageResult } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import type { FilterGroup } from '@/components/ly-ui/filter-groups.vue'
import { usePagedList } from '@/libs/pagedList'
import { useRecord } from '@/libs/record'

/**
 * Cannot be 0, because that is the code of the first option in each group made by options().
 */
const NONE = -1
const ALL = 0

const TYPES = { title: '活动类型', field: 'type', none: NONE, options: options('活动', '比赛') }
export const RECEIPTS = {
  title: '收款状态',
  field: 'aaStatus',
  none: NONE,
  options: options('未收款', '收款中', '收款完成'),
}
export const periods = (...names: string[]) => ({
  title: '时间',
  field: 'actTime',
  none: NONE,
  options: options(...names),
})

/** Their codes are their places. */
export function options(...names: string[]) {
  // The order of the names decides the codes that are sent: 未收款, 收款中, 收款完成 become 0, 1, 2. This
  // has to stay a function declaration, since constants above call it while the module loads.
  return names.map((name, value) => ({ name, value }))
}

/** What has become of the activities of a club. The panel's choices count from the next search on. */
export function useRecords(
  clubId: Id,
  load: (query: ClubRecordQuery) => Promise<PageResult<ClubActivityRecord> | null>,
  groupsOf: (club?: ClubDetails) => FilterGroup[],
) {
  const position = currentPosition()
  const keyWord = ref('')
  const actStatus = ref(ALL)
  const filter = ref<Record<string, Id>>(nothing())

  const club = useRecord(() => club_detail({ clubId }), { isUnseen: true })
  const list = usePagedList({
    keyOf: ({ id }: ClubActivityRecord) => id,
    question: () => ({ keyWord: keyWord.value, actStatus: actStatus.value, ...filter.value }),
    load: (paging, question) => load({ ...position, clubId, ...paging, ...question } as ClubRecordQuery),
  })

  function reset() {
    filter.value = nothing()
    return list.restart()
  }

  // Only the status restarts the list by itself; a new key word or filter needs a restart from
  // outside.
  watch(actStatus, list.restart)

  // Refs placed here directly are read without .value. markRaw exempts club and list, so a ref
  // inside them, such as club.record, still needs it.
  return reactive({
    club: markRaw(club),
    list: markRaw(list),
    keyWord,
    actStatus,
    filter,
    reset,
    groups: () => {
      const { value: details } = club.record
      // Until the club has arrived there are no sports, and their group is left out.
      const sports = (details?.sportList ?? []).map(({ sportName: name, sportId: value }) => ({ name, value }))
      const ofSports = { title: '运动项目', field: 'sportId', none: ALL, options: sports }
      return [...groupsOf(details), ...(sports.length ? [ofSports] : []), TYPES]
    },
  })
}

const nothing = () => ({ actTime: NONE, aaStatus: NONE, sportId: ALL, type: NONE })

export type Records = ReturnType<typeof useRecords>
