import { cancelPay } from '@/api/promotion'
import type { Id } from '@/common/request'
import { replyOf } from '@/libs/request'

let underWay: Promise<unknown> = Promise.resolve()

/** Who leaves an order unpaid gives its hours or days back. */
export function giveBack(orderId: Id) {
  underWay = replyOf(() => cancelPay({ orderId }))
}

/** What he chooses next waits for that: his own hours would count as sold. */
export const givenBack = () => underWay
