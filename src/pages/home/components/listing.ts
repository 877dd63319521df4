import { computed, ref, shallowRef } from 'vue'
import type { SportEntry } from '@/api/common'
import { getToken } from '@/common/auth'
import { globalData } from '@/common/globalData'
import { useUserStore } from '@/store/modules/user'
import { feedQuestion, newFilters } from './feedQuestion'
import { useFeeds } from './feeds'
import { type ListName, LISTS } from './listSettings'
import { useSportStrip } from './sportStrip'

const BOOKING = 0

interface ListingOptions {
  isVenueTab: boolean
  isFilterFreePlay: boolean
  /** The area or distance that the user chose no longer counts. */
  resetRegion: () => void
}

/** What the home page lists: around which place, of which sport, with which filters. */
export function useListing({ isVenueTab, isFilterFreePlay, resetRegion }: ListingOptions) {
  const currentDecTab = ref(BOOKING)
  const listName = computed<ListName>(() => {
    if (!isVenueTab) return 'activities'
    return currentDecTab.value === BOOKING ? 'booking' : 'tickets'
  })
  const locationInfo = shallowRef(useUserStore().knownPlace)
  const filters = ref(newFilters(listName.value, isFilterFreePlay && !isVenueTab ? 1 : 0))

  let isStarted = false
  let token = getToken()

  const { setSport, getVenueSports, getCustomization, ...strip } = useSportStrip(listName)
  const query = () => feedQuestion(filters.value, strip.currentSportId.value, locationInfo.value)
  const { activities, booking, tickets, reload, reloadForSport } = useFeeds(listName, query)

  /** Starts the list, or starts it again when the user comes back. The venue tab then begins from its defaults. */
  function getListafter() {
    isStarted = true
    // Who has signed in meanwhile may follow somebody, where the visitor was shown other activities.
    if (token !== getToken()) activities.supplementActShow.value = false
    token = getToken()
    if (isVenueTab) setRuleName()
    if (isVenueTab) void getVenueSports()
    else if (!strip.openingList.value.length) void getCustomization()
    void reload()
  }

  /** Back from an activity the list stands as it was left, once. */
  function isKept() {
    const isToStay = isStarted && !globalData.isRefreshHome
    globalData.isRefreshHome = true
    return isToStay
  }

  function setRuleName() {
    setSport(0)
    const { area } = filters.value
    const { rule, nearby } = LISTS[listName.value]
    // A chosen district needs no distance.
    filters.value = { ...filters.value, rule, nearby: area ? '' : nearby }
    if (!area) resetRegion()
  }

  function changeCurrentDecTab(tab: number) {
    currentDecTab.value = tab
    setRuleName()
    void (tab === BOOKING ? getVenueSports() : getCustomization())
    void reload()
  }

  function chooseSport({ id }: SportEntry) {
    setSport(id)
    void reloadForSport()
  }

  /** Takes the place that the store keeps now. */
  function takePlace() {
    locationInfo.value = useUserStore().knownPlace
    filters.value = { ...filters.value, area: '', nearby: '' }
    resetRegion()
    activities.supplementActShow.value = false
    getListafter()
  }

  return {
    currentDecTab,
    listName,
    locationInfo,
    filters,
    ...strip,
    activities,
    booking,
    tickets,
    supplementActShow: activities.supplementActShow,
    getListafter,
    isKept,
    changeCurrentDecTab,
    chooseSport,
    takePlace,
    reload,
  }
}
