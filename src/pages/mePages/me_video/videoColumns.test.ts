/*
 * Covers how many rows the shorter column gets ahead, and that rows once dealt stay put. Each
 * letter of an expected string is one row: "RRRRLR" gives the right column four before the turns
 * begin.
 */
import { expect, it } from 'vitest'
import { dealVideos } from './videoColumns'

it.each([
  [600, 'RRRRLR'],
  [599, 'RRRLRL'],
  [350, 'RRRLRL'],
  [349, 'RLRLRL'],
  [0, 'LRLRLR'],
  [-349, 'LRLRLR'],
  [-350, 'LLRLRL'],
  [-600, 'LLLLRL'],
])('fills the shorter column first at a difference of %i', (difference, sides) => {
  const [left] = dealVideos([0, 1, 2, 3, 4, 5], [[], []], [difference, 0])
  expect([0, 1, 2, 3, 4, 5].map((row) => (left!.includes(row) ? 'L' : 'R')).join('')).toBe(sides)
})

it('leaves videos where they stand, unless others come', () => {
  const first = dealVideos(['a', 'b', 'c'], [[], []], [0, 0])
  expect(first).toEqual([['a', 'c'], ['b']])
  // Only d and e are new: right is shorter by 200 and takes d, then left takes e.
  expect(dealVideos(['a', 'b', 'c', 'd', 'e'], first, [400, 200])).toEqual([
    ['a', 'c', 'e'],
    ['b', 'd'],
  ])
  expect(dealVideos(['x', 'y'], first, [400, 200])).toEqual([['y'], ['x']])
})
