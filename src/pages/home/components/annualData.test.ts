/*
 * Checks the poster's texts by their wording and left offset, without drawing anything.
 */
import { expect, it } from 'vitest'
import type { PosterView } from '@/libs/poster'
import { annualData } from './annualData'

const YEAR = { static_url: '/', activityCount: 12, placeCount: 3, totalPayAmount: 60 }

const textsOf = (year: Partial<Parameters<typeof annualData>[0]> = {}) =>
  new Map(
    annualData({ ...YEAR, ...year })
      .views.filter((view) => view.type === 'text')
      .map(({ text, css }: Extract<PosterView, { type: 'text' }>) => [text, css.left]),
  )

// Two digits of 12 give 273 + 2 × 30 + 11 = 344, the one digit of 3 gives 159 + 30 + 4 = 193.
it('moves the words behind a figure by its digits', () => {
  const texts = textsOf()
  expect([texts.get('场体育活动，'), texts.get('个运动场地')]).toEqual(['344rpx', '193rpx'])
})

// The limits differ: nine characters exceed the earliest title's eight, while thirteen just fit
// the latest one's.
it('cuts long titles, and encourages who has none', () => {
  const texts = textsOf({
    earliestTimeActTitle: '一二三四五六七八九',
    latestTimeActTitle: '一二三四五六七八九十甲乙丙',
  })
  expect([...texts.keys()]).toEqual(expect.arrayContaining(['一二三四五六七八...', '一二三四五六七八九十甲乙丙']))
  expect([...textsOf().keys()]).toEqual(expect.arrayContaining(['的身影；', '人生如赛场，即使不被看']))
})
