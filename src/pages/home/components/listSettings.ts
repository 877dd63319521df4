import { type CodeEntry, FILTER } from '@/common/enums'
import type { FilterOptions } from '@/components/ly-ui/ly-filter-pop.vue'
import type { Area, OrderAndArea } from '@/components/place/area'

/*
 * How the home page lists: this file says what each list offers above its rows and begins with, `listing.ts` keeps the
 * place, sport and filters of the moment, `feeds.ts` loads the rows, and `listingPage.ts` reloads when the user is back.
 */

/** The lists of the home page: one on the activity tab, two on the venue tab. */
export type ListName = 'activities' | 'booking' | 'tickets'

/** What the user sets above a list. */
export interface ListFilters extends OrderAndArea {
  date: string
  isQueryFreePlayAct: 0 | 1
}

interface ListSettings {
  /** The order and the distance that it begins with. */
  rule: CodeEntry
  nearby: Area['nearby']
  /** The orders on offer; none where the order is fixed. */
  rules?: FilterOptions
  searchText: string
  searchPage:
    '/pages/search_pages/search-act' | '/pages/search_pages/search-dw-venue' | '/pages/search_pages/search-venue'
}

export const LISTS: Record<ListName, ListSettings> = {
  activities: {
    rule: { name: '智能排序', value: 0 },
    nearby: '',
    rules: { type: FILTER.activityRules },
    searchText: '活动/俱乐部/场馆',
    searchPage: '/pages/search_pages/search-act',
  },
  booking: {
    rule: { name: '人气最高', value: 0 },
    nearby: 10,
    rules: { type: FILTER.venueRules },
    searchText: '场馆名称',
    searchPage: '/pages/search_pages/search-dw-venue',
  },
  tickets: {
    rule: { name: '距离优先', value: 1 },
    nearby: '',
    searchText: '场馆名称',
    searchPage: '/pages/search_pages/search-venue',
  },
}
