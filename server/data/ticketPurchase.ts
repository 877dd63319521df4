import type { PayOrderParams } from '@/common/pay'
import { ticketOffer } from '../access'
import { fail, type SignedInCall } from '../call'
import { ORDER_KIND, ORDER_STATUS, type TicketOrder } from './ticketOrders'
import { cents, changePoints, changeWallet, PAID_BY } from './wallets'

/** The codes of the checkout. */
const PAY = { weChat: 1, wallet: 2, points: 6 }

export const MOST_TICKETS = 5
/** The one ticket that is no longer sold. */
export const TAKEN_OFF = 203

/** Answers the number of an order that is settled at once, else how to pay it. */
export function buyTickets(call: SignedInCall): PayOrderParams | string {
  const { data, user, query, now } = call
  const { venue, ticket } = ticketOffer(call)
  const buyNum = query.number('buyNum') ?? 0
  const payType = query.number('payType')
  const amount = cents(ticket.discountsMoney * buyNum)
  if (ticket.ticketsId === TAKEN_OFF) fail('门票已下架')
  if (!Number.isInteger(buyNum) || buyNum < 1 || buyNum > MOST_TICKETS) fail(`最多购买${MOST_TICKETS}件`)
  if (amount !== cents(query.number('sumMoney') ?? 0)) fail('门票价格有变，请重新下单')
  if (payType !== PAY.weChat) charge(amount, ticket.ticketsName, payType, call)

  const order: TicketOrder = {
    id: data.ticketOrders.length + 1,
    ticketsOrderNo: '',
    userId: user.userId,
    type: ORDER_KIND.ticket,
    venueId: venue.id,
    ticketsId: ticket.ticketsId,
    name: ticket.ticketsName,
    picture: ticket.ticketsPics,
    price: ticket.discountsMoney,
    buyNum,
    checkedNum: 0,
    createdAt: now,
    status: ORDER_STATUS.unpaid,
    payType: payType === PAY.wallet ? PAID_BY.wallet : PAY.weChat,
  }
  const payment = data.orders.create({
    userId: user.userId,
    title: `门票：${ticket.ticketsName}`,
    amount,
    onPaid: () => (order.status = ORDER_STATUS.toUse),
  })
  order.ticketsOrderNo = payment.orderSn
  data.ticketOrders.push(order)
  if (payType === PAY.weChat) return data.orders.payment(payment)
  data.orders.settle(payment.orderSn)
  return payment.orderSn
}

function charge(amount: number, activityName: string, payType: number | undefined, { user, now }: SignedInCall) {
  if (payType === PAY.wallet) {
    const cause = { cateName: '购买门票', payType: PAID_BY.wallet, activityName }
    return changeWallet(user, -amount, cause, now) || fail('钱包余额不足')
  }
  if (payType !== PAY.points || !user.bankStaff) fail('请选择付款方式')
  if (!changePoints(user, -amount)) fail('运动积分不足')
}
