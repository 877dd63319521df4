import type { Code, REFUND, REVIEW, VENUE_ORDER, VENUE_ORDER_KIND, WRITE_OFF } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  get,
  type Id,
  type OpenRecord,
  type PageResult,
  type Paging,
  type PositionQuery,
  post,
  type ValueReply,
} from '@/common/request'
import type { ReviewStep } from './coach'

export { userWallet } from './wallet'

export interface TicketDetail {
  ticketsName: string
  ticketsPicsList?: string[]
  ticketsDetail?: string
  ticketsDetailPicsList?: string[]
  /** Sale price and full price. */
  discountsMoney?: number
  ticketsMoney?: number
  /** 1 on sale, 2 taken off. */
  upDownStatus: number
  /** Days that the ticket stays valid. */
  keepTime?: number
  /** 1: to be booked by phone, `reserve` hours (`reserveUnit` 0) or days ahead. */
  isReserve?: number | null
  reserve?: number
  reserveUnit?: number
  /** People whom one ticket admits. */
  fitNum?: number
  applicableRule?: string
  tips?: string
  placeId: Id
  placeName: string
  address: string
  phone?: string
  latitude: number
  longitude: number
  distance?: string
  bussinessTimeList?: string[]
  /** The most tickets of one order; 0 or absent: no limit. */
  purchaseNum?: number
  /** The buyer's phone number. */
  userPhone?: string
}

interface TicketOrderForm {
  buyNum: number
  payType: number
  placeId: Id
  sumMoney: number
  ticketsId: Id
  ticketsMoney: number
  ticketsName: string
  placeType: Id
}

/** An order in the list: of tickets, of a venue's slots or of a partner gym. */
export interface TicketsOrder {
  ticketsOrderNo: string
  orderId?: Id
  ticketsId: Id
  placeId: Id
  placeName: string
  ticketsName: string
  /** A picture; in a single order several, joined by ",". */
  ticketsPics?: string
  buyNum: number
  actuallyMoney?: number
  createTime: string
  orderStatus: Code<typeof VENUE_ORDER>
  type: Code<typeof VENUE_ORDER_KIND>
}

export interface TicketsOrderDetail extends TicketsOrder {
  ticketsOrderId: Id
  checkedNum?: number
  canRefundMoney?: number
  ticketsMoney?: number
  payTime?: string
  deadTime?: string
  bussinessTimeList?: string[]
  applicableRule?: string
  refundCause?: string
  address: string
  latitude: number
  longitude: number
  distance?: string
  placePhone?: string
  userPhone?: string
}

/** An order as the venue's staff see it after scanning its code. */
export interface ScannedOrder {
  /** True: the code is out of date. */
  isUse: boolean
  placeName: string
  ticketsName: string
  bussinessTimeList?: string[]
  buyNum: number
  checkedNum?: number
  sumMoney?: number
  verificationStatus?: Code<typeof WRITE_OFF>
  verificationTime?: string
  /** 1: the user may write it off. */
  verificationUser?: number
}

export interface RefundDetail {
  refundStatus: Code<typeof REFUND>
  refundTime?: string
  /** The money goes back to: 1 WeChat, else the wallet. Missing for what was no money: the bank's sport points. */
  payType?: number
  money: number
  /** The steps, the latest first. */
  list?: { status: string; time: string }[]
  outRefundNo?: string
  placePhone?: string
}

export interface TicketEvaluation {
  id: Id
  userPhoto: string
  userName: string
  createTime: string
  evaluate: string
}

interface TicketEvaluationForm {
  evaluate: string
  /** 1 to 5. */
  starNum: number
  ticketsId: Id
  ticketsOrderNo: string
}

export interface VenueSaveRecord {
  /** The application's id; absent when the user has none. */
  placeId?: Id
  /** The listed venue, once approved. */
  realPlaceId?: Id
  venueStatus?: Code<typeof REVIEW>
  resDetail?: string
  recordVoList?: ReviewStep[]
}

/** What some operations answer in place of a toast. */
interface Outcome {
  success: boolean
  message?: string
}

interface TicketQuery extends PositionQuery {
  ticketsId: Id
  placeId?: Id
  placeType?: Id
}

type OrderNoQuery = { ticketsOrderNo: string }
type OrderIdQuery = { ticketsOrderId: Id }

export const queryTicketDetail = get<TicketDetail, TicketQuery>('/api/tickets/queryTicketsDetailByTicketsId')
/** Answers the order's number alone when the server settled it at once (pay types 2 and 6). */
export const confirmOrder = post<PayOrderParams | string, TicketOrderForm>('/api/tickets/order/confirmOrder')
export const queryOrderStatus = get<unknown, OpenRecord>('/api/tickets/order/confirmOrder')
/** `orderStatus` 0 all, 2 to use, 3 used or to evaluate, 4 refunds. */
export const getOrderList = get<PageResult<TicketsOrder>, Paging & { orderStatus: number }>(
  '/api/tickets/order/queryOrderByOrderStatus',
)
/** How many orders are still to use. */
export const queryOrderCount = get<ValueReply<number>>('/api/tickets/order/queryOrderCount')
export const queryOrderDetail = get<TicketsOrderDetail, PositionQuery & OrderNoQuery>(
  '/api/tickets/order/queryOrderByTicketsOrderNo',
)
/** What stands around the code, not the code itself. */
export const queryOrderCode = get<{ placeName: string; ticketsName: string; deadTime: string }, OrderNoQuery>(
  '/api/tickets/order/queryOrderCodeImg',
)
export const queryOrder = get<ScannedOrder, OrderIdQuery & { uniqueFlag?: string }>(
  '/api/tickets/order/queryTicketsOrderById',
)
/** Writes the order off. */
export const verificationTicketsOrder = get<{ verificationStatus: Code<typeof WRITE_OFF> }, OrderIdQuery>(
  '/api/tickets/order/verificationTicketsOrder',
)
export const applyRefund = get<Outcome, OrderIdQuery & { refundCause: string }>('/api/tickets/order/applicationRefund')
export const refundDetail = get<RefundDetail, OrderIdQuery>('/api/tickets/order/refundDetail')

export const ticketEvalute = post<Outcome, TicketEvaluationForm>('/api/ticketsEvaluate/ticketsEvaluateSave')
export const evaluteList = get<PageResult<TicketEvaluation>, Paging & { ticketsId: Id }>(
  '/api/ticketsEvaluate/queryTicketsEvaluateByTicketsId',
)

/** Of any order of the platform; `bizId` is what was paid. */
export const getOrderStatus = get<{ orderStatus: OrderStatus; bizId?: Id }, { orderNo: string }>(
  '/order/getOrderStatus',
)
export const venueSaveRecord = get<VenueSaveRecord>('/api/venue/venueSaveRecord')
