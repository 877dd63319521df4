/*
 * Hands each listed operation a click event, as a tap handler would, and expects no request data
 * from it.
 */
import { expect, test, vi } from 'vitest'
import { requestData } from '@/common/request'
import { getLoginOut } from './auth'
import { checkCoachIsSettled, getUserAllCoach } from './coach'
import { getVenueSports } from './venue'

// Vitest hoists this above the imports, so the api modules load with the mocks.
vi.mock('@/common/request', () => ({ get: vi.fn(), post: vi.fn(), requestData: vi.fn() }))

test.each([getLoginOut, checkCoachIsSettled, getUserAllCoach, getVenueSports])(
  '%o sends nothing of the tap that calls it',
  (operation: (event: Event) => unknown) => {
    operation(new Event('click'))
    expect(vi.mocked(requestData).mock.lastCall?.[1] ?? {}).toEqual({})
  },
)
