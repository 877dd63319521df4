import type { RefundDetail } from '@/api/tickets'
import { type Code, VENUE_ORDER, VENUE_ORDER_KIND } from '@/common/enums'
import type { World } from '.'
import { fail } from '../call'
import { pick } from '../pick'
import { DAY, dateText, dateTimeText, HOUR, MINUTE, momentOf } from '../time'
import { type CourtHour, courtHours } from './courts'
import { sport } from './sports'
import { MAIN_USER, type User } from './users'
import type { Venue } from './venues'
import { cents } from './wallets'

interface Refund {
  cause: string
  steps: NonNullable<RefundDetail['list']>
  /** When the money is there. */
  time: number
  money: number
}

/** Courts for a day, and who comes. */
export interface CourtBooking {
  sportId: number
  date: string
  hours: CourtHour[]
  fullName: string
  mobile: string
}

/** Of tickets, of a venue's courts, or of a card of the partner gym. */
export interface TicketOrder {
  id: number
  ticketsOrderNo: string
  userId: number
  type: Code<typeof VENUE_ORDER_KIND>
  venueId: number
  ticketsId: number
  name: string
  picture: string
  price: number
  buyNum: number
  checkedNum: number
  createdAt: number
  status: Code<typeof VENUE_ORDER>
  /** 1 WeChat, 3 the wallet, 6 the points of the partner bank. */
  payType: number
  booking?: CourtBooking
  refund?: Refund
  evaluation?: { starNum: number; evaluate: string }
  /** Of its QR code; a refreshed one ends the one before. */
  codeId?: string
  /** When the venue's staff wrote it off. */
  usedAt?: number
}

type Seed = [
  venueId: number,
  ticket: number,
  status: Code<typeof VENUE_ORDER>,
  days: number,
  more?: Partial<TicketOrder>,
]

const { tickets, courts, partnerGym } = VENUE_ORDER_KIND
const S = VENUE_ORDER
const COURT = { type: courts, ticketsId: 0 }
const BADMINTON = 1
/** The place of the first hour of the evening in a day. */
const EVENING = 10

const SEEDS: Seed[] = [
  [1, 0, S.toUse, 1, { buyNum: 3, checkedNum: 1 }],
  [2, 0, S.toUse, 2],
  [1, 1, S.toEvaluate, 4, { checkedNum: 1 }],
  [3, 0, S.toEvaluate, 6, { buyNum: 2, checkedNum: 2 }],
  [1, 0, S.toUse, 7, { ...COURT, buyNum: 2 }],
  [9, 0, S.refunding, 8],
  [2, 3, S.refunded, 12, { payType: 3 }],
  [4, 0, S.autoRefunded, 50],
  [2, 0, S.used, 14, { type: partnerGym, ticketsId: 0, name: '乐刻运动月卡' }],
  [11, 0, S.used, 16, COURT],
  [11, 0, S.refunded, 20, COURT],
  [5, 0, S.evaluated, 24, { checkedNum: 1, evaluation: { starNum: 5, evaluate: '场地很新，灯光不刺眼' } }],
  [12, 0, S.refundFailed, 30],
  [13, 0, S.refused, 33, COURT],
  [6, 0, S.cancelled, 36],
]

export function createTicketOrders(venues: Venue[], users: User[], now: number): TicketOrder[] {
  const booker = users.find(({ userId }) => userId === MAIN_USER)!
  return SEEDS.map(([venueId, place, status, days, more], index) => {
    const venue = venues.find(({ id }) => id === venueId)!
    const bought = pick(venue.tickets, place)
    const createdAt = now - days * DAY
    const order: TicketOrder = {
      id: index + 1,
      ticketsOrderNo: `T${createdAt}${String(index + 1).padStart(3, '0')}`,
      userId: MAIN_USER,
      type: tickets,
      venueId,
      ticketsId: bought.ticketsId,
      name: bought.ticketsName,
      picture: bought.ticketsPics,
      price: bought.discountsMoney,
      buyNum: 1,
      checkedNum: 0,
      createdAt,
      status,
      payType: 1,
      ...more,
    }
    if (order.checkedNum === order.buyNum) order.usedAt = createdAt + 5 * HOUR
    if (order.type === courts) {
      const time = status === S.toUse ? now + DAY : createdAt + 2 * DAY
      Object.assign(order, eveningAt(venue, order.buyNum, time, booker))
    }
    if (status === S.refunding) startRefund(order, '计划有变，没有时间', now - DAY, now + 6 * DAY)
    if (status === S.refunded) endRefund(startRefund(order, '商户未营业', createdAt + 3 * HOUR))
    if (status === S.autoRefunded) endRefund(startRefund(order, '过期未使用，自动退款', createdAt + 30 * DAY))
    if (status === S.refused) refuseRefund(order, '计划有变，没有时间', createdAt + 3 * HOUR)
    return order
  })
}

function eveningAt(venue: Venue, count: number, time: number, { realName = '', phone }: User) {
  const hours = courtHours(venue, BADMINTON)[1]!.slice(EVENING, EVENING + count)
  return {
    name: sport(BADMINTON).sportName,
    picture: venue.picture,
    booking: { sportId: BADMINTON, date: dateText(time), hours, fullName: realName, mobile: phone },
  } satisfies Partial<TicketOrder>
}

export const VALID_DAYS = 30
/** Until then its tickets let somebody in. */
export const validUntil = ({ createdAt }: TicketOrder) => createdAt + VALID_DAYS * DAY

/** What was paid: hours on courts have prices of their own. */
export const amountOf = ({ booking: booked, price, buyNum }: TicketOrder) =>
  cents(booked ? booked.hours.reduce((sum, hour) => sum + hour.price, 0) : price * buyNum)

export const refundableMoney = (order: TicketOrder) => cents(amountOf(order) - order.price * order.checkedNum)

/** WeChat takes a while to give the money back. */
export function startRefund(order: TicketOrder, cause: string, time: number, end = time + 10 * MINUTE) {
  const steps = [
    { status: '退款处理中', time: dateTimeText(time) },
    { status: '提交退款申请', time: dateTimeText(time) },
  ]
  order.refund = { cause, steps, time: end, money: refundableMoney(order) }
  order.status = S.refunding
  return order
}

/** The codes of the checkouts. */
export const PAY = { weChat: 1, wallet: 2, points: 6 }

const GIVEN_BACK: Record<number, string | undefined> = { [PAY.weChat]: '已退回微信', [PAY.points]: '已退回运动积分' }

export function endRefund(order: TicketOrder, time = order.refund!.time) {
  const { cause, steps } = order.refund!
  steps.unshift({ status: GIVEN_BACK[order.payType] ?? '已退回个人钱包', time: dateTimeText(time) })
  order.refund!.time = time
  order.status = cause.endsWith('自动退款') ? S.autoRefunded : S.refunded
}

function refuseRefund(order: TicketOrder, cause: string, time: number) {
  startRefund(order, cause, time)
  order.refund!.steps.unshift({ status: '场馆拒绝退款', time: dateTimeText(time + 2 * HOUR) })
  order.status = S.refused
}

/** Nobody writes courts off: their time passes. */
const isPlayed = ({ date, hours }: CourtBooking, now: number) =>
  hours.every(({ endTime }) => momentOf(date, endTime) <= now)

export function ordersOf(userId: number, { ticketOrders, orders, now }: World) {
  const own = ticketOrders.filter((order) => order.userId === userId)
  for (const order of own) {
    const isOver = order.status === S.unpaid && orders.find(order.ticketsOrderNo)?.state === 'failed'
    if (isOver) order.status = S.cancelled
    if (order.status === S.refunding && order.refund!.time <= now()) endRefund(order)
    if (order.status === S.toUse && order.booking && isPlayed(order.booking, now())) order.status = S.used
  }
  return own
}

/** What a scan of its code finds. */
export const orderWith = (id: number | undefined, { ticketOrders }: World) =>
  ticketOrders.find((order) => order.id === id) ?? fail('订单不存在')

/** Lets the buyer in: all of its tickets are used then. */
export function writeOff(order: TicketOrder, now: number) {
  if (order.status !== S.toUse) fail('该订单当前不可核销')
  order.checkedNum = order.buyNum
  order.usedAt = now
  order.status = S.toEvaluate
}

/** One of the user's own, by its number or, as some operations send it, its id. */
export const ownOrder = (userId: number, name: string, data: World) =>
  ordersOf(userId, data).find(({ id, ticketsOrderNo }) => ticketsOrderNo === name || String(id) === name) ??
  fail('订单不存在')
