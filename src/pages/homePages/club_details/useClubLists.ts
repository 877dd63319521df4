import { computed, markRaw, reactive, ref, toRefs, watch } from 'vue'
import { type ActivityWeek, getActivityWeekList } from '@/api/activity'
import { club_act, getClubSportList } from '@/api/club'
import { getCoachListByClubIdApi } from '@/api/coach'
import type { ActivityCard } from '@/api/common'
import { getClubEvaluateList } from '@/api/evaluate'
import { type Id, listOf } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { activityUpdateStatisticsData } from '@/common/statistics'
import { useEvaluations } from '@/components/evaluation/useEvaluations'
import { onChanged } from '@/libs/changes'
import { usePagedList } from '@/libs/pagedList'
import { useRecord } from '@/libs/record'

export const TAB = { activities: 0, evaluations: 1, timetable: 2, coaches: 3 } as const
export const ALL_SPORTS = 0
/** The newest evaluations; a page of their own has them all. */
export const SHOWN_EVALUATIONS = 3

/** What a club offers, by sport and day. Only the list that is looked at follows the filters. */
export function useClubLists(clubId: Id) {
  const position = currentPosition()
  const state = reactive({
    currentTab: TAB.activities as number,
    currentSportId: ALL_SPORTS as Id,
    /** "" for all days. */
    currentTime: '',
    /** The panel with all sports is open. */
    isChoosingSport: false,
  })
  const sports = useRecord(() => getClubSportList({ clubId }), { isUnseen: true })
  const coaches = useRecord(() => getCoachListByClubIdApi({ clubId, ...position }), { isUnseen: true })
  const coachList = computed(() => listOf(coaches.record.value))
  /** Of all sports and days, as it was counted last. */
  const activityCount = ref<number>()

  const activities = usePagedList({
    keyOf: ({ id }: ActivityCard) => id,
    question: () => ({ sportId: state.currentSportId, searchDate: state.currentTime }),
    load: async (paging, question) => {
      const reply = await club_act({ ...position, ...paging, ...question, type: 1, id: clubId })
      if (!reply) return null
      activityUpdateStatisticsData(listOf(reply.records).map((activity) => activity.id))
      if (question.sportId === ALL_SPORTS && !question.searchDate) activityCount.value = reply.total
      return reply
    },
  })
  const timetable = usePagedList({
    keyOf: ({ id }: ActivityWeek) => id,
    pageSize: 15,
    question: () => ({ sportId: state.currentSportId }),
    load: (paging, question) => getActivityWeekList({ clubId, ...paging, ...question, cancelStatus: 0, isTimeLine: 1 }),
  })
  const evaluations = useEvaluations({
    pageSize: SHOWN_EVALUATIONS,
    load: (paging) => getClubEvaluateList({ clubId, ...paging }),
  })
  onChanged('activity_select_list-updateList', evaluations.restart)

  /** The coaches come with the club. */
  const shown = computed(() => {
    if (state.currentTab === TAB.activities) return activities
    if (state.currentTab === TAB.evaluations) return evaluations
    return state.currentTab === TAB.timetable ? timetable : undefined
  })
  watch(
    () => [state.currentTab, state.currentSportId, state.currentTime],
    () => shown.value?.follow(),
    { immediate: true },
  )

  watch(coachList, ({ length }) => {
    if (state.currentTab === TAB.coaches && !length) state.currentTab = TAB.activities
  })

  return reactive({
    ...toRefs(state),
    /** Without "全部". */
    sports: computed(() => listOf(sports.record.value)),
    coachList,
    activityCount,
    activities: markRaw(activities),
    timetable: markRaw(timetable),
    evaluations: markRaw(evaluations),
    /** With each load of the club. */
    refresh: () => Promise.all([sports.reload(), coaches.reload()]),
    restart: () => shown.value?.restart(),
    /** Activities begin and end while the app lies in the background. */
    renew: () => shown.value?.refresh(),
  })
}

export type ClubLists = ReturnType<typeof useClubLists>
