import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type StatusReply, pollOrder, useOrderPoll } from './orderPoll'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** The time at which a poll ended, and its end. */
async function follow<End>(poll: Promise<End>) {
  const start = Date.now()
  const end = poll.then((outcome) => ({ after: Date.now() - start, ...outcome }))
  await vi.advanceTimersByTimeAsync(10_000)
  return end
}

it.each<[string, StatusReply[], object, number]>([
  ['paid at the third tick', [1, null, 3], { result: 'success', after: 2400 }, 3],
  ['failed at once', [0], { result: 'error', after: 800 }, 1],
  ['never decided', [], { result: 'exception', after: 8000 }, 10],
  ['decided at the last tick, which is too late', [1, 1, 1, 1, 1, 1, 1, 1, 1, 3], { result: 'exception' }, 10],
  ['answered in a record', [{ orderStatus: 3 }], { result: 'success', reply: { orderStatus: 3 } }, 1],
])('%s', async (_, replies, end, requests) => {
  const getStatus = vi.fn(async () => replies.shift() ?? null)
  expect(await follow(pollOrder(getStatus))).toMatchObject(end)
  expect(getStatus).toHaveBeenCalledTimes(requests)
})

it('does not wait for slow answers and takes the first that decides', async () => {
  const delays = [5000, 100]
  const getStatus = async () => {
    const delay = delays.shift() ?? 9000
    await new Promise((resolve) => setTimeout(resolve, delay))
    return delay === 100 ? 3 : 0
  }
  expect(await follow(pollOrder(getStatus))).toMatchObject({ result: 'success', after: 1700 })
})

it('stops for a new poll and with its page, and does not start after it', async () => {
  const getStatus = vi.fn(async () => 1)
  const scope = effectScope()
  const queryOrder = scope.run(useOrderPoll)!
  const first = queryOrder(getStatus)
  const second = queryOrder(getStatus)
  expect(await first).toEqual({ result: 'stopped' })
  await vi.advanceTimersByTimeAsync(800)
  scope.stop()
  expect(await second).toEqual({ result: 'stopped' })
  expect(await queryOrder(getStatus)).toEqual({ result: 'stopped' })
  await vi.advanceTimersByTimeAsync(5000)
  expect(getStatus).toHaveBeenCalledTimes(1)
})
