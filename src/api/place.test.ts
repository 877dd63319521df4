/*
 * Checks that `place_search` replaces the caller's city with the stored one, read afresh at each
 * call.
 */
import { expect, test, vi } from 'vitest'
import { requestData } from '@/common/request'
import { setStorage } from '@/platform/storage'
import { place_search } from './place'

// `./place` calls `get` while it loads, so the mock has to supply it too.
vi.mock('@/common/request', () => ({ get: vi.fn(), requestData: vi.fn() }))

test('a place search stays in the stored city, and knows none at first', () => {
  const query = { keyWord: '羽毛球', city: '上海市' }
  place_search(query)
  setStorage('city', '杭州市')
  place_search(query)
  const cities = vi.mocked(requestData).mock.calls.map(([, record]) => record)
  expect(cities).toEqual([
    { keyWord: '羽毛球', city: '' },
    { keyWord: '羽毛球', city: '杭州市' },
  ])
})
