/*
 * Checks the share of taps: 7 of 200 gives 3.50%, a zero or absent count "".
 */
import { expect, it } from 'vitest'
import { clickOdds } from './promotions'

it('tells how many tapped a promotion, where that is known', () => {
  expect(clickOdds({ viewCount: 200, clickCount: 7 })).toBe('3.50%')
  expect([clickOdds({ viewCount: 0, clickCount: 3 }), clickOdds({ viewCount: 9 })]).toEqual(['', ''])
})
