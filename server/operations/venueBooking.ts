/*
 * Lets users look up the free courts of a venue, book them, and cancel or refund the booking. The
 * lookups turn the query into a venue, sport and date and ask the booking data for the courts of
 * that day. Replies about an existing booking first fetch the user's own order together with its
 * booking, then check its status before changing anything. An unpaid order can be cancelled, while
 * one that is paid and still to be used is refunded instead.
 */
import type { RefundDetail } from '@/api/tickets'
import type {
  BookingVenueDetail,
  BookPriceInfo,
  getVenueProductList,
  getVenueSitePrice,
  SiteInfo,
  SiteNum,
  VenueOrderDetail,
} from '@/api/venue'
import { VENUE_ORDER } from '@/common/enums'
import type { PayOrderParams } from '@/common/pay'
import { type Call, fail, type Operations, type ReplyOf, type SignedInCall } from '../call'
import { type CourtDay, bookCourts, cancelBooking, courtsOn, DAYS_AHEAD, startsSoon } from '../data/courtBooking'
import { amountOf, ownOrder } from '../data/ticketOrders'
import { takeBack } from '../data/ticketPurchase'
import { bookingVenueDetail } from '../records/venueRecords'
import { refundRecord } from '../records/refundRecord'
import { DAY, dateText, dateTimeText, weekday } from '../time'

/** Courts of a venue, by the day and the hour. */
export function registerVenueBooking({ open, signedIn }: Operations) {
  open('GET /store/api/yueSportVenue/detail', (call): BookingVenueDetail => bookingVenueDetail(venueOf(call), call))

  // One entry a day, beginning with today: index 0 adds nothing to the current time, and the last
  // entry lies DAYS_AHEAD - 1 days ahead.
  open('GET /store/api/yueSportVenue/venueProductList', (call): ReplyOf<typeof getVenueProductList> => ({
    siteNums: Array.from({ length: DAYS_AHEAD }, (_, days) => siteNum(call.now + days * DAY, call)),
  }))

  // Each inner list holds the hours of one court, so its first hour supplies the court's number
  // and name. This relies on courtsOn returning no empty list.
  open('GET /store/api/yueSportVenue/venueSitePrice', (call): ReplyOf<typeof getVenueSitePrice> => ({
    siteInfos: courtsOn(dayOf(call), call.data, call.user?.userId).map((chances): SiteInfo => ({
      siteNo: chances[0]!.hour.siteNo,
      siteName: chances[0]!.hour.siteName,
      bookPriceInfos: chances.map(({ hour: { beginTime, endTime, price }, isFree }): BookPriceInfo => ({
        beginTime,
        endTime,
        salePrice: price,
        bookStatus: isFree ? 1 : 0,
      })),
    })),
  }))

  signedIn('POST /store/api/tickets/order/confirmYueSportOrder', (call): PayOrderParams | string =>
    bookCourts(dayOf(call), call),
  )

  signedIn('GET /store/api/tickets/order/cancelYueSportOrder', (call): void => {
    const { order } = askedBooking(call)
    // Checked before cancelBooking, so an order in another state keeps its courts.
    if (order.status !== VENUE_ORDER.unpaid) fail('该订单当前不可取消')
    cancelBooking(order, call.data)
  })

  signedIn('GET /store/api/tickets/order/yueSportOrderDetail', (call): VenueOrderDetail => {
    const { order, booking } = askedBooking(call)
    // A booking covers a single date, which therefore serves as both first and last day.
    return {
      id: order.id,
      ticketsOrderNo: order.ticketsOrderNo,
      orderStatus: order.status,
      sportName: order.name,
      productInfos: booking.hours,
      orderMoney: amountOf(order),
      fullName: booking.fullName,
      mobile: booking.mobile,
      refundCause: order.refund?.cause,
      travelDate: booking.date,
      endTravelDate: booking.date,
      createDate: dateTimeText(order.createdAt),
    }
  })

  signedIn('GET /store/api/tickets/order/refundYueSportOrder', (call): void => {
    // This request names its order in ticketsOrderId, not in the default parameter.
    const { order, booking } = askedBooking(call, 'ticketsOrderId')
    if (order.status !== VENUE_ORDER.toUse) fail('该订单当前不可退款')
    // The limit is measured against the time of the call, and the refusal tells the user it is 24
    // hours.
    if (startsSoon(booking, call.now)) fail('距开场不足 24 小时，不可退款')
    takeBack(order, call.query.text('refundCause'), call.data, call.now)
  })

  signedIn('GET /store/api/tickets/order/refundOrderDetail', (call): RefundDetail =>
    refundRecord(askedBooking(call).order),
  )
}

function venueOf({ data, query }: Call) {
  return data.venues.find(({ id }) => id === query.number('venueId')) ?? fail('场馆不存在')
}

const dayOf = (call: Call): CourtDay => ({
  venue: venueOf(call),
  sportId: call.query.number('sportType') ?? 0,
  date: call.query.text('bookDate'),
})

function siteNum(time: number, call: Call): SiteNum {
  const travelDate = dateText(time)
  // The day being counted replaces the requested bookDate; venue and sport stay as asked.
  const day = { ...dayOf(call), date: travelDate }
  const chances = courtsOn(day, call.data, call.user?.userId).flat()
  // Every hour of every court counts once: 3 courts of 10 hours with 4 hours taken give num 26 and
  // totalNum 30. The price is the venue's lowest, not that of the day.
  return {
    travelDate,
    week: weekday(time),
    num: chances.filter(({ isFree }) => isFree).length,
    totalNum: chances.length,
    minPrice: day.venue.minPrice,
  }
}

function askedBooking({ user, data, query }: SignedInCall, name = 'ticketsOrderNo') {
  const order = ownOrder(user.userId, query.text(name), data)
  // The default is evaluated only when the order has no booking, so orders for other goods fail
  // here and callers can rely on a booking.
  const { booking = fail('订单不存在') } = order
  return { order, booking }
}
