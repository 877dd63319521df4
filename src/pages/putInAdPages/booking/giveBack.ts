import { cancelPay } from '@/api/promotion'
import { type Id, type ValueReply, valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { NO_REPLY, outcomeOf, replyOf } from '@/libs/request'

/** For what is taken after a lost reply: nobody else may have bought it. */
export const MAY_BE_HELD = '网络异常，所选时间可能已为您的订单保留，请稍后再试'

let underWay: Promise<unknown> = Promise.resolve()

/** Who leaves an order unpaid gives its hours or days back. */
export function giveBack(orderId: Id) {
  underWay = replyOf(() => cancelPay({ orderId }))
}

/** What he chooses next waits for that: his own hours would count as sold. */
export const givenBack = () => underWay

/** Orders hours or days. `isUnsure`: the reply got lost, the user has been told, and they may be held for him. */
export async function placeOrder(create: () => Promise<ValueReply<Id> | null>) {
  const { reply, failure } = await outcomeOf(() => underWay.then(create))
  const isUnsure = failure === 'lost'
  if (isUnsure) void showToast(NO_REPLY)
  return { orderId: valueFrom(reply), isUnsure }
}
