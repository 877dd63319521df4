/** The ways to pay. Each kind of order has its own numbers for them. */
export type PayWay = 'weChat' | 'alipay' | 'unionPay' | 'card' | 'wallet' | 'points' | 'promotion'

export type PayCodes = { readonly [Way in PayWay]?: number }

/** The way that a record names by its number; undefined for a number that this kind of order doesn't know. */
export function payWayOf<Codes extends PayCodes>(codes: Codes, code: number | null | undefined) {
  return (Object.keys(codes) as (keyof Codes & PayWay)[]).find((way) => codes[way] === code)
}

/** The reply of every operation that creates an order. */
export interface PayOrderParams {
  orderSn: string
  appId?: string
  nonceStr?: string
  package?: string
  partnerId?: string
  prepayId?: string
  timeStamp?: string
  paySign?: string
  /** The order for Alipay. */
  orderStr?: string
  /** The page of the union-pay mini program, whose id is `appId`. */
  path?: string
}

/** 0 failed, 3 paid, anything else still open. */
export type OrderStatus = number

export interface PaymentRequest {
  provider?: 'wxpay' | 'alipay'
  orderInfo?: string | WxOrderInfo
}

interface WxOrderInfo {
  appid?: string
  noncestr?: string
  package?: string
  partnerid?: string
  prepayid?: string
  timestamp?: string
  sign?: string
}

const ALIPAY = 4

/** What the phone's payment facility is asked with. Without `payType`, or with 0: WeChat Pay. */
export function callPaymentParams(order: PayOrderParams, payType?: number | null): PaymentRequest {
  if (payType === undefined || payType === 0) {
    return {
      provider: 'wxpay',
      orderInfo: {
        appid: order.appId,
        noncestr: order.nonceStr,
        package: order.package,
        partnerid: order.partnerId,
        prepayid: order.prepayId,
        timestamp: order.timeStamp,
        sign: order.paySign,
      },
    }
  }
  if (payType === ALIPAY) return { provider: 'alipay', orderInfo: order.orderStr }
  return {}
}

/** The provider's success result when it ends the provider's part of a payment of this type, else false. */
export function isPayOver<Result>(result: Result, payType?: number | null): Result | false {
  return payType === undefined || payType === 0 || payType === ALIPAY ? result : false
}

/** WeChat Pay. */
export function defaultPayType() {
  return 0
}
