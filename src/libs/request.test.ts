/*
 * Checks two guards around asynchronous work: `maskedRequest`, which shows a mask while it runs,
 * and `exclusive`, which lets one call through at a time. The masks are a list shared by the whole
 * module, so the first test takes away its own extra mask at the end.
 */
import { expect, it, vi } from 'vitest'
import { hideLoading, raiseLoading } from '@/host'
import { masks } from '@/host/layers'
import { exclusive } from './exclusive'
import { maskedRequest } from './request'

it('ends its own mask in every outcome and takes a missing reply for a refusal', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const works: [() => Promise<unknown>, unknown][] = [
    [async () => 0, 0],
    [async () => null, null],
    [() => Promise.reject(new Error('connection lost')), null],
    [
      () => {
        // Thrown before there is any promise; this too has to end as null.
        throw new Error('before the request')
      },
      null,
    ],
  ]
  raiseLoading('another')
  for (const [work, reply] of works) {
    const request = maskedRequest(work)
    // Looked at before the await: the mask must be up as soon as the call returns.
    expect(masks).toHaveLength(2)
    expect(await request).toBe(reply)
    expect(masks.map(({ title }) => title)).toEqual(['another'])
  }
  hideLoading()
})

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
  // Three submits but two runs: the middle one came while the first was busy.
  expect(handler).toHaveBeenCalledTimes(2)
})
