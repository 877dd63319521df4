import { cancelPay } from '@/api/promotion'
import { type Id, type ValueReply, valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { NO_REPLY, outcomeOf } from '@/libs/request'

/** For what is taken after a lost reply: nobody else may have bought it. */
export const MAY_BE_HELD = '网络异常，所选时间可能已为您的订单保留，请稍后再试'

let underWay: Promise<unknown> = Promise.resolve()
let isUnsure = false

/** The user's last order may keep its hours or days, though he has left it: a reply got lost. */
export const mayBeHeld = () => isUnsure

async function watched<Reply>(work: () => Promise<Reply | null>) {
  const { reply, failure } = await outcomeOf(work)
  isUnsure = failure === 'lost'
  return reply
}

/** Who leaves an order unpaid gives its hours or days back. One that may be paid keeps them. */
export function leaveOrder(orderId: Id, mayBePaid: boolean) {
  if (mayBePaid) isUnsure = true
  else underWay = watched(() => cancelPay({ orderId }))
}

/** What he chooses next waits for that: his own hours would count as sold. */
export const givenBack = () => underWay

/** Orders hours or days, and answers the order's id. */
export async function placeOrder(create: () => Promise<ValueReply<Id> | null>) {
  const reply = await watched(() => underWay.then(create))
  if (isUnsure) void showToast(NO_REPLY)
  return valueFrom(reply)
}
