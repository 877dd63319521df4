/*
 * Tests which message an evaluation gets for its scores, its text and its pictures, each row
 * changing `SCORED`, which passes with one picture.
 */
import { expect, it } from 'vitest'
import type { EvaluateForm } from '@/api/evaluate'
import { findFault } from './evaluateChecks'

/**
 * Exactly as long as needed. The row with 29 characters adds three of white space, which must not
 * count.
 */
const LONG = '打'.repeat(30)
const SCORED = { mainScore: 4, serviceScore: 5, environmentScore: 5, experienceScore: 5, content: LONG }

it.each([
  [{ mainScore: 0 }, 1, '你还未对俱乐部评分'],
  [{ serviceScore: 0 }, 1, '你还未对服务评分'],
  [{ content: '打'.repeat(29) + ' \u3000\n' }, 1, '请用30字以上描述推荐原因'],
  [{}, 0, '请上传精彩时刻'],
  [{}, 1, undefined],
  [{ mainScore: 3, content: '' }, 0, undefined],
  [{ mainScore: 2, content: '打' }, 0, '请用30字以上描述不满原因'],
])('an evaluation with %o and %i pictures: %s', (fields, pictures, fault) => {
  expect(findFault({ ...SCORED, ...fields } as EvaluateForm, pictures)).toBe(fault)
})
