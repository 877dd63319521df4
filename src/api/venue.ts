import type { Code, VENUE_KIND, VENUE_ORDER } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  get,
  type Id,
  type ListReply,
  type Paging,
  type PageResult,
  type PositionQuery,
  post,
  requestData,
} from '@/common/request'
import type { RefundDetail } from './tickets'

/** A venue that sells tickets. */
export interface PlaceItem {
  id: Id
  placeType?: Code<typeof VENUE_KIND>
  placeName: string
  address: string
  doorPics?: string
  score?: number
  distance?: string
  ticketsDtoList?: TicketOffer[]
  isPromotion?: boolean
  promotionOid?: Id
  viewCount?: number
}

interface TicketPrice {
  ticketsName: string
  /** Sale price and full price. */
  discountsMoney?: number
  ticketsMoney?: number
}

export interface TicketOffer extends TicketPrice {
  id: Id
  /** The offer's sport. */
  type: Id
}

/** One on sale on its venue's page. */
export interface VenueTicket extends TicketPrice {
  ticketsId: Id
  /** Of the last half year. */
  salesVolume: number
}

export interface VenueDetail {
  placeName: string
  address: string
  latitude: number
  longitude: number
  phone?: string
  doorPics?: string
  albumPicList?: string[]
  venueDetail?: string
  score?: number
  isBusiness?: boolean
  bussinessTimeList?: string[]
  /** The user listed this venue. */
  isPublisher?: boolean
  /** The time of its listing. */
  effectiveDate?: string
  expirationDate?: string
  ticketsDtoList?: VenueTicket[]
}

/** A venue whose courts are booked in the app. */
export interface VenueItem {
  id?: Id
  venueId: Id
  venueName: string
  /** In the bank's staff zone: its list has all kinds of venues. */
  placeType?: Code<typeof VENUE_KIND>
  ticketsDtoList?: TicketOffer[]
  /** The address. */
  place: string
  signImg?: string
  /** Joined by ",". */
  sportName: string
  score?: number
  distance?: string
  minPrice?: number
  isPromotion?: boolean
  promotionOid?: Id
  viewCount?: number
}

export interface VenueSportEntry {
  code: Id
  name: string
  emojiPic?: string
}

export interface BookingVenueDetail {
  venueId: Id
  venueName: string
  signImg?: string
  score?: number
  /** Opening and closing hour. */
  stime?: number
  etime?: number
  place: string
  distance?: string
  phone?: string
  latitude: number | string
  longitude: number | string
  /** Rich texts: the booking notice, the description, the way there. */
  tips?: string
  fiedDesc?: string
  traffic?: string
  equipment?: { equipmentName: string }[]
  isPublisher?: boolean
  sportTypeInfos?: BookedSport[]
}

export interface BookedSport {
  sportType: Id
  sportName: string
  /** Sent back when its courts are asked for. */
  orderType: Id
}

/** What can still be booked on one date. */
export interface SiteNum {
  travelDate: string
  week?: string
  num: number
  totalNum: number
  minPrice?: number
}

export interface SiteInfo {
  siteNo: Id
  siteName: string
  bookPriceInfos?: BookPriceInfo[]
}

export interface BookPriceInfo {
  beginTime: string
  endTime: string
  salePrice?: number | string
  /** 0 taken, else free. */
  bookStatus: number
}

export interface VenueOrderForm {
  bookDate: string
  bookInfos: { beginTime: string; endTime: string; siteNo: Id }[]
  sportType: Id
  sumMoney: number
  /** The sport's name. */
  ticketsName: string
  venueId: Id
  venueName: string
  fullName: string
  mobile: string
  payType: number
  signImg?: string
}

export interface VenueOrderDetail {
  id: Id
  ticketsOrderNo: string
  orderStatus: Code<typeof VENUE_ORDER>
  sportName: string
  productInfos?: { siteName: string; beginTime: string; endTime: string }[]
  orderMoney: number
  fullName: string
  mobile: string
  refundCause?: string
  travelDate: string
  endTravelDate: string
  createDate: string
}

interface PlaceListQuery extends Paging, PositionQuery {
  keyWord?: string
  city?: string
  sportId?: Id
  area?: string
  nearby?: number | string
  date?: string
  levelLower?: number | string
  levelUpper?: number | string
}

export interface VenueListQuery extends Paging {
  /** "" for all sports. */
  sportType?: Id
  cityName?: string
  areaName?: string
  gpslon?: number | string
  gpslat?: number | string
  orderBy?: number | string
  /** Kilometres; 0 for any. */
  distance?: number | string
  keyword?: string
}

type SportQuery = { sportType: Id; venueId: Id }
type SitePriceQuery = SportQuery & { bookDate: string; orderType: Id }
type OrderNoQuery = { ticketsOrderNo: string }

/** Venues that sell tickets. */
export const getVenueList = get<PageResult<PlaceItem>, PlaceListQuery>('/api/venue/list')
export const queryVenueDetail = get<VenueDetail, { placeId: Id; placeType: Id }>('/api/venue/queryVenueDetail')
/** The words searched before; `type` 2 is the search for venues. */
export const getRecordPlaceList = () =>
  requestData<ListReply<{ keyWord: string }>>('/api/venue/recordPlaceList', { type: 2 })
export const deleteVenueRecord = () => requestData<Done>('/api/venue/deleteRecord', { type: 2 })
export const createSettledOrder = post<PayOrderParams, { payType: number; buyVersion: number; auditId: Id }>(
  '/api/venue/createSettledOrder',
)
export const getSettledOrderStatus = get<OrderStatus, { orderNo: string }>('/api/venue/getOrderStatus')

export const getVenueSports = () => requestData<ListReply<VenueSportEntry>>('/api/yueSportVenue/sort')
/** Venues with courts to book. A plain list, page by page: an empty one is the end. */
export const getVenuesList = get<ListReply<VenueItem>, VenueListQuery>('/api/yueSportVenue/list')
/** The venues of the partner bank's staff zone. */
export const getVenueOfCmb = get<PageResult<VenueItem>, VenueListQuery>('/api/yueSportVenue/listCmb')
export const getVenuesDetail = get<BookingVenueDetail, PositionQuery & { venueId: Id }>('/api/yueSportVenue/detail')
export const getVenueProductList = get<{ siteNums?: SiteNum[] }, SportQuery>('/api/yueSportVenue/venueProductList')
export const getVenueSitePrice = get<{ siteInfos?: SiteInfo[] }, SitePriceQuery>('/api/yueSportVenue/venueSitePrice')

/** Answers the order's number alone when the server settled it at once (pay types 2 and 6). */
export const payVenueOrder = post<PayOrderParams | string, VenueOrderForm>('/api/tickets/order/confirmYueSportOrder')
export const cancelVenueOrder = get<Done, OrderNoQuery>('/api/tickets/order/cancelYueSportOrder')
export const getVenueOrderDetail = get<VenueOrderDetail, OrderNoQuery>('/api/tickets/order/yueSportOrderDetail')
/** Accepted by an answer without fields. */
export const refundVenueOrder = get<{ message?: string }, { ticketsOrderId: Id; refundCause: string }>(
  '/api/tickets/order/refundYueSportOrder',
)
export const refundOrderDetail = get<RefundDetail, OrderNoQuery>('/api/tickets/order/refundOrderDetail')
