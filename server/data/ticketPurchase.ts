/*
 * Sells tickets and takes them back. A purchase is checked, priced and given a payment, then
 * either charged to wallet or points at once or answered with what WeChat needs. Orders gather in
 * data.ticketOrders, where the expired ones are later found and refunded. A failed check ends the
 * call.
 */
import { VENUE_KIND, VENUE_ORDER, VENUE_ORDER_KIND } from '@/common/enums'
import type { PayOrderParams } from '@/common/pay'
import type { World } from '.'
import { ticketOffer, userWith } from '../access'
import { fail, type SignedInCall } from '../call'
import { each } from './each'
import { amountOf, endRefund, PAY, startRefund, type TicketOrder, validUntil } from './ticketOrders'
import { cents, changePoints, changeWallet, PAID_BY, type WalletCause } from './wallets'

export const MOST_TICKETS = 5
/** The one ticket that is no longer sold. */
export const TAKEN_OFF = 203

export function buyTickets(call: SignedInCall) {
  const { venue, ticket } = ticketOffer(call)
  // A missing count becomes 0, which the range check turns down.
  const buyNum = call.query.number('buyNum') ?? 0
  if (ticket.ticketsId === TAKEN_OFF) fail('门票已下架')
  if (!Number.isInteger(buyNum) || buyNum < 1 || buyNum > MOST_TICKETS) fail(`最多购买${MOST_TICKETS}件`)
  return sell('购买门票', call, {
    type:
      call.query.number('placeType') === VENUE_KIND.partnerGym ? VENUE_ORDER_KIND.partnerGym : VENUE_ORDER_KIND.tickets,
    venueId: venue.id,
    ticketsId: ticket.ticketsId,
    name: ticket.ticketsName,
    picture: ticket.ticketsPics,
    price: ticket.discountsMoney,
    buyNum,
  })
}

type Goods = Pick<TicketOrder, 'type' | 'venueId' | 'ticketsId' | 'name' | 'picture' | 'price' | 'buyNum' | 'booking'>

/** Answers the number of an order that is settled at once, else how to pay it. */
export function sell(cause: string, call: SignedInCall, goods: Goods): PayOrderParams | string {
  const { data, user, query, now } = call
  const payType = query.number('payType') ?? PAY.weChat
  // The id is the count plus one, so it stays unique only while no order leaves the list. A wallet
  // order stores PAID_BY.wallet, not PAY.wallet; other ways to pay stay as sent, so takeBack can
  // compare them with PAY.
  const order: TicketOrder = {
    ...goods,
    id: data.ticketOrders.length + 1,
    ticketsOrderNo: '',
    userId: user.userId,
    checkedNum: 0,
    createdAt: now,
    status: VENUE_ORDER.unpaid,
    payType: payType === PAY.wallet ? PAID_BY.wallet : payType,
  }
  const amount = amountOf(order)
  // The caller's sum must agree to the cent with the amount worked out here; a missing sum counts
  // as 0.
  if (amount !== cents(query.number('sumMoney') ?? 0)) fail('价格有变，请重新下单')
  // onPaid changes this very order object, so the object itself, not a copy, has to go into
  // ticketOrders.
  const payment = data.orders.create({
    userId: user.userId,
    title: `${cause}：${goods.name}`,
    amount,
    // Courts are held by their orders.
    once: goods.booking ? undefined : `ticket ${goods.ticketsId} ${user.userId}`,
    // The partner gym has what it sold in its own app at once.
    onPaid: () => (order.status = goods.type === VENUE_ORDER_KIND.partnerGym ? VENUE_ORDER.used : VENUE_ORDER.toUse),
  })
  order.ticketsOrderNo = payment.orderSn
  // The wallet's line needs the order number, and charging before the push keeps an order that
  // can't be paid out of the list.
  if (payType !== PAY.weChat) charge(amount, payType, { cateName: cause, ticketsOrderNo: payment.orderSn }, call)
  data.ticketOrders.push(order)
  if (payType === PAY.weChat) return data.orders.payment(payment)
  data.orders.settle(payment.orderSn)
  return payment.orderSn
}

function charge(amount: number, payType: number, cause: WalletCause, { user, now }: SignedInCall) {
  if (payType === PAY.wallet) {
    return changeWallet(user, -amount, { ...cause, payType: PAID_BY.wallet }, now) || fail('钱包余额不足')
  }
  // Any other way to pay stops here, as do points without a staff record. One point pays one yuan:
  // an amount of 59.8 takes 59.8 points.
  if (payType !== PAY.points || !user.bankStaff) fail('请选择付款方式')
  if (!changePoints(user, -amount)) fail('运动积分不足')
}

/** What was not paid by WeChat is back at once. */
export function takeBack(order: TicketOrder, cause: string, data: World, now: number) {
  startRefund(order, cause, now)
  const { money } = order.refund!
  const { ticketsOrderNo } = order
  const user = userWith(order.userId, data)
  // A WeChat refund is only started here, not ended, and the same goes for a user who can't be
  // found.
  if (order.payType === PAY.weChat || !user) return
  if (order.payType === PAY.points) changePoints(user, money)
  else changeWallet(user, money, { cateName: '订单退款', payType: PAID_BY.wallet, ticketsOrderNo }, now)
  endRefund(order, now)
}

/** Tickets that nobody has used in their time. */
export function takeBackUnused(data: World, now: number) {
  each(data.ticketOrders, (order) => {
    const isUnused = order.type === VENUE_ORDER_KIND.tickets && order.status === VENUE_ORDER.toUse
    if (isUnused && validUntil(order) <= now) takeBack(order, '过期未使用，自动退款', data, now)
  })
}
