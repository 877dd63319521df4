import { registerPlugin } from '@capacitor/core'
import { forTap } from '@/host'

export interface PaymentRequest {
  provider?: string
  /** What the server prepared for this provider. */
  orderInfo?: unknown
}

export interface PaymentResult {
  errMsg: string
}

interface PaymentPlugin {
  requestPayment: (request: PaymentRequest) => Promise<PaymentResult>
}

const payment = registerPlugin<PaymentPlugin>('Payment', { web: () => forTap(import('./standIn/payment')) })

/** Hands an order to WeChat Pay or Alipay. Rejects when the user cancels and when the payment fails. */
export const requestPayment = (request: PaymentRequest) => payment.requestPayment(request)
