/*
 * Carries a sort index over to changed columns. Extras start at 2 behind the two fixed ones:
 * `custom` moves from 3 to 2, and a removed `steals` falls back to 0.
 */
import { expect, test } from 'vitest'
import type { StatisticsColumn } from '@/api/match'
import { sameColumn } from './statistics'

const steals: StatisticsColumn = { name: '抢断', filed: 'tackleScore' }
const custom: StatisticsColumn = { name: '篮板', filed: 'otherScore' }

test.each([
  [3, [steals, custom], [custom], 2],
  [2, [steals, custom], [custom], 0],
  [1, [], [steals], 1],
])('a board sorted by column %d stays with it when the columns change', (sortIndex, before, after, expected) => {
  expect(sameColumn(sortIndex, before, after)).toBe(expected)
})
