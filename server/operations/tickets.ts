/*
 * Takes a ticket order from the offer to its end: buying, showing the code, writing off at the
 * venue, refund and evaluation. The order's status leads the way: a refund needs one still to be
 * used, an evaluation one waiting for it. Buyers reach their orders through askedOrder, which
 * passes their user id along, whereas the two scanning routes look an order up by id because the
 * person scanning is not the buyer. List and detail share orderItem, so their common fields agree.
 */
import type {
  applyRefund,
  getOrderStatus,
  queryOrderCode,
  RefundDetail,
  ScannedOrder,
  ticketEvalute,
  TicketDetail,
  TicketEvaluation,
  TicketsOrder,
  TicketsOrderDetail,
  verificationTicketsOrder,
} from '@/api/tickets'
import { VENUE_ORDER, VENUE_ORDER_KIND, WRITE_OFF } from '@/common/enums'
import type { PayOrderParams } from '@/common/pay'
import type { PageResult } from '@/common/request'
import { ticketOffer } from '../access'
import { type Call, distanceTo, fail, type Operations, pageOf, type ReplyOf, type SignedInCall } from '../call'
import {
  amountOf,
  ordersOf,
  orderWith,
  ownOrder,
  PAY,
  refundableMoney,
  type TicketOrder,
  VALID_DAYS,
  validUntil,
  writeOff,
} from '../data/ticketOrders'
import { evaluationsOf } from '../data/ticketEvaluations'
import { buyTickets, MOST_TICKETS, takeBack, TAKEN_OFF } from '../data/ticketPurchase'
import { operatesVenue } from '../data/venueApplications'
import { refundRecord } from '../records/refundRecord'
import { dateTimeText } from '../time'

const RULE = '凭二维码入场，每张限一人使用。过期未使用自动退款。'

type WriteOff = ReplyOf<typeof verificationTicketsOrder>

/** What the tabs of the list hold, by the code that they send; 0 holds all. */
const { toUse, booking, toEvaluate, evaluated, used, refunded, autoRefunded, refunding, refundFailed } = VENUE_ORDER
const TABS: Record<number, number[]> = {
  2: [toUse, booking],
  3: [toEvaluate, evaluated, used],
  4: [refunded, autoRefunded, refunding, refundFailed],
}

/** Orders of tickets; the list has bookings and the partner gym's, too. */
export function registerTickets({ open, signedIn }: Operations) {
  signedIn(
    'GET /store/api/tickets/order/queryOrderCount',
    ({ user, data }): number => ordersOf(user.userId, data).filter(({ status }) => status === toUse).length,
  )

  signedIn('GET /store/api/tickets/order/queryOrderByOrderStatus', (call): PageResult<TicketsOrder> => {
    const { user, data, query } = call
    // A code that is not in the table, such as 1, gives undefined and so filters nothing.
    const held = TABS[query.number('orderStatus') ?? 0]
    const found = ordersOf(user.userId, data).filter(({ status }) => !held || held.includes(status))
    // Newest orders come first. toSorted works on a copy, and sorting precedes paging so that the
    // pages follow one another.
    return pageOf(
      found.toSorted((a, b) => b.createdAt - a.createdAt).map((order) => orderItem(order, call)),
      query,
    )
  })

  signedIn('GET /store/api/tickets/order/queryOrderByTicketsOrderNo', (call): TicketsOrderDetail => {
    const order = askedOrder(call, 'ticketsOrderNo')
    const { place, phone } = venueOf(order, call)
    // Starts from the list item and adds what the detail page needs. payTime is the time the order
    // was created, given for orders that count as paid. The distance is worked out from the
    // query's own data.
    return {
      ...orderItem(order, call),
      ticketsOrderId: order.id,
      checkedNum: order.checkedNum,
      canRefundMoney: refundableMoney(order),
      ticketsMoney: order.price,
      payTime: isPaid(order) ? dateTimeText(order.createdAt) : undefined,
      deadTime: deadTime(order),
      bussinessTimeList: businessTimes(order, call),
      applicableRule: RULE,
      refundCause: order.refund?.cause,
      address: place.address,
      latitude: place.latitude,
      longitude: place.longitude,
      distance: distanceTo(place, call.query),
      placePhone: phone,
      userPhone: call.user.phone,
    }
  })

  signedIn('POST /store/api/tickets/order/confirmOrder', (call): PayOrderParams | string => buyTickets(call))

  signedIn('GET /store/api/tickets/order/queryOrderCodeImg', (call): ReplyOf<typeof queryOrderCode> => {
    const order = askedOrder(call, 'ticketsOrderNo')
    return { placeName: venueOf(order, call).place.placeName, ticketsName: order.name, deadTime: deadTime(order) }
  })

  signedIn('GET /store/api/tickets/order/queryTicketsOrderById', (call): ScannedOrder => {
    const { query, user, data } = call
    // The order is looked up by its id alone, since whoever scans it is usually somebody other
    // than its buyer.
    const order = orderWith(query.number('ticketsOrderId'), data)
    const code = query.text('uniqueFlag')
    // isUse tells that the scanned code is out of date: createTicketQrcode gives the order a new
    // codeId, so a picture made earlier no longer matches. A request without a code gives false.
    // verificationUser tells the page whether the reader may write off at this venue.
    return {
      isUse: Boolean(code) && code !== order.codeId,
      placeName: venueOf(order, call).place.placeName,
      ticketsName: order.name,
      bussinessTimeList: businessTimes(order, call),
      buyNum: order.buyNum,
      checkedNum: order.checkedNum,
      sumMoney: amountOf(order),
      verificationStatus: order.usedAt ? WRITE_OFF.done : undefined,
      verificationTime: order.usedAt ? dateTimeText(order.usedAt) : undefined,
      verificationUser: operatesVenue(user, order.venueId, data) ? 1 : 0,
    }
  })

  signedIn('GET /store/api/tickets/order/verificationTicketsOrder', ({ query, user, data, now }): WriteOff => {
    const order = orderWith(query.number('ticketsOrderId'), data)
    // The right is checked before the state, so others do not learn here whether the ticket was
    // used.
    if (!operatesVenue(user, order.venueId, data)) fail('您没有该场馆的核销权限')
    // Scanning twice is an answer, not an error, and it keeps the first time of use.
    if (order.usedAt) return { verificationStatus: WRITE_OFF.doneBefore }
    writeOff(order, now)
    return { verificationStatus: WRITE_OFF.done }
  })

  signedIn('GET /store/api/tickets/order/applicationRefund', (call): ReplyOf<typeof applyRefund> => {
    const order = askedOrder(call, 'ticketsOrderId')
    // Both refusals come back as a normal reply with success false, so the page can show the
    // message. The status is tested first, so an order paid with points gets the second message
    // only while it is still to be used.
    if (order.status !== toUse) return { success: false, message: '该订单当前不可退款' }
    if (order.payType === PAY.points) return { success: false, message: '运动积分支付的门票，请联系客服退订' }
    takeBack(order, call.query.text('refundCause'), call.data, call.now)
    return { success: true, message: '退款申请已提交' }
  })

  signedIn('GET /store/api/tickets/order/refundDetail', (call): RefundDetail => {
    const order = askedOrder(call, 'ticketsOrderId')
    return { ...refundRecord(order), placePhone: venueOf(order, call).phone }
  })

  open('GET /store/api/tickets/queryTicketsDetailByTicketsId', (call): TicketDetail => {
    const { venue, ticket } = ticketOffer(call)
    // upDownStatus is 2 for the ticket whose id equals TAKEN_OFF and 1 for the others. The reader
    // need not be signed in, so userPhone may be missing.
    return {
      ticketsName: ticket.ticketsName,
      ticketsPicsList: [ticket.ticketsPics, venue.picture],
      discountsMoney: ticket.discountsMoney,
      ticketsMoney: ticket.ticketsMoney,
      upDownStatus: ticket.ticketsId === TAKEN_OFF ? 2 : 1,
      keepTime: VALID_DAYS,
      isReserve: 1,
      reserve: 2,
      reserveUnit: 0,
      fitNum: 1,
      purchaseNum: MOST_TICKETS,
      tips: '请穿运动鞋入场，贵重物品随身保管。',
      ticketsDetail: '更衣室和淋浴可免费使用，装备可在前台租借。',
      ticketsDetailPicsList: [venue.picture],
      applicableRule: RULE,
      placeId: venue.id,
      placeName: venue.place.placeName,
      address: venue.place.address,
      phone: venue.phone,
      latitude: venue.place.latitude,
      longitude: venue.place.longitude,
      distance: distanceTo(venue.place, call.query),
      bussinessTimeList: [ticket.useTime],
      userPhone: call.user?.phone,
    }
  })

  signedIn('POST /store/api/ticketsEvaluate/ticketsEvaluateSave', (call): ReplyOf<typeof ticketEvalute> => {
    const order = askedOrder(call, 'ticketsOrderNo')
    // Saving moves the status on to evaluated, so a second evaluation of the same order ends here.
    if (order.status !== toEvaluate) return { success: false, message: '该订单当前不可评价' }
    // An evaluation without stars counts as 5.
    order.evaluation = { starNum: call.query.number('starNum') ?? 5, evaluate: call.query.text('evaluate') }
    order.status = evaluated
    return { success: true }
  })

  open(
    'GET /store/api/ticketsEvaluate/queryTicketsEvaluateByTicketsId',
    ({ data, query }): PageResult<TicketEvaluation> =>
      pageOf(evaluationsOf(query.number('ticketsId') ?? 0, data), query),
  )

  open('GET /vorti/order/getOrderStatus', ({ data, query }): ReplyOf<typeof getOrderStatus> => {
    const orderNo = query.text('orderNo')
    // For a number that matches no order, bizId is left undefined.
    return { orderStatus: data.orders.status(orderNo), bizId: data.orders.find(orderNo)?.bizId }
  })
}

/**
 * Everything except unpaid and cancelled counts, so a refunded order still shows when it was paid.
 */
const isPaid = ({ status }: TicketOrder) => status !== VENUE_ORDER.unpaid && status !== VENUE_ORDER.cancelled
/**
 * The name says which query field holds the order: some pages send ticketsOrderNo, others
 * ticketsOrderId, and both go to the same lookup.
 */
const askedOrder = ({ user, data, query }: SignedInCall, name: string) => ownOrder(user.userId, query.text(name), data)
/**
 * Relies on the order's venue being in the data; nothing here handles a missing one.
 */
const venueOf = ({ venueId }: TicketOrder, { data }: Call) => data.venues.find(({ id }) => id === venueId)!
const deadTime = (order: TicketOrder) => dateTimeText(validUntil(order))

/**
 * The hours come from the ticket as the venue sells it now, not from the order. If the venue no
 * longer has that ticket, the list is empty.
 */
function businessTimes(order: TicketOrder, call: Call) {
  const ticket = venueOf(order, call).tickets.find(({ ticketsId }) => ticketsId === order.ticketsId)
  return ticket ? [ticket.useTime] : []
}

/**
 * A partner gym's order gets a fixed place name, and its venue is not looked up. The other orders
 * take the name from their venue.
 */
function orderItem(order: TicketOrder, call: Call): TicketsOrder {
  const { id, ticketsOrderNo, ticketsId, venueId, name, picture, buyNum, createdAt, status, type } = order
  return {
    ticketsOrderNo,
    orderId: id,
    ticketsId,
    placeId: venueId,
    placeName: type === VENUE_ORDER_KIND.partnerGym ? '乐刻运动健身' : venueOf(order, call).place.placeName,
    ticketsName: name,
    ticketsPics: picture,
    buyNum,
    actuallyMoney: amountOf(order),
    createTime: dateTimeText(createdAt),
    orderStatus: status,
    type,
  }
}
