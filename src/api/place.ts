import {
  get,
  type Id,
  type OpenRecord,
  type Paging,
  type PageResult,
  type PositionQuery,
  requestData,
} from '@/common/request'
import { getStorage } from '@/platform/storage'

/** A place as the search finds it. */
export interface PoiPlace {
  placeName: string
  address: string
  distance: string
  latitude: number
  longitude: number
}

/** With a `type` it can be booked. */
export interface PlaceDay {
  week: string
  monthDay: string
  type?: number
}

export interface PlaceDetail {
  placeName: string
  score?: number
  isBusiness?: boolean
  businessDate?: string
  address: string
  latitude: number
  longitude: number
  phone?: string
  albumPicList?: string[]
  /** The coming days. */
  placeReserveList?: PlaceDay[]
  facilityDoList?: { facilityPicUrl: string; facilityName: string }[]
  serviceList?: { serviceName: string; serviceContent: string }[]
}

export const get_place_list = get<unknown, OpenRecord>('/place/list')
export const place_detail = get<PlaceDetail, { placeId: Id }>('/place/detail')
/** Always searches in the stored city; everywhere as long as there is none. */
export const place_search = (query: Paging & PositionQuery & { keyWord: string }) =>
  requestData<PageResult<PoiPlace>>('/place/searchPoiPlace', { ...query, city: getStorage('city') ?? '' })
export const place_search_old = get<unknown, OpenRecord>('/place/search')
export const recordList = get<unknown, OpenRecord>('/place/recordList')
export const del_recordList = get<unknown, OpenRecord>('/place/deleteRecord')
