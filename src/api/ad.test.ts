/*
 * Checks what `bindCoupon` sends by stubbing the global `fetch`, reading back the recorded calls
 * and decrypting `data` with the key and IV that the mocked config also holds. Two calls succeed
 * before a third is answered with 502, which must reject with that status in its message.
 */
import { cbc } from '@noble/ciphers/aes.js'
import { expect, test, vi } from 'vitest'
import { bindCoupon } from './ad'

const KEY = '0123456789abcdefghijklmnopqrstuv'
const IV = 'ABCDEFGHIJKLMNOP'

// Vitest hoists this call above the constants, so the factory repeats the literals of `KEY` and
// `IV`; the two pairs must stay equal, or `decrypt` fails.
vi.mock('@/common/config', () => ({
  default: {
    networkTimeout: 1000,
    coupon: {
      endpoint: 'https://partner.example/bind',
      appId: '12345',
      canvasId: 'id==',
      business: 'abc',
      key: '0123456789abcdefghijklmnopqrstuv',
      iv: 'ABCDEFGHIJKLMNOP',
    },
  },
}))

function decrypt(data: string) {
  const bytes = (text: string) => new TextEncoder().encode(text)
  const cipherText = Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0))
  return new TextDecoder().decode(cbc(bytes(KEY), bytes(IV)).decrypt(cipherText))
}

test('the partner gets the phone number encrypted, and nothing else in clear but the app id', async () => {
  const send = vi.fn(async (_url: string, _request: RequestInit) => new Response('bound'))
  vi.stubGlobal('fetch', send)

  expect(await (await bindCoupon('13800000000')).text()).toBe('bound')
  await bindCoupon('13800000000')
  send.mockResolvedValueOnce(new Response('', { status: 502 }))
  await expect(bindCoupon('13800000000')).rejects.toThrow('502')

  const [first, second] = send.mock.calls.map(([url, { body }]) => [url, JSON.parse(String(body))] as const)
  expect(first![0]).toBe('https://partner.example/bind')
  expect(Object.keys(first![1])).toEqual(['app_id', 'data'])
  expect(first![1].app_id).toBe(12345)
  expect(decrypt(first![1].data)).toMatch(
    /^{"app_id":12345,"canvas_id":"id==","canvas_business":"abc","phone":"13800000000","unique_id":"\w+"}$/,
  )
  // With a fixed key and IV, equal records would encrypt alike; `unique_id` makes them differ.
  expect(decrypt(second![1].data)).not.toBe(decrypt(first![1].data))
})
