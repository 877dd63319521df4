/*
 * Looks up a user's ticket and court orders and tells the checkout how to follow their payment.
 * Both order kinds share `venueOrder` and find earlier payments through `paidOf`, which filters
 * the latest orders by ticket or by venue. `ordersOf` and `paidOf` keep an unknown list apart from
 * an empty one, since the latter says that nothing was found. `cancelUnpaidCourts` frees chosen
 * hours that an unpaid order of the same user still holds.
 */
import { getOrderList, queryOrderDetail, type TicketsOrder } from '@/api/tickets'
import { cancelVenueOrder, getVenueOrderDetail } from '@/api/venue'
import { VENUE_ORDER } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import type { OrderKind } from '@/libs/checkout'
import { replyOf } from '@/libs/request'
import type { Stored } from '@/platform/storage'
import { isBooking } from './orderRules'

const ANY_STATUS = 0

/** The user's latest orders that hold it, the newest first; null when they are not known. */
async function ordersOf(holds: (order: TicketsOrder) => boolean) {
  // One page of 20 is read, so an older order is not found.
  const orders = await getOrderList({ orderStatus: ANY_STATUS, pageNo: 1, pageSize: 20 })
  return orders && (orders.records ?? []).filter(holds)
}

/** The numbers of those that were paid. */
async function paidOf(holds: (order: TicketsOrder) => boolean) {
  const orders = await ordersOf(holds)
  // A refunded order counts as paid too, as does every state but these two.
  const isPaid = ({ orderStatus }: TicketsOrder) =>
    orderStatus !== VENUE_ORDER.unpaid && orderStatus !== VENUE_ORDER.cancelled
  return orders && orders.filter(isPaid).map(({ ticketsOrderNo }) => ticketsOrderNo)
}

const isOfTicket = (ticketId: Id) => (order: TicketsOrder) => !isBooking(order) && isSame(order.ticketsId, ticketId)
const isOfCourts = (venueId: Id) => (order: TicketsOrder) => isBooking(order) && isSame(order.placeId, venueId)

/**
 * Undefined stands both for an unknown list and for no paid order.
 */
export const latestOfTicket = async (ticketId: Id) => (await paidOf(isOfTicket(ticketId)))?.[0]
export const latestOfCourts = async (venueId: Id) => (await paidOf(isOfCourts(venueId)))?.[0]

/**
 * An order whose reply got lost would keep its own buyer out. Answers whether these hours are free of him. Others that he
 * has ordered stay: he may be paying for them on another phone.
 */
export async function cancelUnpaidCourts({ venueId, ticketsName, bookDate, bookInfos }: Stored['orderInfo']) {
  const orders = await ordersOf(isOfCourts(venueId))
  const unpaid = orders?.filter(({ orderStatus }) => orderStatus === VENUE_ORDER.unpaid) ?? []
  // One shared hour is enough: if court A is chosen at 9 and 10, an unpaid order for court A at 10
  // and 11 on that day is cancelled whole.
  const isChosen = ({ siteName, beginTime }: { siteName: string; beginTime: string }) =>
    bookInfos.some((hour) => hour.siteName === siteName && hour.beginTime === beginTime)
  const replies = await Promise.all(
    unpaid.map(async ({ ticketsOrderNo }) => {
      const order = await getVenueOrderDetail({ ticketsOrderNo })
      const isInTheWay =
        order?.sportName === ticketsName && order.travelDate === bookDate && order.productInfos?.some(isChosen)
      // An order that isn't in the way comes back as itself, so a null among the replies stands
      // for details or a cancelling that got no answer.
      return isInTheWay ? cancelVenueOrder({ ticketsOrderNo }) : order
    }),
  )
  // With an unknown list there was nothing to cancel above, yet the hours must not be reported as
  // free.
  return Boolean(orders) && !replies.includes(null)
}

const venueOrder = {
  codes: { weChat: 1, wallet: 2, points: 6 },
  read(reply) {
    // `typeof null` is "object", so a null reply ends as undefined and is read as still open.
    const status = typeof reply === 'object' ? reply?.orderStatus : reply
    if (status === undefined || status === VENUE_ORDER.unpaid) return 'open'
    return status === VENUE_ORDER.cancelled ? 'failed' : 'paid'
  },
  trustsProvider: true,
} satisfies Partial<OrderKind>

export const ticketOrder: OrderKind = {
  ...venueOrder,
  name: 'tickets',
  traces: ({ subject }) => paidOf(isOfTicket(subject)),
  getStatus: ({ orderNo }) => queryOrderDetail({ ticketsOrderNo: orderNo, latitude: '', longitude: '' }),
  async lead(page, ticketId) {
    const ticketOrderNo = await replyOf(latestOfTicket(ticketId))
    // When no paid order is found, the user stays where he is.
    if (ticketOrderNo) void page.replace('/pages/myOrder/orderDetail', { ticketOrderNo })
  },
}

/** Courts wait for the money: who cancels gives them back. */
export const courtOrder: OrderKind = {
  ...venueOrder,
  name: 'courts',
  traces: ({ subject }) => paidOf(isOfCourts(subject)),
  getStatus: ({ orderNo }) => getVenueOrderDetail({ ticketsOrderNo: orderNo }),
  withdraw: ({ orderSn }) => cancelVenueOrder({ ticketsOrderNo: orderSn }),
  async lead(page, venueId) {
    const orderId = await replyOf(latestOfCourts(venueId))
    if (orderId) void page.replace('/pages/myOrder/venueOrderDetail', { type: 'Venue', venueId, orderId })
  },
}
