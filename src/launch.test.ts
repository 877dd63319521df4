/*
 * Runs `launch` with the server calls and navigation mocked, and checks which steps each kind of
 * start takes and what a tapped push message opens. The mocks write their calls into one list,
 * while storage and a fresh pinia set the scene before `launch` is called.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { launch } from './launch'
import { getUserCreateClubList } from '@/api/ownClubs'
import { getUserInfo } from '@/api/user'
import { isResolve } from '@/common/launched'
import { navigateTo, reLaunch } from '@/common/util'
import { getStorage, setStorage } from '@/platform/storage'
import { useClubStore } from '@/store/modules/club'

vi.mock('@/api/ownClubs')
vi.mock('@/api/user')
vi.mock('@/common/launched')
vi.mock('@/common/util')
vi.mock('@/host', async (original) => ({ ...(await original<object>()), preparePage: async () => true }))

/**
 * A timer fires after the promise callbacks already queued, so work that `launch` starts without
 * awaiting gets its turn.
 */
const soon = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
  vi.clearAllMocks()
  for (const method of ['info', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {})
})

// The scene may be text: '1154' becomes the number of the single page, which loads no user. A
// stored club 8 goes before the 5 of the list, but opens nothing when the answer is `{}`.
it.each([
  ['an ordinary start', 1001, [{ id: 5 }, { id: 6 }], undefined, ['club 5', 'user', 'launched']],
  ['the club opened last', 1001, [{ id: 5 }], 8, ['club 8', 'user', 'launched']],
  ['somebody without a club', 1001, {}, 8, ['user', 'launched']],
  ['a lost connection', 1001, new Error('offline'), undefined, ['user', 'launched']],
  ['a start from a link', 0, [{ id: 5 }], undefined, ['user', 'launched']],
  ['a single page', '1154', [{ id: 5 }], undefined, ['launched']],
])('%s', async (_, scene, clubs, checkClubId, expected) => {
  const steps: string[] = []
  const answer = async () => (clubs instanceof Error ? Promise.reject(clubs) : (clubs as never))
  vi.mocked(getUserInfo).mockImplementation(() => (steps.push('user'), answer()))
  vi.mocked(getUserCreateClubList).mockImplementation(answer)
  vi.mocked(isResolve).mockImplementation(() => void steps.push('launched'))
  vi.mocked(reLaunch).mockImplementation(async (route, query) => (steps.push(`club ${query!.id}`), route))
  setStorage('checkClubId', checkClubId)
  setStorage('TOKEN', 'user-7')
  await launch(scene)
  // The club is looked up while the login runs, so the steps are compared without their order.
  expect(steps.toSorted()).toEqual(expected.toSorted())
  // Until then the tab pages are invisible.
  expect(useClubStore().isRedirectOver).toBe(1)
})

it('keeps a new push id, and opens the activity of a tapped message', async () => {
  setStorage('simulatedPhone', { pushClientId: 'B' })
  await launch(1154)
  await soon()
  expect(getStorage('userDeviceId')).toBe('B')
  const receive = (detail: object) => dispatchEvent(new CustomEvent('pushmessage', { detail }))
  // Of these three only the last navigates: the first is merely logged, the second names no
  // activity.
  receive({ type: 'receive', payload: { activityId: 9 } })
  receive({ type: 'click', payload: {} })
  receive({ type: 'click', payload: { activityId: 7 } })
  await soon()
  // The launches of the other tests listen as well.
  const opened = new Set(vi.mocked(navigateTo).mock.calls.map((call) => JSON.stringify(call)))
  expect([...opened]).toEqual(['["/pages/homePages/activity_details",{"id":7}]'])
})
