import type { Code, PROMOTION } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  type Flag,
  get,
  type Id,
  type ListReply,
  type OpenRecord,
  type PageResult,
  type Paging,
  type PositionQuery,
  post,
  type ValueReply,
} from '@/common/request'
import type { ActivityDetails } from './activity'
import type { CoachListItem } from './coach'
import type { ActivityCard } from './common'
import type { PlaceItem } from './venue'

/** One hour of one ad position. Whatever else the server sends with it goes back in the order. */
export interface PromotionPriceSlot {
  promotionPriceId: Id
  price?: number
  /** The price before the platform's discount. */
  linePrice?: number
  isSoldOut?: Flag
  startTime: string
  endTime: string
}

export interface PromotionPosition {
  title: string
  /** One slot for each hour from 0:00. */
  data?: PromotionPriceSlot[]
}

/** By the key of the position. */
export type PromotionDayPrices = Record<string, PromotionPosition>

export type CoachDayPrices = Partial<Record<CoachPosition, PromotionPosition>>
type CoachPosition = 'indexBanner' | 'sport' | 'coachBanner' | 'coachRecommendation'

export interface PromotionOrderParams {
  /** A code of `PROMOTION`, as the page's address tells it. */
  type: Id
  /** The chosen slots, each with its position's title and its own id. */
  promotionPriceConfigDoList: (PromotionPriceSlot & { name: string; id: Id })[]
  /** With two decimals. */
  payAmount: string
  promotionDate: string
  targetId: Id
  sportId: Id
}

interface BrandOrderParams {
  type: typeof PROMOTION.brand
  /** The chosen days, joined by ",". */
  promotionDate: string
  payAmount: number
  /** The brand position. */
  targetId: Id
  isAllCity: 0 | 1
  city: string
}

export interface BrandPosition {
  id: Id
  type: number
  title: string
  tips?: string
  price: number
  viewCount?: number
  sketchImg?: string
}

export interface PromotionOrder {
  id: Id
  type: Code<typeof PROMOTION>
  title?: string
  picUrl?: string
  payAmount: number
  lineAmount: number
  /** Of a brand: all days, joined by ",". */
  promotionDate: string
  actTime?: string
  clubName?: string
  createTime: string
  /** 1 推广中, 2 已完成, 3 已取消. */
  orderStats: number
  viewCount?: number
  clickCount?: number
  applyCount?: number
}

/** A bought position. */
export interface PromotionPeriodEntry {
  title: string
  price: number
  linePrice?: number
  dateList?: { timeItemList: { startTime: string; endTime: string }[] }[]
}

type Periods<Names extends string> = Partial<Record<Names, PromotionPeriodEntry>>

type UnpaidPeriods =
  | 'sportData'
  | 'bannerData'
  | 'recData'
  | 'actSearchData'
  | 'actThirdData'
  | 'sportDetailData'
  | 'coachRecData'
  | 'coachBanner'

/** The positions stand under the names of `UnpaidPeriods`, as far as they were bought. */
export interface UnpaidPromotionOrder extends PromotionOrder, Periods<UnpaidPeriods> {
  clubInsureEquityLevel?: number
  clubInsureEquitySubLevel?: number
  /** The club's discount in tenths: 9 is 90 %. */
  clubInsureEquityDiscount?: number
}

type DetailPeriods =
  | 'sportDataObj'
  | 'bannerDataObj'
  | 'recDataObj'
  | 'coachRecDataObj'
  | 'coachBannerDataObj'
  | 'actSearchDataObj'
  | 'actThirdDataObj'

export type PromotionOrderDetail = PromotionOrder & Periods<DetailPeriods>

export interface PromotionPreviewInfo {
  noticeList?: string[]
  /** The expected views, and their growth in per cent. */
  viewData?: { viewCount: number; viewIncr: number }
  previewData?: PromotionPreviewItem[]
  phone?: string
}

/** The caption of a banner; for a coach the activity on whose page he is shown. */
export type SketchedActivity = Partial<ActivityCard> &
  Partial<Pick<ActivityDetails, 'organizerSex' | 'publisherName' | 'publisherAvatar' | 'pubChannel' | 'des'>> & {
    isBadge?: number
  }

/** What a phone will show at one bought position. */
export interface PromotionPreviewItem {
  /** 1 home recommendation, 2 home banner, 3 the sport's list, 4 third of all sports, 5 its search. */
  position?: number
  /** 0 the recommendations; of a coach also -1 home banner, -3 coach banner, -4 coach recommendation. */
  sportId: number
  bannerHomeUrl?: string
  actInfo?: SketchedActivity
  /** Activities, or the places of a store's order. */
  actList?: { id: Id; data?: ActivityCard }[] | PlaceItem[]
  coachInfo?: CoachListItem
  coachList?: CoachListItem[]
}

/** What the server tells of an activity that may be promoted. */
export type PromotableActivity = Pick<
  ActivityCard,
  'id' | 'sportId' | 'activityTitle' | 'paymentType' | 'showCost' | 'activityAddress' | 'distance' | 'activityTime'
>

type TargetQuery = { type: Id; targetId: Id }
type BrandDay = { day: string; dayShow: string; week: string }
type MonthQuery = { month: string; isAllCity: 0 | 1; city: string; targetId: Id }
type OrderQuery = { orderId: Id }
type OrderListQuery = Paging & { orderStats: number }

/** The user's activities of the coming week. */
export const willHoldAct = get<PageResult<PromotableActivity>, Paging & { clubId?: Id }>('/promotion/willHoldAct')
export const userPlaceList = get<PageResult<PlaceItem & { sportIds: string }>, Paging>('/promotion/userPlaceList')
export const getPromotionDateList = get<unknown, OpenRecord>('/promotion/promotionDateList')
/** The free slots of today and the next six days. */
export const getPromotionDateSoldInfo = get<ListReply<number>, TargetQuery & { sportId: Id }>(
  '/promotion/promotionDateSoldInfo',
)
export const getPromotionInfoByDay = get<PromotionDayPrices, TargetQuery & { sportId: Id; day: string }>(
  '/promotion/promotionInfoByDay',
)
export const getCoachPromotionDateSoldInfo = get<ListReply<number>, TargetQuery & { sportId: Id }>(
  '/promotion/coachPromotionDateSoldInfo',
)
export const getCoachPromotionInfoByDay = get<CoachDayPrices, { day: string; targetId: Id }>(
  '/promotion/coachPromotionInfoByDay',
)
export const brandPromotionList = get<ListReply<BrandPosition>, { isAllCity: 0 | 1 }>('/promotion/brandPromotionList')
export const brandPromotionMonth = get<ListReply<{ month: string; monthShow: string }>>(
  '/promotion/brandPromotionMonth',
)
export const brandPromotionDay = get<ListReply<BrandDay>, { month: string }>('/promotion/brandPromotionDay')
/** The days that are taken. */
export const checkPromotionByMonth = get<ListReply<string>, MonthQuery>('/promotion/checkPromotionByMonth')

// Creating an order answers its id; `payPromotionOrder` pays it.
export const createPromotionOrder = post<ValueReply<Id>, PromotionOrderParams>('/promotionOrder/createOrder')
export const createCoachPromotionOrder = post<ValueReply<Id>, PromotionOrderParams>(
  '/promotionOrder/createCoachPromotionOrder',
)
export const createBrandOrder = post<ValueReply<Id>, BrandOrderParams>('/promotionOrder/createBrandOrder')
export const queryPromotionOrderInfo = get<UnpaidPromotionOrder, OrderQuery>('/promotionOrder/queryOrderInfo')
export const orderPreviewInfo = get<PromotionPreviewInfo, PositionQuery & OrderQuery & { type: Id }>(
  '/promotionOrder/orderPreviewInfo',
)
/** A payment from a balance (pay types 3 and 7) is done with the reply, whatever it holds. */
export const payPromotionOrder = post<PayOrderParams, OrderQuery & { payType: number }>('/promotionOrder/payOrder')
export const getPromotionOrderStatus = get<OrderStatus, { orderNo: string }>('/promotionOrder/getStatus')
/** Frees the slots of an order that was left unpaid. */
export const cancelPay = post<Done, OrderQuery>('/promotionOrder/cancelPay')
/** Ends a running promotion. */
export const cancelPromotion = post<Done, OrderQuery>('/promotionOrder/cancelPromotion')
export const getPromotionOrderList = get<PageResult<PromotionOrder>, OrderListQuery>('/promotionOrder/queryOrderList')
export const getPromotionCoachOrderList = getPromotionOrderList
export const queryPromotionOrderDetail = get<PromotionOrderDetail, OrderQuery>('/promotionOrder/queryOrderDetail')
export const queryPromotionCoachOrderDetail = queryPromotionOrderDetail
