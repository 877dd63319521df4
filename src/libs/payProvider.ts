import { type PayOrderParams, type PayWay, callPaymentParams, isPayOver } from '@/common/pay'
import { onShow } from '@/host'
import { openMiniProgram } from '@/platform/miniProgram'
import { requestPayment } from '@/platform/payment'
import { useTimers } from './timers'

/** How long after the return from the payment app its answer may take. */
const SILENCE = 3000

/** The ways in which the phone takes part; an order of any other is settled by the server. */
const PAY_TYPES: { [Way in PayWay]?: number } = { weChat: 0, alipay: 4, unionPay: 8 }

export const isPaidByPhone = (way: PayWay) => way in PAY_TYPES

/** Tells whether the payment provider says that the user paid; false when it said nothing. Rejects when he did not pay. */
export function usePayProvider() {
  const timers = useTimers()
  let onReturn = () => {}
  onShow(() => onReturn())

  return async (order: PayOrderParams, way: PayWay) => {
    if (way === 'unionPay') {
      await openMiniProgram(unionPayProgram(order))
      // The program tells nothing.
      await new Promise<void>((resolve) => (onReturn = resolve))
      return false
    }
    // Some phones come back from the payment app without a word, too.
    const payType = PAY_TYPES[way]
    const result = await new Promise<{ errMsg: string } | undefined>((resolve, reject) => {
      onReturn = () => void timers.after(SILENCE, () => resolve(undefined))
      requestPayment(callPaymentParams(order, payType)).then(resolve, reject)
    })
    return Boolean(isPayOver(result, payType))
  }
}

function unionPayProgram({ appId = '', path }: PayOrderParams) {
  return { appId, path, extraData: { foo: 'bar' }, envVersion: 'release' }
}
