/*
 * Leaves a failing call pending while a second one arrives, to show that the second is dropped,
 * not queued.
 */
import { expect, it, vi } from 'vitest'
import { exclusive } from './exclusive'

it('ignores calls while a handler runs, and is free again after a failure', async () => {
  const handler = vi.fn(async (isGood: boolean) => {
    if (!isGood) throw new Error('no')
    return 'done'
  })
  const submit = exclusive(handler)
  const first = submit(false)
  expect(submit.isBusy).toBe(true)
  expect(await submit(true)).toBeUndefined()
  await expect(first).rejects.toThrow('no')
  expect(await submit(true)).toBe('done')
  expect(submit.isBusy).toBe(false)
  // Of three calls only the dropped one never reached the handler.
  expect(handler).toHaveBeenCalledTimes(2)
})
