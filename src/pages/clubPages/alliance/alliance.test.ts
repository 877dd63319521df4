/*
 * Checks the figures of the level bar, the totals and marks of the value boards, and the names of
 * the score types.
 */
import { expect, test } from 'vitest'
import { nextLevelInfo } from './levelProgress'
import { BOARDS, boardTotal, isMet, scoreTypeText } from './valueItems'

// 150 of 2000 is 7.5 percent, lifted to the shortest bar of 8; nothing caps the upper end.
test.each([
  [150, 2000, 8, 1850],
  [11_500, 12_500, 92, 1000],
  [13_000, 12_500, 104, -500],
  [500, 0, 100, 0],
])('with %i of %i points the bar is %i percent long', (currVortiValue, currLevelTotalScore, progress, nextLevel) => {
  expect(nextLevelInfo({ currVortiValue, currLevelTotalScore })).toEqual({ progress, nextLevel })
})

test('a missing score counts as nothing, and the others still count', () => {
  const [revenue] = BOARDS
  expect(boardTotal(revenue!, { actIncomeScore: 999, promotionScore: 100 })).toBe(1099)
  // The marks are 1000, none, 100, none; without one, 0.5 is enough.
  const met = (scores: number[]) => revenue!.items.map((item, index) => isMet(item, scores[index]))
  expect(met([999, 0, 99, 0.5])).toEqual([false, false, false, true])
  expect(met([1000, 0.5, 100])).toEqual([true, true, true, false])
})

test('every kind of points has its name', () => {
  // Type 12 has no name, hence the comma at the end.
  const names = Array.from({ length: 12 }, (_, index) => scoreTypeText(index + 1))
  expect(names.join()).toBe('活动收入,免费玩,保险,推广,活动数,报名人次,成员数增长,好评增长,累计成员数,累计好评,其他,')
})
