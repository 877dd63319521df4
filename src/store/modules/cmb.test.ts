/*
 * Checks that only a user record with something in it counts as bound; a missing and an empty one
 * do not.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getCmbUserInfo } from '@/api/cmb'
import { useCmbStore } from './cmb'

vi.mock('@/api/cmb')

test.each([
  [{}, false],
  [{ user: {} }, false],
  [{ user: { staffCode: '10000001' } }, true],
])('takes whom the bank answers with %o for bound: %s', async (reply, isBind) => {
  // Each row needs a new store, since isBind stays true once it is.
  setActivePinia(createPinia())
  vi.mocked(getCmbUserInfo).mockResolvedValue(reply)
  expect((await useCmbStore().getCmbUserInfo())?.isBind).toBe(isBind)
})
