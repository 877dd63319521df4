/*
 * Keeps the place, kind, sport and filters of the coach list and loads its pages, either coaches
 * or trainings. The paged list takes its question from these refs, and its loader adds the place.
 * Choosing a sport or taking a place reloads by itself; after a direct change to the kind or the
 * filters the caller has to call reload.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import {
  type CoachListItem,
  type CoachListQuery,
  type TrainRow,
  getCoachListByTypeApi,
  getCoachTrainList,
} from '@/api/coach'
import { type SportEntry, getCustomization } from '@/api/common'
import { type CodeEntry, PROMOTION } from '@/common/enums'
import { type Id, isSame, listOf, type PageResult } from '@/common/request'
import { type LocationInfo, setCurrentSport } from '@/common/searchScope'
import { sendPromotionExposure } from '@/components/ad/adModel'
import { usePagedList } from '@/libs/pagedList'
import { useRecord } from '@/libs/record'
import { useUserStore } from '@/store/modules/user'
import type { Area } from '@/components/place/area'
import { type CoachFilter, coachFilterOf } from './coachFilter'

/** What the list holds: coaches of a kind, or trainings. */
export const TRAININGS = -1
export const PROMOTED = '找教练推荐置顶推广'
export const RULES: CodeEntry[] = [
  { name: '智能排序', value: 0 },
  { name: '距离优先', value: 1 },
]

/** They stay when another kind is chosen. */
export interface CoachFilters extends Area, CoachFilter {
  rule: CodeEntry
  date: string
}

export type CoachRow = CoachListItem | TrainRow

const PAGE_SIZE = 6
const ALL_SPORTS: SportEntry = { id: 0, sportName: '全部品类', emojiPic: 'sport_ic_tuijian.png' }

/** @param resetRegion The area or distance that the user chose no longer counts. */
export function useCoachListing(resetRegion: () => void) {
  const user = useUserStore()
  const locationInfo = shallowRef<LocationInfo>()
  const currentType = ref(1)
  const currentSportId = ref<Id>(0)
  const sports = useRecord(getCustomization)
  // Stays empty until the sports are loaded, without even the entry for all of them, because
  // getListafter takes an empty strip as the sign to fetch.
  const sportList = computed(() =>
    sports.record.value ? [ALL_SPORTS, ...(sports.record.value.openingList ?? [])] : [],
  )
  const filters = ref<CoachFilters>({ ...coachFilterOf(), rule: RULES[0]!, area: '', nearby: '', date: '' })
  const currentSportName = computed(
    () => sportList.value.find(({ id }) => isSame(id, currentSportId.value))?.sportName ?? ALL_SPORTS.sportName,
  )

  const feed = usePagedList<CoachRow, ReturnType<typeof query>>({
    keyOf: ({ id }) => id,
    pageSize: PAGE_SIZE,
    emptiesAtOnce: true,
    // Each kind and each user has a key of its own, such as "coaches-1-" for a visitor without an
    // id, so remembered rows do not mix.
    memory: () => `coaches-${currentType.value}-${user.userinfo.userId ?? ''}`,
    hasMask: true,
    question: query,
    async load(paging, question) {
      // The first load asks the store for the place and keeps it, so later pages are measured from
      // the same point until takePlace replaces it.
      const { latitude, longitude, city } = (locationInfo.value ??= await user.getUserChooseLocation())
      return ask({ ...paging, ...question, latitude, longitude, city: cityName(city) })
    },
  })

  // The rule is an entry with a name for display; only its value goes out, as sortRule.
  function query() {
    const { rule, ...chosen } = filters.value
    return { ...chosen, sportId: currentSportId.value, coachType: currentType.value, sortRule: rule.value }
  }

  const reload = () => feed.restart()

  watch(feed.list, setExposure)

  function setExposure() {
    // Trainings are not reported, and the cast below relies on them being gone here.
    if (currentType.value === TRAININGS) return
    for (const row of feed.list.value as CoachListItem[]) {
      if (row.isPromotion) sendPromotionExposure(row, PROMOTED, PROMOTION.coach)
    }
  }

  /** Starts the list, or starts it again in the whole city. */
  function getListafter() {
    // A new object replaces the old one with the district and distance cleared, while rule, date
    // and the coach filters stay.
    filters.value = { ...filters.value, area: '', nearby: '' }
    resetRegion()
    if (!sportList.value.length) void sports.reload()
    void reload()
  }

  function chooseSport({ id }: SportEntry) {
    currentSportId.value = id
    setCurrentSport(id)
    void reload()
  }

  /** Takes the place that the store keeps now. */
  async function takePlace() {
    // The new place has to be there before the list restarts, since the loader reuses whatever is
    // kept.
    locationInfo.value = await user.getUserChooseLocation()
    getListafter()
  }

  return {
    locationInfo,
    currentType,
    currentSportId,
    currentSportName,
    sportList,
    filters,
    feed,
    reload,
    getListafter,
    // Does nothing unless the last load of the sports failed.
    retrySports: () => sports.failure.value && sports.reload(),
    chooseSport,
    takePlace,
  }
}

async function ask(query: CoachListQuery): Promise<PageResult<CoachRow> | null> {
  if (query.coachType === TRAININGS) return getCoachTrainList(query)
  const reply = await getCoachListByTypeApi(query)
  // Sorts the fees inside the reply itself, by ascending type, so the rows arrive ordered. A
  // missing reply or a row without fees is passed over.
  for (const { feeStandardsList } of listOf(reply?.records)) feeStandardsList?.sort((a, b) => a.type - b.type)
  return reply
}

/**
 * An empty city becomes '北京市' and '杭州' becomes '杭州市'; a name that has '市' in it stays.
 */
function cityName(city: string) {
  const name = city || '北京'
  return name.includes('市') ? name : `${name}市`
}
