/*
 * Lists a user's promotions, takes payment for them and calls them off. A promotion starts as
 * 'unpaid' and becomes 'paid' through `payOrder` or 'dropped' through `cancelPay`;
 * `cancelPromotion` sets a running one to 'cancelled'. Lookups by order id go through
 * `ownPromotion`, so nobody reaches another user's order. `orderSn` ties a promotion to its open
 * payment, which has to be withdrawn before another begins.
 */
import type { PromotionOrder, PromotionOrderDetail, PromotionPreviewInfo, UnpaidPromotionOrder } from '@/api/promotion'
import type { PayOrderParams } from '@/common/pay'
import { PROMOTION } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { activityWith, heldActivity, managedBy, managedClub } from '../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../call'
import { changePromotionMoney } from '../data/clubMoney'
import { isHeld, type Promotion } from '../data/promotions'
import { changeWallet } from '../data/wallets'
import { CLUB_DISCOUNT, discounted, INSURED, periodsOf, promotionOrder } from '../records/promotionOrder'
import { promotionPreviews } from '../records/promotionPreview'

/**
 * The methods split in `payOrder`: `promotion` and `wallet` settle at once, while the others
 * create an order that is settled later by `onPaid`.
 */
const PAY = { weChat: 0, wallet: 3, alipay: 4, promotion: 7, unionPay: 8 }

const NOTICES = [
  '推广订单支付成功后，将在所选时段自动投放。',
  '推广期间可在订单详情中取消推广。',
  '同一时段可能有其他活动同时推广，展示顺序随机。',
  '活动取消或删除后，推广自动停止。',
  '推广效果与活动标题、头图和价格相关。',
]

/** Paying for a promotion, following it and calling it off. */
export function registerPromotionOrders({ signedIn }: Operations) {
  signedIn('GET /vorti/promotionOrder/queryOrderList', ({ data, user, query }): PageResult<PromotionOrder> => {
    // Without a status, or with 0, the list shows all orders whose `orderStats` is not 0; those
    // with 0 never appear.
    const asked = query.number('orderStats')
    const own = data.promotions.filter(({ userId }) => userId === user.userId)
    const found = own.toSorted((a, b) => b.createdAt - a.createdAt).map((one) => promotionOrder(one, data))
    return pageOf(
      found.filter(({ orderStats }) => (asked ? orderStats === asked : orderStats)),
      query,
    )
  })

  signedIn('GET /vorti/promotionOrder/queryOrderInfo', (call): UnpaidPromotionOrder => {
    const promotion = ownPromotion(call)
    return {
      ...promotionOrder(promotion, call.data),
      ...periodsOf(promotion, 'unpaid'),
      clubInsureEquityLevel: promotion.hasClubDiscount ? INSURED : 0,
      clubInsureEquitySubLevel: 0,
      clubInsureEquityDiscount: CLUB_DISCOUNT,
    }
  })

  signedIn('GET /vorti/promotionOrder/orderPreviewInfo', (call): PromotionPreviewInfo => {
    const promotion = ownPromotion(call)
    const { slots, promotionDate } = promotion
    // Brand promotions have no slots and run whole days: three days make 72 hours, and 72 * 860
    // gives 61920 views.
    const hours = slots.length || promotionDate.split(',').length * 24
    return {
      noticeList: NOTICES,
      viewData: { viewCount: hours * 860, viewIncr: 35 },
      previewData: promotionPreviews(promotion, call),
      phone: '13800000001',
    }
  })

  signedIn('POST /vorti/promotionOrder/payOrder', (call): PayOrderParams | undefined => {
    const { data, user, query, now } = call
    const promotion = unpaidPromotion(call)
    const payType = query.number('payType') ?? PAY.weChat
    const { title = '品牌推广' } = promotionOrder(promotion, data)
    // The state changes here alone, together with the amount paid. `void` keeps the promotion out
    // of the reply.
    const settle = (paidAmount: number) => void Object.assign(promotion, { state: 'paid', paidAmount })
    const onPaid = () => settle(promotion.price)
    // Whoever starts another payment cannot end the one before any more.
    data.orders.withdraw(promotion.orderSn)
    // `payByClub` either fails or gives undefined, so `settle` runs once the club's money has been
    // taken, with the discounted amount.
    if (payType === PAY.promotion) return payByClub(promotion, call) ?? settle(discounted(promotion))
    if (payType === PAY.wallet) {
      const cause = { cateName: '推广', payType, remark: title }
      // The wallet is charged first, and the promotion counts as paid only if that worked; too low
      // a balance leaves it unpaid.
      return changeWallet(user, -promotion.price, cause, now) ? onPaid() : fail('钱包余额不足')
    }
    const activityId = promotion.type === PROMOTION.activity ? promotion.targetId : undefined
    const order = data.orders.create({ userId: user.userId, activityId, title, amount: promotion.price, onPaid })
    // The number has to be kept, or neither a later attempt nor `cancelPay` could withdraw this
    // payment.
    promotion.orderSn = order.orderSn
    return payType === PAY.unionPay ? data.orders.unionPayment(order) : data.orders.payment(order)
  })

  signedIn('POST /vorti/promotionOrder/cancelPay', (call): void => {
    const promotion = ownPromotion(call)
    // A promotion that is paid or already ended is left alone without an error, so calling this
    // twice does no harm to it.
    if (promotion.state !== 'unpaid') return
    promotion.state = 'dropped'
    // With the payment withdrawn, the dropped promotion has no open order behind it.
    call.data.orders.withdraw(promotion.orderSn)
  })

  signedIn('GET /vorti/promotionOrder/queryOrderDetail', (call): PromotionOrderDetail => {
    const promotion = ownPromotion(call)
    return { ...promotionOrder(promotion, call.data), ...periodsOf(promotion, 'paid') }
  })

  signedIn('POST /vorti/promotionOrder/cancelPromotion', (call): void => {
    const promotion = ownPromotion(call)
    // Only an order whose `orderStats` is 1 can be called off; the status is derived anew by
    // `promotionOrder` and not read from `state`.
    if (promotionOrder(promotion, call.data).orderStats !== 1) fail('该推广已结束')
    const activity = promotedActivity(promotion, call)
    // Having placed the order is not enough for an activity: the caller must still manage it now.
    if (activity) managedBy(call, activity)
    promotion.state = 'cancelled'
  })
}

function ownPromotion({ data, user, query }: SignedInCall) {
  const asked = query.number('orderId')
  return data.promotions.find(({ id, userId }) => id === asked && userId === user.userId) ?? fail('订单不存在')
}

/**
 * Gives back a promotion that may be paid for now: the caller's own, still unpaid, its activity
 * passed by `heldActivity`, and its slots still held at `now`. A hold that has run out needs a new
 * order, since the hours may be sold to others.
 */
function unpaidPromotion(call: SignedInCall) {
  const promotion = ownPromotion(call)
  if (promotion.state !== 'unpaid') fail(promotion.state === 'paid' ? '订单已支付' : '订单已取消')
  const activity = promotedActivity(promotion, call)
  if (activity) heldActivity(activity)
  return isHeld(promotion, call.now) ? promotion : fail('订单已超时，请重新下单')
}

const promotedActivity = ({ type, targetId }: Promotion, { data }: SignedInCall) =>
  type === PROMOTION.activity ? activityWith(targetId, data) : undefined

/** From the money that the organising club has paid in for its promotions. */
function payByClub(promotion: Promotion, call: SignedInCall) {
  const { data, now } = call
  // Coach, venue and brand promotions have no activity and so no club to pay; they are told to
  // choose a way of paying.
  const clubId = promotedActivity(promotion, call)?.settings.clubId ?? fail('请选择付款方式')
  // Placing the order does not give a right to the club's money, so the caller is checked against
  // the club as well.
  const club = managedClub(call, clubId)
  const { targetId: activityId } = promotion
  // The amount is negative because this is money going out: with a discounted price of 80 the line
  // carries -80.
  const line = { clubId: club.id, cateName: '活动推广', amount: -discounted(promotion), time: now, activityId }
  // If the balance does not cover the line, the call ends here and the promotion stays unpaid.
  if (!changePromotionMoney(data.promotionFlow, line)) fail('推广余额不足')
  return undefined
}
