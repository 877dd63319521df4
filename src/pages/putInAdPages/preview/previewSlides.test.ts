/*
 * Checks the labels over preview slides and the order of sports.
 */
import { expect, it } from 'vitest'
import { PROMOTION } from '@/common/enums'
import { labelOf, ownSportFirst } from './previewSlides'

const SPORTS = [
  { id: 1, sportName: '羽毛球' },
  { id: 13, sportName: '足球' },
]

// Sport 99 is not in the list, so its label is empty rather than half a name; -3 is a coach's
// place, not a sport.
it.each([
  [PROMOTION.activity, { position: 1, sportId: 0 }, '首页推荐置顶'],
  [PROMOTION.venue, { position: 3, sportId: 13 }, '足球活动页置顶'],
  [PROMOTION.activity, { position: 5, sportId: 99 }, ''],
  [PROMOTION.coach, { sportId: -3 }, '找教练顶部广告预览'],
  [PROMOTION.coach, { sportId: 1 }, '羽毛球活动页预览'],
])('%i %j', (type, slide, label) => {
  expect(labelOf(slide, type, SPORTS)).toBe(label)
})

// The id matches as text too, and 0 matches no sport, which leaves the order unchanged.
it('the sport of the order stands first', () => {
  expect(ownSportFirst(SPORTS, '13').map(({ id }) => id)).toEqual([13, 1])
  expect(ownSportFirst(SPORTS, 0).map(({ id }) => id)).toEqual([1, 13])
})
