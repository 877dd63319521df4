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
  expect(
    dealVideos(6, difference)
      .map((side) => 'LR'[side])
      .join(''),
  ).toBe(sides)
})
