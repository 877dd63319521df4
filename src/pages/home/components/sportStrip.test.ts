/*
 * Runs the sport strip against mocked sport APIs while storage is not mocked, so that a choice can
 * be followed from one strip to the next. The activities strip reads and writes the shared sport;
 * the booking strip does neither. Loads are awaited before an order is checked, because the strip
 * fills its list in a watcher.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { getCustomization } from '@/api/common'
import { getVenueSports } from '@/api/venue'
import { getStorage, setStorage } from '@/platform/storage'
import type { ListName } from './listSettings'
import { useSportStrip } from './sportStrip'

vi.mock('@/api/common')
vi.mock('@/api/venue')

beforeEach(() => {
  // A sport chosen in one test would otherwise be the starting choice of the next.
  localStorage.clear()
  const sports = [1, 2, 3].map((id) => ({ id, sportName: `运动${id}`, emojiPic: '' }))
  vi.mocked(getCustomization).mockResolvedValue({ openingList: sports, unOpenList: [] })
  // The venues' sports have codes of their own, as texts.
  vi.mocked(getVenueSports).mockResolvedValue(
    sports.map(({ id, sportName }) => ({ code: `s${id}`, name: sportName, emojiPic: '' })),
  )
})

const idsOf = ({ openingList }: ReturnType<typeof useSportStrip>) => openingList.value.map(({ id }) => id)

it('shows the chosen sport behind "推荐" and "关注", also at the next start', async () => {
  const strip = useSportStrip(ref('activities'))
  await strip.getCustomization()
  strip.setSport(3)
  // Sport 3 moves to index 2, right after the two fixed entries; 1 and 2 keep their order.
  expect(idsOf(strip)).toEqual([0, -1, 3, 1, 2])

  const next = useSportStrip(ref('activities'))
  await next.getCustomization()
  expect([next.currentSportId.value, ...idsOf(next)]).toEqual([3, 0, -1, 3, 1, 2])
})

it.each([
  [-1, ''],
  [0, 0],
])('keeps no sport for other pages when %i is chosen', (id, stored) => {
  useSportStrip(ref('activities')).setSport(id)
  expect(getStorage('sportId')).toBe(stored)
})

it('takes the sports of venues by their code, and leaves the stored sport alone', async () => {
  setStorage('sportId', 2)
  const strip = useSportStrip(ref<ListName>('booking'))
  await strip.getVenueSports()
  expect(strip.currentSportId.value).toBe(0)
  strip.setSport('s2')
  // Booking has no -1 entry, so the chosen sport goes to index 1.
  expect(idsOf(strip)).toEqual([0, 's2', 's1', 's3'])
  expect(getStorage('sportId')).toBe(2)
})
