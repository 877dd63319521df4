/*
 * Simulates a provider's payment. The order number comes out of orderInfo, the order is looked up,
 * a view gives the answer, and success or failure is reported to the server before the caller
 * hears of it.
 */
import { openView } from '@/host'
import type { PaymentRequest, PaymentResult } from '../payment'
import { type SimulatedPhone, simulatedPhone } from '../simulatedPhone'
import AnsweredView from '../views/answered-view.vue'
import PaymentSheet from '../views/payment-sheet.vue'
import { type PaidOrder, findOrder, reportPayment } from './orders'

type Answer = NonNullable<SimulatedPhone['payment']>

export async function requestPayment({ provider, orderInfo }: PaymentRequest): Promise<PaymentResult> {
  const reference = referenceOf(orderInfo)
  if (!provider || !reference) throw new Error('requestPayment:fail no order')
  const order = await findOrder(reference)
  // An order that could not be found passes, since findOrder also gives undefined when the server
  // does not reply.
  if (order && order.state !== 'open') throw new Error('requestPayment:fail order closed')

  const answer = await ask(provider, order)
  // The promise never settles, and nothing is reported.
  if (answer === 'noAnswer') return new Promise(() => {})
  // A cancelled order stays open: it can still be paid.
  if (answer === 'success' || answer === 'fail') await reportPayment(reference, answer === 'success')
  if (answer === 'cancel' || answer === 'fail') throw new Error(`requestPayment:fail ${answer}`)
  // "silent" ends here too: the caller sees a payment, but the server was told nothing.
  return { errMsg: 'requestPayment:ok' }
}

/** The order number, where the stand-in server puts it for each provider. */
function referenceOf(orderInfo: unknown) {
  if (typeof orderInfo === 'string') return orderInfo
  return (orderInfo as { prepayid?: string } | undefined)?.prepayid
}

async function ask(provider: string, order?: PaidOrder): Promise<Answer> {
  const { payment: answer } = simulatedPhone()
  const asked = answer
    ? openView<Answer>(AnsweredView, { answer })
    : openView<Answer>(PaymentSheet, { provider, order })
  // A view closed without an answer counts as a cancelled payment.
  return (await asked) ?? 'cancel'
}
