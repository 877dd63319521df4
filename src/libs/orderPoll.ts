import { onScopeDispose } from 'vue'
import type { OrderStatus } from '@/common/pay'
import { replyOf } from './request'

export type OrderPollResult = 'success' | 'error' | 'exception'

/** Some operations answer the status inside a record. */
export type StatusReply = OrderStatus | { orderStatus?: OrderStatus } | null

interface OrderPollEnd<Reply> {
  /** "stopped": the page is gone or polls another order. Nothing is to be said or done then. */
  result: OrderPollResult | 'stopped'
  /** The answer that decided. */
  reply?: Reply
}

const INTERVAL = 800
const MOST_TICKS = 10

/** "success" for a paid order, "error" for a failed one; undefined while it is open and without an answer. */
export function resultOf(reply: StatusReply): OrderPollResult | undefined {
  const status = typeof reply === 'object' ? reply?.orderStatus : reply
  if (status === 3) return 'success'
  return status === 0 ? 'error' : undefined
}

/** Asks for an order's status until it is decided, for 8 s at most. Answers may overtake each other: the first that decides counts. */
export function pollOrder<Reply extends StatusReply>(
  getStatus: () => Promise<Reply>,
  signal?: AbortSignal,
  read: typeof resultOf = resultOf,
) {
  return new Promise<OrderPollEnd<Reply>>((resolve) => {
    let ticks = 0
    const timer = setInterval(async () => {
      ticks += 1
      if (ticks === MOST_TICKS) end({ result: 'exception' })
      const reply = await replyOf(getStatus)
      const result = read(reply)
      if (reply !== null && result) end({ result, reply })
    }, INTERVAL)

    function end(outcome: OrderPollEnd<Reply>) {
      clearInterval(timer)
      resolve(outcome)
    }

    const stop = () => end({ result: 'stopped' })
    signal?.addEventListener('abort', stop)
    if (signal?.aborted) stop()
  })
}

/** `pollOrder` for a page: a new poll, or leaving the page, stops the one that runs. */
export function useOrderPoll() {
  let running = new AbortController()
  let isOver = false

  onScopeDispose(() => {
    isOver = true
    running.abort()
  })

  return function queryOrder<Reply extends StatusReply>(getStatus: () => Promise<Reply>, read?: typeof resultOf) {
    running.abort()
    running = new AbortController()
    if (isOver) running.abort()
    return pollOrder(getStatus, running.signal, read)
  }
}
