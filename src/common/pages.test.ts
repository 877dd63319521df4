/*
 * Sends keys through `addressOf` and back through `readKeys`, which must agree on the encoding,
 * then covers scanned codes and malformed texts.
 */
import { expect, it } from 'vitest'
import { addressOf, readKeys } from './pages'

it('carries texts unharmed, leaves out what is empty, and counts 0 as a value', () => {
  const keys = { title: '5&6=11? 100%', sportId: 0, city: '', id: null, type: undefined }
  const address = addressOf('/pages/home/notice', keys)
  expect(address).toMatch(/^\/pages\/home\/notice\?title=[^&]+&sportId=0$/)
  // Splitting at "&" and "=" works only because those inside the title went out percent-encoded.
  const query = Object.fromEntries(
    address
      .split('?')[1]!
      .split('&')
      .map((pair) => pair.split('=')),
  )
  expect(readKeys(query)).toEqual({ title: '5&6=11? 100%', sportId: '0' })
  expect(addressOf('/pages/x?id=1', { type: 2 })).toBe('/pages/x?id=1&type=2')
})

it("reads a scanned code's values by their order, and a text that is no valid encoding as it stands", () => {
  expect(readKeys({ scene: '57%2C1' }, ['id', 'flag'])).toEqual({ id: '57', flag: '1' })
  // With one name given, "x" and "y" have no key and are dropped.
  expect(readKeys({ scene: '9_x_y' }, ['id'])).toEqual({ id: '9' })
  expect(readKeys({ name: '100%' })).toEqual({ name: '100%' })
})
