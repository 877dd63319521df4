/*
 * Builds the mall's read requests: both lists answer the short item, only one of them in pages,
 * and the detail by `id` extends that item with optional fields.
 */
import { get, type Id, type ListReply, type OpenRecord, type Paging, type PageResult } from '@/common/request'

export interface MallItem {
  id: Id
  commodityName: string
  coverPicture: string
  price?: number
}

export interface MallItemDetail extends MallItem {
  detailsPictures?: string[]
  coverPictureCount?: number
  commendCount?: number
  /**
   * A single comment and not a list, however high `commendCount` is.
   */
  commodityCommend?: {
    avatar: string
    nickName: string
    timeStr: string
    score?: number
    content: string
    likeCount?: number
  }
}

export const getMall = get<MallItemDetail, { id: Id }>('/mall/getMall')
/** The items of one class. */
export const getMallClassifyList = get<PageResult<MallItem>, Paging & { mallId: Id }>('/mall/getMallClassifyList')
export const getMallList = get<ListReply<MallItem>, OpenRecord>('/mall/getMallList')
