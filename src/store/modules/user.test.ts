/*
 * Tests the user store against mocked requests and the real local storage. A restart is played by
 * a new Pinia over the same storage, so whatever a second store knows must have been stored by the
 * first. One group follows the user record through loading, saving and leaving, the other the
 * place through position, name and permission.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { useCmbStore } from './cmb'
import { useUserStore } from './user'
import { saveFrontUser } from '@/api/common'
import { type UserInfo, getUserInfo, updateUserLocationApi, updateUserPushClientId } from '@/api/user'
import { mapApi } from '@/common/services'
import { showToast } from '@/common/util'
import { getStorage, setStorage } from '@/platform/storage'

vi.mock('@/api/user')
vi.mock('@/api/common')
vi.mock('@/common/util')

const HANGZHOU = { latitude: 30.2671, longitude: 120.1302 }
/**
 * Settings come last, so a test can override the position. Each call replaces the whole entry:
 * phone({}) also takes back a refused permission.
 */
const phone = (settings: object) => setStorage('simulatedPhone', { position: HANGZHOU, ...settings })
const user = (values: object) => ({ userId: 7, ...values }) as UserInfo
/**
 * One turn of the timer lets work finish that the store started without awaiting it.
 */
const soon = () => new Promise((resolve) => setTimeout(resolve))

/** What a restart of the app finds: a new store over the old storage. */
function startStore() {
  setActivePinia(createPinia())
  return useUserStore()
}

beforeEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Clearing forgets the calls only; the reset also drops replies that an earlier test queued and
  // did not use.
  vi.mocked(getUserInfo).mockReset()
  vi.mocked(updateUserLocationApi).mockReset().mockResolvedValue({})
  phone({})
})

describe('the user record', () => {
  it('survives a restart, a failed load and a lost connection', async () => {
    vi.mocked(getUserInfo).mockResolvedValueOnce(user({ nickName: '晴天' }))
    await startStore()._getuserinfo()
    const store = startStore()
    vi.mocked(getUserInfo).mockResolvedValueOnce(null).mockRejectedValueOnce(new Error('offline'))
    // The calls run in order: the first meets the null reply, the second the rejection.
    expect([await store._getuserinfo(), await store._getuserinfo()]).toEqual([null, null])
    expect(store.userinfo.nickName).toBe('晴天')
  })

  it('tells the server a new push id once, and never an empty one', async () => {
    const store = startStore()
    vi.mocked(updateUserPushClientId).mockRejectedValue(new Error('offline'))
    // The rounds are no id on the phone, the same id on both sides, and a new id. Only the last
    // may send anything.
    for (const [stored, known] of [
      ['', 'A'],
      ['B', 'B'],
      ['B', 'A'],
    ] as const) {
      setStorage('userDeviceId', stored)
      vi.mocked(getUserInfo).mockResolvedValueOnce(user({ pushClientId: known }))
      await store._getuserinfo()
    }
    expect(vi.mocked(updateUserPushClientId).mock.calls).toEqual([[{ pushClientId: 'B' }]])
    // The record takes the new id although sending it failed.
    expect(store.userinfo.pushClientId).toBe('B')
  })

  it('is not replaced by an answer for somebody who has left', async () => {
    setStorage('TOKEN', 'old')
    const store = startStore()
    let answer = (_: UserInfo) => {}
    // Keeps resolve for later, so that the answer can arrive after the user has left.
    vi.mocked(getUserInfo).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
    const loading = store._getuserinfo()
    useCmbStore().isBind = true
    store.forgetUser()
    answer(user({ nickName: '晴天' }))
    expect(await loading).toBe(null)
    expect(store.userinfo).toEqual({})
    expect(useCmbStore().isBind).toBe(undefined)
  })

  it('keeps what was typed for who returns after his session has ended, and for nobody else', async () => {
    const kept = []
    // The visitors are nobody, the owner himself and somebody else. Only the last, with id 2
    // against the stored 7, costs the typed data.
    for (const visitor of [{}, user({ userId: 7 }), user({ userId: 2 })]) {
      const store = startStore()
      // Storage is not emptied between the rounds, so each one sets its own starting point.
      setStorage('ownerId', 7)
      setStorage('detailPics', 'a.png')
      store.endSession()
      vi.mocked(getUserInfo).mockResolvedValueOnce(visitor as UserInfo)
      await store._getuserinfo()
      kept.push([getStorage('ownerId'), getStorage('detailPics')])
    }
    expect(kept).toEqual([
      [7, 'a.png'],
      [7, 'a.png'],
      [2, undefined],
    ])
  })

  it('has what was saved at once, also when the fresh one gets lost', async () => {
    const store = startStore()
    store.userinfo = user({ nickName: '晴天', phone: '13800000007' })
    vi.mocked(saveFrontUser).mockResolvedValueOnce({ isMerge: 0 })
    vi.mocked(getUserInfo).mockRejectedValueOnce(new Error('offline'))
    await store.updateUserInfo({ nickName: '雨天' })
    // The reload that fails may still be running when updateUserInfo resolves.
    await soon()
    // A new store shows that the change was stored. Only the nickname differs, so the saved values
    // were merged into the old record.
    expect(startStore().userinfo).toEqual({ userId: 7, nickName: '雨天', phone: '13800000007' })
  })

  it('is cleared when an account was merged away and nobody is signed in any more', async () => {
    setStorage('TOKEN', 'old')
    const store = startStore()
    store.userinfo = user({ nickName: '晴天' })
    vi.mocked(saveFrontUser).mockResolvedValueOnce({ isMerge: 1 } as never)
    vi.mocked(getUserInfo).mockResolvedValueOnce(null)
    await store.updateUserInfo({} as never)
    await soon()
    expect([getStorage('TOKEN'), store.userinfo]).toEqual(['', {}])
    // A save without a reply has to reject, or the caller would take it for done.
    vi.mocked(saveFrontUser).mockResolvedValueOnce(null)
    await expect(store.updateUserInfo({} as never)).rejects.toThrow()
  })
})

describe('the place', () => {
  const named = { ad_info: { city: '杭州市' }, formatted_addresses: { recommend: '黄龙体育中心' } }

  it('is named, kept, and reported once a day', async () => {
    const geocode = vi.spyOn(mapApi, 'reverseGeocoder').mockResolvedValue(named)
    const found = { ...HANGZHOU, city: '杭州市', name: '黄龙体育中心' }
    expect(await startStore().getUserChooseLocation()).toEqual(found)
    // Lets the report of the first store finish before the next one decides whether to send its
    // own.
    await soon()
    expect(await startStore().getUserChooseLocation()).toEqual(found)
    // The second store is at the same position on the same day, so it needs neither a new name nor
    // a new report.
    expect(geocode).toHaveBeenCalledTimes(1)
    expect(updateUserLocationApi).toHaveBeenCalledTimes(1)
    expect([getStorage('city'), getStorage('latitude')]).toEqual(['杭州市', HANGZHOU.latitude])
  })

  it('without a name serves one call only', async () => {
    const geocode = vi
      .spyOn(mapApi, 'reverseGeocoder')
      .mockRejectedValueOnce(new Error('busy'))
      .mockResolvedValue(named)
    const store = startStore()
    // The position is real, but the city is only the fallback. It is neither stored nor reported,
    // so the next call asks for the name again.
    expect(await store.getUserLocationInfo()).toEqual({ ...HANGZHOU, city: '北京市', name: '' })
    expect([getStorage('userLocationInfo'), vi.mocked(updateUserLocationApi).mock.calls]).toEqual([undefined, []])
    expect((await store.getUserLocationInfo()).city).toBe('杭州市')
    expect(geocode).toHaveBeenCalledTimes(2)
  })

  it('is Beijing without permission, and a city without a position', async () => {
    // Permission is given here, but no position is found: the coordinates stay empty, and nothing
    // is kept.
    phone({ position: null })
    expect(await startStore().getUserChooseLocation()).toEqual({
      latitude: '',
      longitude: '',
      city: '北京市',
      name: '',
    })
    expect(getStorage('userLocationInfo')).toBe(undefined)
    // The position is back to Hangzhou with this call, so Beijing comes from the refused
    // permission alone.
    phone({ permissions: { ACCESS_FINE_LOCATION: false } })
    const beijing = { latitude: 39.9042, longitude: 116.4074, city: '北京市', name: '' }
    expect(await startStore().getUserLocationInfo()).toEqual(beijing)
    expect(getStorage('userLocationInfo')).toEqual(beijing)
    await startStore().getUserLocationInfo()
    // Two stores met the refusal, but the user is told once.
    expect(showToast).toHaveBeenCalledOnce()
    phone({})
    vi.spyOn(mapApi, 'reverseGeocoder').mockResolvedValue(named)
    // The stored Beijing must not outlast the refusal: with permission back, the real place is
    // found.
    expect((await startStore().getUserLocationInfo()).city).toBe('杭州市')
  })

  it('chosen by the user takes its name for a missing city and outlives a restart', async () => {
    // The name "西湖" moves into the empty city and is left empty itself, which the new store then
    // reads back.
    await startStore().chooseUserLoaction({ ...HANGZHOU, city: '', name: '西湖' })
    expect(await startStore().getUserChooseLocation()).toEqual({ ...HANGZHOU, city: '西湖', name: '' })
  })
})
