/*
 * Checks that loading and saving a profile send the same sport: the caller's own id, else the
 * stored one, else 1, with 0 counting as no choice.
 */
import { expect, test, vi } from 'vitest'
import { requestData } from '@/common/request'
import { removeStorage, setStorage } from '@/platform/storage'
import { saveFrontUser } from './common'
import { getUserInfo } from './me'

vi.mock('@/common/request', () => ({ get: vi.fn(), post: vi.fn(), postQuery: vi.fn(), requestData: vi.fn() }))

test.each([
  { own: 13, stored: 3, sent: 13 },
  { own: 0, stored: 3, sent: 3 },
  { own: undefined, stored: undefined, sent: 1 },
])('a profile is loaded and saved for the sport $sent (own $own, stored $stored)', ({ own, stored, sent }) => {
  if (stored) setStorage('sportId', stored)
  else removeStorage('sportId')
  getUserInfo({ sportId: own })
  saveFrontUser({ sportId: own, nickName: '小林' })
  // The load comes first, then the save; the last two calls leave out those of earlier rows.
  const records = vi
    .mocked(requestData)
    .mock.calls.slice(-2)
    .map(([, record]) => record)
  expect(records).toEqual([{ sportId: sent }, { sportId: sent, nickName: '小林' }])
})
