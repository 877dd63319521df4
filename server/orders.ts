import type { PayOrderParams } from '@/common/pay'
import { MINUTE } from './time'

interface NewOrder {
  userId: number
  /** What is bought, as the payment sheet shows it. */
  title: string
  /** Yuan. */
  amount: number
  /** What the purchase changes, once it is paid. */
  onPaid?: () => void
  /** What was paid for, for those who ask by the order's number. */
  bizId?: number
  /** What is paid for only once: a new order ends the user's last one, on whatever phone, and a payment all others. */
  once?: string
  /** The club that gets what is bought: once it is no more, nobody pays for it. */
  clubId?: number
  /** The activity that it is for: once it is called off, nobody pays for it. */
  activityId?: number
  /** How long it can be paid. */
  minutes?: number
  /** How it is paid, as sign-ups keep it. Until it is, the user may choose again. */
  payType?: number
}

export interface Order extends NewOrder {
  onPaid: () => void
  minutes: number
  payType: number
  orderSn: string
  createdAt: number
  state: 'open' | 'paid' | 'failed'
}

/** The orders of everything that can be bought. Their references are their numbers. */
export class OrderBook {
  readonly list: Order[] = []

  constructor(private readonly now: () => number) {}

  create({ onPaid = () => {}, minutes = 15, payType = 0, ...order }: NewOrder): Order {
    for (const { userId, orderSn } of this.sameAs(order)) if (userId === order.userId) this.withdraw(orderSn)
    const createdAt = this.now()
    const orderSn = `${createdAt}${String(this.list.length + 1).padStart(4, '0')}`
    const created: Order = { ...order, onPaid, minutes, payType, orderSn, createdAt, state: 'open' }
    this.list.push(created)
    return created
  }

  find(orderSn: string) {
    const order = this.list.find((one) => one.orderSn === orderSn)
    if (order?.state === 'open' && this.now() >= order.createdAt + order.minutes * MINUTE) order.state = 'failed'
    return order
  }

  /** 3 paid, 0 failed, withdrawn or expired unpaid (also an unknown order), 1 still open. */
  status(orderSn: string) {
    const state = this.find(orderSn)?.state ?? 'failed'
    return { open: 1, paid: 3, failed: 0 }[state]
  }

  /** The outcome of a payment. It counts once, and only while the order is open. */
  settle(orderSn: string, isPaid = true) {
    const order = this.find(orderSn)
    if (order?.state !== 'open') return
    order.state = isPaid ? 'paid' : 'failed'
    if (!isPaid) return
    for (const other of this.sameAs(order)) this.withdraw(other.orderSn)
    order.onPaid()
  }

  private sameAs({ once }: Pick<Order, 'once'>) {
    return this.list.filter((order) => once && order.once === once)
  }

  /** From now on nobody can pay it; without a number there was none. */
  withdraw(orderSn = '') {
    this.settle(orderSn, false)
  }

  /** The reply that starts the payment, whichever provider is chosen. */
  payment({ orderSn }: Order): PayOrderParams {
    return {
      orderSn,
      appId: 'wx0000000000000000',
      nonceStr: orderSn.slice(-8),
      package: 'Sign=WXPay',
      partnerId: '1000000000',
      prepayId: orderSn,
      timeStamp: String(Math.floor(this.now() / 1000)),
      paySign: 'stand-in',
      orderStr: orderSn,
    }
  }

  /** The reply for a payment in the union-pay mini program. */
  unionPayment({ orderSn }: Order): PayOrderParams {
    return { orderSn, appId: 'gh_000000000000', path: `pages/pay/pay?reference=${orderSn}` }
  }
}
