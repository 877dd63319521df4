/*
 * Checks the ranking rows against one game of a single set and then against two games of several
 * sets.
 */
import { expect, it } from 'vitest'
import type { ScheduledGame } from '../service'
import { rankingRows } from './ranking'

/**
 * Ids come as numbers, as strings and under userId, so the lookup of players must cope with all
 * three.
 */
const game = (...scores: [number, number][]): ScheduledGame => ({
  teamA: { members: [{ frontUserId: 1 }, { frontUserId: '2' }] },
  teamB: { members: [{ frontUserId: 3 }, { userId: 4 }] },
  gameScores: scores.map(([scoreA, scoreB]) => ({ scoreA, scoreB })),
})

const figuresOf = (games: ScheduledGame[], isSingleSet: boolean) =>
  rankingRows(
    [{ frontUserId: 2, ranking: 3 }, { frontUserId: 4 }, { frontUserId: 5, netScore: -4 }],
    games,
    isSingleSet,
  ).map(({ rank, total, diff, record }) => [rank, total, diff, record])

it('reckons points, net scores, wins and losses from the games', () => {
  expect(figuresOf([game([21, 15])], true)).toEqual([
    [3, 2, 6, '1-0'],
    [2, 0, -6, '0-1'],
    [3, 0, -4, '0-0'],
  ])
  // The first game goes 2-1 in sets and 57-49 in points, hence 1 point and a difference of 8. The
  // second is level and adds no win, loss or difference.
  expect(figuresOf([game([21, 18], [15, 21], [21, 10]), game([21, 20], [20, 21])], false)).toEqual([
    [3, 1, 8, '1-0'],
    [2, 0, -8, '0-1'],
    [3, 0, -4, '0-0'],
  ])
})
