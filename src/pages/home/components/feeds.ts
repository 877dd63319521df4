import { type Ref, computed, ref, watch } from 'vue'
import { type ActivityListEntry, type ActivityListQuery, getActivityList, supplementActivities } from '@/api/common'
import { type PlaceItem, type VenueItem, getVenueList, getVenuesList } from '@/api/venue'
import { FEED_ROW, PROMOTION } from '@/common/enums'
import type { ListReply, Paging, PageResult } from '@/common/request'
import { activityUpdateStatisticsData } from '@/common/statistics'
import { showToast } from '@/common/util'
import { sendPromotionExposure } from '@/components/ad/adModel'
import { activityRowKey } from '@/components/activity/activityRowKey'
import { usePagedList } from '@/libs/pagedList'
import { useUserStore } from '@/store/modules/user'
import { kilometres } from './area'
import type { ListName } from './lists'
import { RECOMMENDED } from './sportStrip'

/** The place, the sport and the filters of the moment. */
export type Filters = Required<Omit<ActivityListQuery, keyof Paging>>

/** A row knows its list: "推荐" draws it another way, also while the next sport's rows are on their way. */
export type ActivityRow = ActivityListEntry & { isRecommended: boolean }

type Page<Row> = Promise<PageResult<Row> | null>

const PAGE_SIZE = 6

/** @param filters What the page sends with the next page of a list. */
export function useFeeds(listName: Readonly<Ref<ListName>>, filters: () => Filters) {
  const activities = useActivities(filters)
  const booking = useBookableVenues(filters)
  const tickets = usePagedList<PlaceItem, Filters>({
    keyOf: ({ id }) => id,
    pageSize: PAGE_SIZE,
    question: filters,
    load: (page, question): Page<PlaceItem> => tellLoss(getVenueList({ ...question, ...page }), tickets.list.value),
  })
  const feed = computed(() => ({ activities, booking, tickets })[listName.value])

  const reload = () => feed.value.restart()
  /** Another sport was chosen. Without activities of its own it shows others. */
  const reloadForSport = () => (listName.value === 'activities' ? activities.restartForSport() : feed.value.restart())

  watch(() => [feed.value.list.value, feed.value.list.value.length], setExposure)

  /** Reports the promoted rows, those of earlier pages again. */
  function setExposure() {
    if (listName.value === 'activities') {
      for (const { type, data } of activities.list.value) {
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

/** Activities, ticket offers and blocks of hot activities. */
function useActivities(filters: () => Filters) {
  /** The chosen sport has no activities, so the list holds others; later pages and other filters stay with them. */
  const supplementActShow = ref(false)

  const feed = usePagedList<ActivityRow, Filters>({
    pageSize: PAGE_SIZE,
    keyOf: activityRowKey,
    question: filters,
    async load(page, question): Page<ActivityRow> {
      const ask = supplementActShow.value ? supplementActivities : getActivityList
      const query = { ...question, ...page }
      const reply = await tellLoss(ask(query), feed.list.value)
      if (!reply) return null
      activityUpdateStatisticsData(
        reply.records.flatMap(({ type, data }) => (type === FEED_ROW.activity ? data.id : [])),
        1,
      )
      const isRecommended = query.sportId === RECOMMENDED.id
      return { ...reply, records: reply.records.map((row) => ({ ...row, isRecommended })) }
    },
  })

  async function restartForSport() {
    supplementActShow.value = false
    const isTakenIn = await feed.restart()
    if (!isTakenIn || feed.list.value.length) return isTakenIn
    supplementActShow.value = true
    const isReplaced = await feed.restart()
    if (isReplaced && !feed.list.value.length) supplementActShow.value = false
    return isReplaced
  }

  return { ...feed, supplementActShow, restartForSport }
}

function useBookableVenues(filters: () => Filters) {
  const feed = usePagedList<VenueItem, Filters>({
    keyOf: ({ venueId }) => venueId,
    pageSize: PAGE_SIZE,
    question: filters,
    async load(
      page,
      { city, area, sportId, sortRule, nearby, longitude, latitude },
    ): Promise<ListReply<VenueItem> | null> {
      const userPlace = await useUserStore().getUserChooseLocation()
      // From elsewhere no venue of the city would be near enough.
      const distance = userPlace.city.includes(city) ? kilometres(nearby) : 0
      const where = { cityName: city, areaName: area, gpslon: longitude, gpslat: latitude, distance }
      const query = { ...page, ...where, sportType: sportId || '', orderBy: sortRule, keyword: '' }
      return tellLoss(getVenuesList(query), feed.list.value)
    },
  })
  return feed
}

/** Without a word, the rows that are still shown would pass for the answer. */
async function tellLoss<Reply>(request: Promise<Reply>, shownRows: unknown[]) {
  try {
    return await request
  } catch (error) {
    if (shownRows.length) void showToast('加载失败，请检查网络后重试')
    throw error
  }
}
