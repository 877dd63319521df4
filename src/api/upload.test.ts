/*
 * Runs the upload functions against a stubbed `fetch`. A call without options reads a local file
 * as a blob; a call with options is the upload and goes to `server`, whose text becomes the reply.
 * The upload tests set that text, then check the result and what was sent, shown or emitted.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { events } from '@/common/events'
import { setStorage } from '@/platform/storage'
import { shownToast } from '@/host/layers'
import { batchUploadFile, getUploadbizSign, uploadFile } from './upload'

const server = vi.fn<(form: FormData, headers: Record<string, string>) => string>()

vi.stubGlobal('fetch', async (url: string, options?: RequestInit) => {
  if (!options) return { blob: async () => new Blob([url], { type: 'image/png' }) }
  return new Response(server(options.body as FormData, options.headers as Record<string, string>))
})

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Clears recorded calls too, so `mock.calls[0]` is the first upload of the current test.
  server.mockReset()
  shownToast.value = undefined
})

it('signs type and secret', () => {
  expect(getUploadbizSign({ type: 7, bizSecret: '0123456789abcdefABCDEF0123456789' })).toBe(
    'abce57ee9fc3f6e88aea282c10775feb',
  )
})

it('uploads a batch one by one and keeps the place of a failed file', async () => {
  setStorage('TOKEN', 'user-7')
  // Code "200" and code 200 both succeed; `<html>` is not JSON and gives null without ending the
  // batch.
  const replies = ['{"code":"200","result":{"fileUrl":"a"}}', '<html>', '{"code":200,"result":{"fileUrl":"c"}}']
  server.mockImplementation(() => replies.shift()!)
  expect(await batchUploadFile(['blob:1', 'blob:2', 'blob:3'], 7)).toEqual(['a', null, 'c'])
  const [form, headers] = server.mock.calls[0]!
  expect(headers).toMatchObject({ 'X-Access-Token': 'user-7' })
  expect([...form.keys()].sort()).toEqual(['bizSecret', 'bizSign', 'bizToken', 'filePath', 'key', 'type'])
})

it('answers null for a refusal, of which the user is told, and for an ended session', async () => {
  vi.useFakeTimers()
  setStorage('TOKEN', 'user-7')
  const sessionEnded = vi.fn()
  events.on('sessionEnded', sessionEnded)
  const upload = (code: number) => {
    server.mockReturnValue(JSON.stringify({ code, message: '图片过大' }))
    return uploadFile({ filePath: 'blob:1', type: 1 })
  }
  const refused = upload(500)
  await vi.waitFor(() => expect(shownToast.value?.title).toBe('图片过大'))
  // Runs the timers due within 1.5 s on the fake clock before the refusal is awaited.
  await vi.advanceTimersByTimeAsync(1500)
  expect(await refused).toBeNull()
  expect(sessionEnded).not.toHaveBeenCalled()
  // Code 403 also gives null, but emits `sessionEnded` and leaves no toast.
  expect(await upload(403)).toBeNull()
  expect(shownToast.value).toBeUndefined()
  expect(sessionEnded).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
