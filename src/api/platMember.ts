import type { Code, COUPON_KIND, COUPON_STATUS, PACK_STATUS } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  get,
  type Id,
  type OpenRecord,
  type PageResult,
  type Paging,
  post,
  type ValueReply,
} from '@/common/request'

/** The user's welfare pack; an empty record when there is nothing to show. */
export interface PlatMemberInfo {
  isOpened?: boolean
  /** Free-play rights left. */
  leftCount?: number
  /** Yuan. */
  savedAmount?: number
  /** False once this month's purchases are used up. */
  isCanBuy?: boolean
}

export interface PlatMemberCoupon {
  id: Id
  type: Code<typeof COUPON_KIND>
  /** The kind, which decides how it is used. */
  cate: number
  cateText: string
  couponStatus: Code<typeof COUPON_STATUS>
  invalidDate: string
  obtainSourceText?: string
  /** For partners, who redeem it themselves. */
  couponCode?: string
  /** Only of a club's coupons. */
  isSend?: Code<typeof COUPON_STATUS>
  /** The holder; only `platMemberInfoApi` tells him. */
  userName?: string
}

export interface ClubFreePlayInfo {
  equityLevel?: number
  nextLevel?: number
  nextLevelAmount?: number
  totalPayAmount?: number
  totalMemberCount?: number
  leftPeopleCount?: number
  leftAmount?: number
  totalPromotionAmount?: number
  totalDiscountCardCount?: number
}

export interface FreePlayOrder {
  id: Id
  status: Code<typeof PACK_STATUS>
  /** Free-play rights bought and left. */
  totalCount: number
  leftCount: number
  payAmount: number
  createTime: string
}

interface CouponQuery extends Paging {
  type: number
  couponStatus: number
}

interface ClubCouponQuery extends Paging {
  clubId: Id
  /** 1 to give to members, 2 for the club's own use. */
  tab: number
  /** Both hold the chosen status. */
  couponStatus: number
  isSend: number
}

export const getUserPlatMemberInfo = get<PlatMemberInfo>('/platMember/userPlatMemberInfo')
export const createOrderApi = post<PayOrderParams, { city?: string; payType: number }>('/platMember/createOrder')
export const getStatusApi = get<OrderStatus, { orderNo: string }>('/platMember/getStatus')
export const userPlatMemberListApi = get<PageResult<PlatMemberCoupon>, CouponQuery>('/platMember/userPlatMemberList')
/** Answers the picture of the code. */
export const couponQrCodeApi = post<ValueReply<string>, { platMemberId: Id }>('/platMember/couponQrCode')
export const platMemberInfoApi = get<PlatMemberCoupon, { id: Id }>('/platMember/platMemberInfo')
/** Writes the coupon off. */
export const verificationQrCodeApi = post<Done, { platMemberId: Id }>('/platMember/verificationQrCode')
export const clubPlatMemberListApi = get<PageResult<PlatMemberCoupon>, ClubCouponQuery>(
  '/platMember/clubPlatMemberList',
)
export const getClubPlatMemberListCount = get<{ tab1: number; tab2: number }, { clubId: Id }>(
  '/platMember/clubPlatMemberListCount',
)
export const clubEquityToMemberApi = post<Done, { platMemberId: Id; memberId: Id }>('/platMember/clubEquityToMember')
export const getClubFreePlayInfo = get<ClubFreePlayInfo, { clubId: Id }>('/platMember/clubFreePlayInfo')
export const clubFreePlayDataApi = get<unknown, OpenRecord>('/platMember/clubFreePlayData')

export const getUserOrderList = get<PageResult<FreePlayOrder>, Paging>('/freePlay/userOrderList')
export const refundFreePlay = post<Done, { orderId: Id }>('/freePlay/refund')
