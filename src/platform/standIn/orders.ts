// The orders of the stand-in server, as a payment provider knows them.

export interface PaidOrder {
  title: string
  /** Yuan. */
  amount: number
  state: 'open' | 'paid' | 'failed'
}

const SERVER = '/simulated/'
const TIME_LIMIT = 5000

/** None when the app runs against another server. */
export async function findOrder(reference: string): Promise<PaidOrder | undefined> {
  try {
    const response = await fetch(`${SERVER}payment?${new URLSearchParams({ reference })}`, {
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
    return response.ok ? ((await response.json()) as PaidOrder) : undefined
  } catch {
    return undefined
  }
}

export const reportPayment = (reference: string, paid: boolean) => report('payment', { reference, paid })

/** Tells the server what happened at a partner. */
export async function report(subject: 'payment' | 'insurance' | 'surrender', facts: object = {}) {
  try {
    await fetch(SERVER + subject, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(facts),
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
  } catch (error) {
    console.warn(`[${subject}] the server has not learnt of it`, error)
  }
}
