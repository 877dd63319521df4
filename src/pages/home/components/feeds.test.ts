/*
 * Checks how the home lists substitute activities for a sport that has none, and which distance
 * goes out with a venue query. The two API modules are mocked, while the user store and the paged
 * lists are the real ones, so the tests go through the same loading as the page.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import * as common from '@/api/common'
import * as venue from '@/api/venue'
import { DEFAULT_PLACE } from '@/common/searchScope'
import { useUserStore } from '@/store/modules/user'
import { type Filters, useFeeds } from './feeds'
import type { ListName } from './listSettings'

vi.mock('@/api/common')
vi.mock('@/api/venue')

const FILTERS: Filters = {
  city: '杭州市',
  latitude: 30.2,
  longitude: 120.1,
  area: '',
  nearby: '',
  date: '',
  sportId: 1,
  sortRule: 0,
  levelLower: 1,
  levelUpper: 9,
  isQueryFreePlayAct: 0,
}

const page = (...ids: number[]) =>
  ({
    records: ids.map((id) => ({ type: 1, data: { id } })),
    total: 9,
    current: 1,
    pages: 1,
  }) as Awaited<ReturnType<typeof common.getActivityList>>

/**
 * The getter hands out one and the same object, so a test could change the filters through
 * `chosen`.
 */
function createFeeds(listName: ListName, filters: Partial<Filters> = {}) {
  const chosen = { ...FILTERS, ...filters }
  return {
    ...useFeeds(ref(listName), () => chosen),
    chosen,
  }
}

/**
 * A timer fires only after the promise callbacks already queued, so replies that are resolved have
 * been worked in by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

// A fresh store for each test keeps the user's place of one case out of the next.
beforeEach(() => {
  setActivePinia(createPinia())
  vi.spyOn(console, 'info').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

// The plain reload at first leaves the list empty and asks for no substitutes. After
// reloadForSport the substitutes are asked for three times: by it, by the next page and by a plain
// reload. A sport with rows of its own ends that.
it('shows others for a sport without activities, until another sport is chosen', async () => {
  const { activities, reloadForSport, reload } = createFeeds('activities')
  vi.mocked(common.getActivityList).mockResolvedValue(page())
  vi.mocked(common.supplementActivities).mockResolvedValue(page(1, 2))
  await reload()
  expect(activities.list.value).toEqual([])
  await reloadForSport()
  await activities.loadMore()
  await reload()
  expect(common.supplementActivities).toHaveBeenCalledTimes(3)
  expect(activities.supplementActShow.value).toBe(true)

  vi.mocked(common.getActivityList).mockResolvedValue(page(3))
  await reloadForSport()
  expect(activities.list.value.map(({ data }) => data)).toEqual([{ id: 3 }])
  expect(activities.supplementActShow.value).toBe(false)
})

it('keeps to the sport chosen last when the one before had to look for others', async () => {
  const { activities, reloadForSport } = createFeeds('activities')
  let answerSubstitute!: (reply: ReturnType<typeof page>) => void
  vi.mocked(common.getActivityList)
    .mockResolvedValueOnce(page())
    .mockResolvedValueOnce(page(5))
    .mockResolvedValue(page(6))
  // Holds the reply back, so that the test can let it arrive after the second sport has loaded.
  vi.mocked(common.supplementActivities).mockReturnValue(new Promise((resolve) => (answerSubstitute = resolve)))
  void reloadForSport()
  await settle()
  await reloadForSport()
  answerSubstitute(page(1, 2))
  await settle()
  // The next page must come from the sport's own activities (6), not from the late substitutes (1
  // and 2).
  await activities.loadMore()
  expect(activities.supplementActShow.value).toBe(false)
  expect(activities.list.value.map(({ data }) => data)).toEqual([{ id: 5 }, { id: 6 }])
})

// 500 goes out as 0.5 and 3 stays 3; no distance gives 0, and so does a user in another city. The
// last row lists around the default place, where the distance counts regardless of the user's
// city.
it.each([
  ['杭州市', 500, 0.5, {}],
  ['杭州市', 3, 3, {}],
  ['杭州市', '' as const, 0, {}],
  ['北京市', 10, 0, {}],
  ['杭州市', 10, 10, DEFAULT_PLACE],
])('from %s, a distance of %s asks for venues within %s km', async (city, nearby, distance, listed) => {
  const user = useUserStore()
  user.userChooseLoactionInfo = { city, name: '', latitude: 1, longitude: 1 }
  vi.mocked(venue.getVenuesList).mockResolvedValue([])
  await createFeeds('booking', { nearby, ...listed }).reload()
  expect(venue.getVenuesList).toHaveBeenLastCalledWith(expect.objectContaining({ distance }))
})
