import { openView } from '@/host'
import type { PaymentRequest, PaymentResult } from '../payment'
import { type SimulatedPhone, simulatedPhone } from '../simulatedPhone'
import AnsweredView from '../views/AnsweredView.vue'
import PaymentSheet, { type PaidOrder } from '../views/PaymentSheet.vue'

type Answer = NonNullable<SimulatedPhone['payment']>

const SERVER = '/simulated/payment'
const TIME_LIMIT = 5000

export async function requestPayment({ provider, orderInfo }: PaymentRequest): Promise<PaymentResult> {
  const reference = referenceOf(orderInfo)
  if (!provider || !reference) throw new Error('requestPayment:fail no order')
  const order = await findOrder(reference)
  if (order && order.state !== 'open') throw new Error('requestPayment:fail order closed')

  const answer = await ask(provider, order)
  if (answer === 'noAnswer') return new Promise(() => {})
  // A cancelled order stays open: it can still be paid.
  if (answer === 'success' || answer === 'fail') await tellServer(reference, answer === 'success')
  if (answer === 'cancel' || answer === 'fail') throw new Error(`requestPayment:fail ${answer}`)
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
  return (await asked) ?? 'cancel'
}

/** Title and amount; none when the app runs against another server. */
async function findOrder(reference: string) {
  try {
    const response = await fetch(`${SERVER}?${new URLSearchParams({ reference })}`, {
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
    return response.ok ? ((await response.json()) as PaidOrder) : undefined
  } catch {
    return undefined
  }
}

async function tellServer(reference: string, paid: boolean) {
  try {
    await fetch(SERVER, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ reference, paid }),
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
  } catch (error) {
    console.warn('[payment] the server has not learnt of the payment', error)
  }
}
