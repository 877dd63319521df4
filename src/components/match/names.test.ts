/*
 * Checks how groups are named by place and how levels are averaged.
 */
import { expect, test } from 'vitest'
import { averageLevel, customName, defaultName, shownName } from './names'

test('a group keeps what somebody named it and takes the letter of its place otherwise', () => {
  const customs = ['B组', '飞鹰', 'C组'].map((name, index) => customName(name, index, '组'))
  // C组 at index 2 is just its default name, so it is stored as empty.
  expect(customs).toEqual(['B组', '飞鹰', ''])
  customs.splice(1, 1)
  // The unnamed group moves up to index 1 and becomes B组, even beside a group that was named so.
  expect(customs.map((custom, index) => shownName(custom, index, '组'))).toEqual(['B组', 'B组'])
  expect(shownName(' ', 1, '队')).toBe('B队')
  expect([25, 26, 27, 52].map((index) => defaultName(index, '队'))).toEqual(['Z队', 'AA队', 'AB队', 'BA队'])
})

test.each([
  [['3.5', 4, 4], 3.8],
  [[3.5, 4.5], 4],
  [[], 0],
])('the levels %j average %d', (levels, average) => {
  expect(averageLevel(levels.map((sportLevel) => ({ sportLevel })))).toBe(average)
})
