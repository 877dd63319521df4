import {
  type Flag,
  get,
  type Id,
  type ListReply,
  type PageResult,
  type Paging,
  type ValueReply,
} from '@/common/request'

/** A ticket as lists show it. */
export interface TicketItem {
  id?: Id
  ticketsId: Id
  ticketsName: string
  ticketsPics?: string
  /** Sale price and full price. */
  discountsMoney?: number
  ticketsMoney?: number
  placeName: string
  doorPics?: string
  address?: string
  distance?: string
  useTime?: string
  /** Sold in the last half year. */
  num?: number
}

export interface RecommendedTicket {
  ticketsId: Id
  ticketsName: string
  ticketsPic: string
  discountsMoney?: number
  sportName: string
  isTop?: Flag
  salesVolume: number
}

export const recommendationTicket = get<ListReply<RecommendedTicket>, { city: string }>(
  '/api/tickets/recommendationTicket',
)
export const ticketList = get<PageResult<TicketItem>, Paging>('/api/tickets/ticketList')
/** Answers the picture of the code. */
export const createTicketQrcode = get<ValueReply<string>, { orderId: Id }>('/api/tickets/order/createTicketQrcode')
