import type { PayOrderParams } from '@/common/pay'
import { openMiniProgram } from '@/platform/miniProgram'
import { type StatusReply, useOrderPoll } from './orderPoll'
import { maskedRequest } from './request'

/**
 * Payments in the union-pay mini program. It tells nothing when the user comes back: the server knows whether
 * he has paid. So the page calls `payAfter` whenever it shows.
 */
export function useUnionPay(getStatus: (query: { orderNo: string }) => Promise<StatusReply>) {
  const queryOrder = useOrderPoll()
  let orderSn: string | undefined

  /** False when the program did not open. */
  async function toUnionPay(order: PayOrderParams) {
    const { appId = '', path } = order
    orderSn = order.orderSn
    const program = { appId, path, extraData: { foo: 'bar' }, envVersion: 'release' }
    const isOpen = await maskedRequest(openMiniProgram(program).then(() => true, () => false))
    if (!isOpen) orderSn = undefined
    return Boolean(isOpen)
  }

  /** How the payment ended; nothing when there was none. */
  async function payAfter() {
    if (!orderSn) return
    const query = { orderNo: orderSn }
    orderSn = undefined
    const end = await maskedRequest(queryOrder(() => getStatus(query)))
    return end?.result
  }

  return { toUnionPay, payAfter }
}
