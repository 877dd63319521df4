/*
 * Runs polls on a fake clock and measures when each one ends. `follow` starts the measurement and
 * moves time past the 8 s limit, so a poll that ends only by that limit is settled too. The number
 * of requests is checked beside the verdict, because the last tick still asks although its answer
 * no longer counts.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type StatusReply, type Verdict, pollVerdict, verdictFrom } from './orderPoll'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** What a poll ended with, and after how long. */
async function follow(poll: Promise<Verdict | null>) {
  const start = Date.now()
  const end = poll.then((verdict) => [verdict, Date.now() - start])
  await vi.advanceTimersByTimeAsync(10_000)
  return end
}

it.each<[string, (StatusReply | null)[], Verdict | null, number, number]>([
  ['paid at the third tick', [1, null, 3], 'paid', 2400, 3],
  ['failed at once', [0], 'failed', 800, 1],
  ['never decided', [1], 'open', 8000, 10],
  ['never answered', [], null, 8000, 10],
  ['decided at the last tick, which is too late', [1, 1, 1, 1, 1, 1, 1, 1, 1, 3], 'open', 8000, 10],
  ['answered in a record', [{ orderStatus: 3 }], 'paid', 800, 1],
])('%s', async (_, replies, verdict, after, requests) => {
  const ask = vi.fn(async () => {
    const reply = replies.shift() ?? null
    // An empty list means no answer; the poll then keeps the latest verdict it had, such as 'open'
    // after a single 1.
    return reply === null ? null : verdictFrom(reply)
  })
  expect(await follow(pollVerdict(ask, new AbortController().signal))).toEqual([verdict, after])
  expect(ask).toHaveBeenCalledTimes(requests)
})

it('does not wait for slow answers and takes the first that decides', async () => {
  const delays = [5000, 100]
  const ask = async () => {
    const delay = delays.shift() ?? 9000
    await new Promise((resolve) => setTimeout(resolve, delay))
    return delay === 100 ? 'paid' : 'failed'
  }
  // The first request, sent at 800 ms, would answer 'failed' at 5800; the second, sent at 1600,
  // answers 'paid' at 1700 and ends the poll.
  expect(await follow(pollVerdict(ask, new AbortController().signal))).toEqual(['paid', 1700])
})

it('ends with its page, and does not start after it', async () => {
  const ask = vi.fn(async () => 'open' as const)
  const page = new AbortController()
  const poll = pollVerdict(ask, page.signal)
  await vi.advanceTimersByTimeAsync(800)
  page.abort()
  expect(await poll).toBe('open')
  // The signal is aborted already, so the poll resolves before its first tick and has no verdict
  // to give.
  expect(await pollVerdict(ask, page.signal)).toBeNull()
  await vi.advanceTimersByTimeAsync(5000)
  expect(ask).toHaveBeenCalledTimes(1)
})
