/*
 * Drives the countdown on a fake clock, inside an effect scope that plays the page: stopping the
 * scope has to end the timer as well.
 */
import { effectScope } from 'vue'
import { afterEach, expect, it, vi } from 'vitest'
import { useCodeCountdown } from './codeCountdown'

afterEach(() => void vi.useRealTimers())

it('counts from 120 to 2 after an answer, sends one code meanwhile, and ends with the page', async () => {
  vi.useFakeTimers()
  const scope = effectScope()
  const { countnum, requestCode } = scope.run(useCodeCountdown)!
  const replies = [null, {}, {}]
  const send = vi.fn(async () => replies.shift())

  await requestCode(send)
  expect(countnum.value).toBe(0)
  await Promise.all([requestCode(send), requestCode(send)])
  await requestCode(send)
  expect(send).toHaveBeenCalledTimes(2)
  expect(countnum.value).toBe(120)
  vi.advanceTimersByTime(118_000)
  expect(countnum.value).toBe(2)
  // At 119 s one second is left, which already counts as 0, so the timer stops itself here.
  vi.advanceTimersByTime(1000)
  expect([countnum.value, vi.getTimerCount()]).toEqual([0, 0])

  await requestCode(send)
  // With the clock ten minutes back 719 s would be left; the end is capped at 120 s from now.
  vi.setSystemTime(Date.now() - 600_000)
  vi.advanceTimersByTime(1000)
  expect(countnum.value).toBe(120)
  scope.stop()
  expect([countnum.value, vi.getTimerCount()]).toEqual([120, 0])

  const closedPage = effectScope()
  const late = closedPage.run(useCodeCountdown)!.requestCode(send)
  closedPage.stop()
  await late
  expect(vi.getTimerCount()).toBe(0)
})
