/*
 * Tests the bands at their edges, the total score, and the way from a stored check result to its
 * report. Many values lie on a bound or just beside it, because a bound belongs to the band below.
 */
import { describe, expect, it } from 'vitest'
import { computeAndBuildHealthModel, getTotalScore } from './healthBands'
import { heartReportOf } from './heartReport'

describe('a measure', () => {
  // Each row gives a measure, the value shown and its band. 40.004 is rounded to 40 and stays in
  // the lowest band, 40.005 becomes 40.01 and leaves it. For `pressure` the measure is an RMSSD:
  // 42 gives 100 - 70 = 30.
  it.each([
    ['hr', 40.004, 40, '较差'],
    ['hr', 40.005, 40.01, '一般'],
    ['hr', 50, 50, '一般'],
    ['hr', 60, 60, '良好'],
    ['hr', 100, 100, '优秀'],
    ['hr', 100.01, 100.01, '良好'],
    ['hr', 120, 120, '一般'],
    ['hr', 120.01, 120.01, '较差'],
    ['rmssd', 15, 15, '较差'],
    ['rmssd', 20, 20, '偏低'],
    ['sdnn', 30, 30, '一般'],
    ['sdnn', 50, 50, '良好'],
    ['sdnn', 50.01, 50.01, '优秀'],
    ['pressure', 75, 0, '理想状态'],
    ['pressure', 42, 30, '理想状态'],
    ['pressure', 41.99, 30.02, '中等'],
    ['pressure', 24, 60, '中等'],
    ['pressure', 0, 100, '需要关注'],
  ] as const)('%s %f shows %f: %s', (kind, measure, value, levelText) => {
    expect(computeAndBuildHealthModel(kind, measure)).toMatchObject({ value, levelText })
  })

  it('that is missing has no band', () => {
    expect(computeAndBuildHealthModel('hr', undefined)).toBeUndefined()
    expect(computeAndBuildHealthModel('pressure', NaN)).toBeUndefined()
  })
})

// 100, 100 and 60 make 40 + 35 + 15 = 90, just enough for the top band.
it.each([
  [100, 100, 100, 100, '优秀'],
  [100, 100, 60, 90, '优秀'],
  [80, 80, 80, 80, '良好'],
  [80, 60, 80, 73, '正常'],
  [60, 60, 60, 60, '一般'],
  [40, 20, 20, 40, '偏低'],
])('scores of %d, %d and %d make %d: %s', (hrScore, rmssdScore, sdnnScore, score, levelText) => {
  expect(getTotalScore({ hrScore, rmssdScore, sdnnScore })).toMatchObject({ score, levelText })
})

it('a check without measures has no report', () => {
  expect(['', 'null', '{}', '{"data":null}'].map((resultData) => heartReportOf({ resultData }))).toEqual(
    Array(4).fill(undefined),
  )
  // These measures score 80, 60 and 80, which makes 32 + 21 + 20 = 73.
  const resultData = JSON.stringify({ data: { hr: 55, rmssd: 25, sdnn: 35 } })
  expect(heartReportOf({ resultData })?.total.score).toBe(73)
})
