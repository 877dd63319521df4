import type { OrderStatus } from '@/common/pay'

/** How an order stands at the server. "open": it may still be paid. */
export type Verdict = 'paid' | 'failed' | 'open'

/** Some operations answer the status inside a record. */
export type StatusReply = OrderStatus | { orderStatus?: OrderStatus }

const INTERVAL = 800
const MOST_TICKS = 10

export function verdictFrom(reply: StatusReply): Verdict {
  const status = typeof reply === 'object' ? reply.orderStatus : reply
  if (status === 3) return 'paid'
  return status === 0 ? 'failed' : 'open'
}

/**
 * Asks until an order is decided, for 8 s at most or until its page is gone; null when no answer came. Answers may
 * overtake each other: the first that decides counts.
 */
export function pollVerdict(ask: () => Promise<Verdict | null>, gone: AbortSignal) {
  return new Promise<Verdict | null>((resolve) => {
    let ticks = 0
    let latest: Verdict | null = null
    const timer = setInterval(async () => {
      ticks += 1
      if (ticks === MOST_TICKS) end()
      latest = (await ask()) ?? latest
      if (latest === 'paid' || latest === 'failed') end()
    }, INTERVAL)

    function end() {
      clearInterval(timer)
      resolve(latest)
    }

    gone.addEventListener('abort', end)
    if (gone.aborted) end()
  })
}
