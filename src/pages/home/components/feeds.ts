/*
 * Loads the rows of the three home lists and points `feed` at the one that is shown. All of them
 * draw their question from the same filters getter, so a restart picks up whatever is set at that
 * moment. Each keeps its own rows and memory, and promoted rows are reported whenever the shown
 * list changes.
 */
import { type Ref, computed, watch } from 'vue'
import type { ActivityListQuery } from '@/api/common'
import { type PlaceItem, type VenueItem, getVenueList, getVenuesList } from '@/api/venue'
import { FEED_ROW, PROMOTION } from '@/common/enums'
import type { ListReply, Paging } from '@/common/request'
import { DEFAULT_PLACE } from '@/common/searchScope'
import { activityUpdateStatisticsData } from '@/common/statistics'
import { useActivityFeed } from '@/components/activity/activityFeed'
import { sendPromotionExposure } from '@/components/ad/adModel'
import { usePagedList } from '@/libs/pagedList'
import { useUserStore } from '@/store/modules/user'
import { kilometres } from '@/components/place/area'
import type { ListName } from './listSettings'

/** The place, the sport and the filters of the moment. */
export type Filters = Required<Omit<ActivityListQuery, keyof Paging | 'paymentType'>>

const PAGE_SIZE = 6

/** @param filters What the page sends with the next page of a list. */
export function useFeeds(listName: Readonly<Ref<ListName>>, filters: () => Filters) {
  // Returns a function so that the user id is read when the key is needed, not at setup; somebody
  // who signs in later gets another key than the visitor's "home-booking-".
  const memoryOf = (name: ListName) => () => `home-${name}-${useUserStore().userinfo.userId ?? ''}`
  const activities = useActivityFeed(
    filters,
    (rows) => {
      // The feed mixes kinds of rows; the empty array drops those that are no activities from the
      // ids.
      activityUpdateStatisticsData(
        rows.flatMap(({ type, data }) => (type === FEED_ROW.activity ? data.id : [])),
        1,
      )
    },
    memoryOf('activities'),
  )
  const booking = useBookableVenues(filters, memoryOf('booking'))
  const tickets = usePagedList<PlaceItem, Filters>({
    keyOf: ({ id }) => id,
    pageSize: PAGE_SIZE,
    memory: memoryOf('tickets'),
    question: filters,
    // Paging is spread last, so its fields win over any of the same name in the question.
    load: (page, question) => getVenueList({ ...question, ...page }),
  })
  const feed = computed(() => ({ activities, booking, tickets })[listName.value])

  const reload = () => feed.value.restart()
  /** Another sport was chosen. Without activities of its own it shows others. */
  const reloadForSport = () => (listName.value === 'activities' ? activities.restartForSport() : feed.value.restart())

  // The length is read besides the array, so rows appended in place count as a change too.
  // Switching to another list triggers it as well.
  watch(() => [feed.value.list.value, feed.value.list.value.length], setExposure)

  /** Reports the promoted rows, those of earlier pages again. */
  function setExposure() {
    if (listName.value === 'activities') {
      for (const { type, data } of activities.list.value) {
        // The type has to be checked first, since only an activity row is known to carry this
        // data.
        if (type === FEED_ROW.activity && data.isPromotion)
          sendPromotionExposure(data, '首页活动推广', PROMOTION.activity)
      }
    } else {
      for (const venue of feed.value.list.value as (VenueItem | PlaceItem)[]) {
        if (venue.isPromotion) sendPromotionExposure(venue, '首页场馆推广', PROMOTION.venue)
      }
    }
  }

  return { activities, booking, tickets, feed, reload, reloadForSport }
}

function useBookableVenues(filters: () => Filters, memory: () => string) {
  return usePagedList<VenueItem, Filters>({
    memory,
    // Bookable venues are told apart by venueId, unlike the tickets list, which goes by id.
    keyOf: ({ venueId }) => venueId,
    pageSize: PAGE_SIZE,
    question: filters,
    async load(
      page,
      { city, area, sportId, sortRule, nearby, longitude, latitude },
    ): Promise<ListReply<VenueItem> | null> {
      // This is where the user is, which can differ from the listed place in the question; the
      // distance only makes sense when both are in one city.
      const userPlace = await useUserStore().getUserChooseLocation()
      // From elsewhere no venue of the city would be near enough. Until a place is known the default one counts.
      const isNear = latitude === DEFAULT_PLACE.latitude || userPlace.city.includes(city)
      // 500 becomes 0.5 and 10 stays 10. For a user in another city 0 goes out, the same as when
      // no distance is chosen.
      const distance = isNear ? kilometres(nearby) : 0
      const where = { cityName: city, areaName: area, gpslon: longitude, gpslat: latitude, distance }
      // Sport 0 is sent as an empty string, and the listed coordinates go out even where the
      // distance is 0.
      const query = { ...page, ...where, sportType: sportId || '', orderBy: sortRule, keyword: '' }
      return getVenuesList(query)
    },
  })
}
