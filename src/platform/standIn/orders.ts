// The orders of the stand-in server, as a payment provider knows them.

export interface PaidOrder {
  title: string
  /** Yuan. */
  amount: number
  state: 'open' | 'paid' | 'failed'
}

const SERVER = '/simulated/payment'
const TIME_LIMIT = 5000

/** None when the app runs against another server. */
export async function findOrder(reference: string): Promise<PaidOrder | undefined> {
  try {
    const response = await fetch(`${SERVER}?${new URLSearchParams({ reference })}`, {
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
    return response.ok ? ((await response.json()) as PaidOrder) : undefined
  } catch {
    return undefined
  }
}

export async function reportPayment(reference: string, paid: boolean) {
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
