import { computed, ref, shallowRef } from 'vue'
import type { SportEntry } from '@/api/common'
import { getStorage } from '@/platform/storage'
import { DEFAULT_PLACE, type LocationInfo } from '@/store/modules/user'
import { useFeeds } from './feeds'
import { type ListFilters, type ListName, LISTS } from './lists'
import { useSportStrip } from './sportStrip'

const BOOKING = 0

interface ListingOptions {
  isVenueTab: boolean
  isFilterFreePlay: boolean
  /** Whether the user will soon see the end of the list. */
  isEndNear: () => boolean
}

/** What the home page lists: around which place, of which sport, with which filters. */
export function useListing({ isVenueTab, isFilterFreePlay, isEndNear }: ListingOptions) {
  const currentDecTab = ref(BOOKING)
  const listName = computed<ListName>(() => {
    if (!isVenueTab) return 'activities'
    return currentDecTab.value === BOOKING ? 'booking' : 'tickets'
  })
  const locationInfo = shallowRef(storedPlace())
  const filters = ref<ListFilters>({
    ...defaultsOf(listName.value),
    area: '',
    date: '',
    isQueryFreePlayAct: isFilterFreePlay && !isVenueTab ? 1 : 0,
  })

  const { setSport, getVenueSports, getCustomization, ...strip } = useSportStrip(listName)
  const { activities, booking, tickets, reload, reloadForSport, loadMore } = useFeeds(listName, query, isEndNear)

  function query() {
    const { latitude, longitude, city } = locationInfo.value
    const { rule, ...chosen } = filters.value
    const sport = { sportId: strip.currentSportId.value, levelLower: 1, levelUpper: 9 }
    return { ...chosen, ...sport, sortRule: rule.value, latitude, longitude, city }
  }

  /** Starts the list, or starts it again when the user comes back. The venue tab then begins from its defaults. */
  function getListafter() {
    if (isVenueTab) setRuleName()
    if (isVenueTab) void getVenueSports()
    else if (!strip.openingList.value.length) void getCustomization()
    void reload()
  }

  function setRuleName() {
    setSport(0)
    filters.value = { ...filters.value, ...defaultsOf(listName.value) }
  }

  function changeCurrentDecTab(tab: number) {
    currentDecTab.value = tab
    setRuleName()
    void (tab === BOOKING ? getVenueSports() : getCustomization())
    void reload()
  }

  function chooseSport({ id }: SportEntry) {
    setSport(Number(id))
    void reloadForSport()
  }

  /** After a lost connection, which may have kept the sports from arriving, too. */
  function retry() {
    if (!strip.openingList.value.length) void (listName.value === 'booking' ? getVenueSports() : getCustomization())
    void loadMore()
  }

  /** Takes the place that the store keeps now. */
  function takePlace() {
    locationInfo.value = storedPlace()
    filters.value = { ...filters.value, area: '', nearby: '' }
    activities.supplementActShow.value = false
    getListafter()
  }

  return {
    currentDecTab, listName, locationInfo, filters, ...strip,
    activities, booking, tickets, supplementActShow: activities.supplementActShow,
    getListafter, changeCurrentDecTab, chooseSport, takePlace, reload, loadMore, retry,
  }
}

/** The place chosen last, also in an earlier run of the app. */
function storedPlace() {
  return getStorage<LocationInfo>('userLocationInfo') || DEFAULT_PLACE
}

function defaultsOf(name: ListName) {
  const { rule, nearby } = LISTS[name]
  return { rule, nearby }
}
