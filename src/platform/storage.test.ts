/*
 * Checks that a value localStorage refuses is still readable, and that removing personal data
 * reaches it too.
 */
import { expect, test, vi } from 'vitest'
import { getStorage, removePersonalStorage, setStorage } from './storage'

test('what the phone has no room for lasts until the app ends, and no longer than its owner', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect(setStorage('city', '杭州市')).toBe(true)
  // Only writing fails; reading and removing still work on the real storage.
  const write = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  expect([setStorage('city', '北京市'), setStorage('TOKEN', 'user-7')]).toEqual([false, false])
  expect([getStorage('city'), getStorage('TOKEN')]).toEqual(['北京市', 'user-7'])
  removePersonalStorage()
  // Both copies of the city are gone, the unstored "北京市" and the older "杭州市" beneath it; TOKEN is
  // in LASTING.
  expect([getStorage('city'), getStorage('TOKEN')]).toEqual([undefined, 'user-7'])
  write.mockRestore()
  expect([setStorage('TOKEN', ''), getStorage('TOKEN')]).toEqual([true, ''])
})
