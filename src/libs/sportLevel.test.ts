/*
 * Checks how levels are written, found in pickers and compared with bounds, on both scales: here
 * sports 1, 3 and 9 have numeric levels and sport 2 named ones. The last test stores a current
 * sport, which is removed after each test.
 */
import { afterEach, expect, it } from 'vitest'
import { ref } from 'vue'
import { removeStorage, setStorage } from '@/platform/storage'
import { beLeaverDefault, fairlyLevel, leaverToText, leaver_default, onceDefault, useLevelRules } from './sportLevel'

afterEach(() => removeStorage('sportId'))

it('writes levels by the scale of the sport', () => {
  // No named level has the value 7, so the text falls back to the highest name.
  expect([leaverToText(3.5, 3), leaverToText(3.5, '3'), leaverToText(3, 2), leaverToText(7, 2)]).toEqual([
    'L3.5',
    'L3.5',
    '进阶',
    '专业',
  ])
  expect([leaverToText(0, 3), leaverToText('', 2), leaverToText(null, 2)]).toEqual(['', '', ''])
})

it('finds the positions of levels in the pickers', () => {
  expect(beLeaverDefault([1.5, 4], 1)).toEqual([2, 7])
  expect(beLeaverDefault([2, 4], 2)).toEqual([1, 3])
  // An empty bound becomes 0, which no named level has; one miss replaces both positions with [1,
  // 4].
  expect(beLeaverDefault(['', 4], 2)).toEqual([1, 4])
  const group = { maleLevelLower: 0.5, maleLevelUpper: 9, femaleLevelLower: 1, femaleLevelUpper: 2 }
  expect(leaver_default('man', group, 9)).toEqual([0, 17])
  // Any sex but "man" reads the female bounds, even 1: levels 1 and 2 stand at 0 and 1.
  expect(leaver_default(1, group, 2)).toEqual([0, 1])
  expect([leaver_default(1, null, 2), leaver_default(1, null, 9)]).toEqual([
    [1, 4],
    [1, 8],
  ])
  expect([onceDefault(), onceDefault(4), onceDefault(2.5)]).toEqual([0, 3, 0])
})

it('compares a level with the bounds for the own sex; a missing bound keeps nobody out', () => {
  const group = { maleLevelLower: 2, maleLevelUpper: 4, femaleLevelLower: null, femaleLevelUpper: null }
  expect([1.5, 4, 4.5].map((level) => fairlyLevel(group, level, 1))).toEqual([1, 2, 3])
  // A missing bound becomes NaN, and every comparison with NaN is false, which leaves "within".
  expect(fairlyLevel(group, 4.5, 0)).toBe(2)
})

it('takes the current sport for the scale, but names the levels of a component without a sport', () => {
  setStorage('sportId', 3)
  const rules = useLevelRules(ref(undefined))
  expect([rules.isChineseLevel.value, rules.leaverToText(3)]).toEqual([false, '进阶'])
})
