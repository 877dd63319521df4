import type { Id } from '@/common/request'
import type { LocationInfo } from '@/common/searchScope'
import { type ListFilters, type ListName, LISTS } from './listSettings'

/** What the user finds set above a list. */
export function newFilters(name: ListName, isQueryFreePlayAct: 0 | 1 = 0): ListFilters {
  const { rule, nearby } = LISTS[name]
  return { rule, nearby, area: '', date: '', isQueryFreePlayAct }
}

/** What a list is asked with. The start asks the first one so, too, before the page is there. */
export function feedQuestion({ rule, ...chosen }: ListFilters, sportId: Id, place: LocationInfo) {
  const { latitude, longitude, city } = place
  return { ...chosen, sportId, levelLower: 1, levelUpper: 9, sortRule: rule.value, latitude, longitude, city }
}
