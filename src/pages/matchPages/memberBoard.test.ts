/*
 * Checks that the rows and the marked column agree when the columns change between two loads.
 */
import { expect, test, vi } from 'vitest'
import { type StatisticsColumn, GMMatchStatisticsTab, GMMemberRank } from '@/api/match'
import { useMemberBoard } from './memberBoard'

vi.mock('@/api/match')

const steals: StatisticsColumn = { name: '抢断', filed: 'tackleScore' }
const custom: StatisticsColumn = { name: '篮板', filed: 'otherScore' }

// At first steals are column 2 and custom is 3. Without steals, custom moves to 2, while a chosen
// column that is gone falls back to 0.
test.each([
  ['the chosen column moves up', 3, [custom], 2],
  ['the chosen column goes', 2, [custom], 0],
  ['another one comes', 1, [steals, custom], 1],
])('when %s, the rows are in the order that the mark shows', async (_, chosen, after, expected) => {
  vi.mocked(GMMatchStatisticsTab).mockResolvedValueOnce([steals, custom]).mockResolvedValue(after)
  // Each row names the index it was asked with, so rows in an outdated order would show.
  vi.mocked(GMMemberRank).mockImplementation(async ({ sortIndex }) => ({
    records: [{ avatar: '', nickName: `by ${sortIndex}`, teamName: '' }],
    total: 1,
    current: 1,
    pages: 1,
  }))
  const { list, sortIndex, sortBy } = useMemberBoard(34, () => ({ targetId: '' }))
  await list.restart()
  await sortBy(chosen)
  expect(sortIndex.value).toBe(expected)
  expect(list.list.value).toMatchObject([{ nickName: `by ${expected}` }])
})
