/*
 * Checks the winner of an against and the choice of two.
 */
import { expect, test } from 'vitest'
import { chooseTwo, resultOf } from './against'

// As text '9' would be greater than '21', so the first row fails unless scores are compared as
// numbers.
test.each([
  [1, '9', '21', 2],
  [1, 21, 9, 1],
  [1, 0, 0, 3],
  [0, 21, 9, 0],
])('with status %j and the scores %j : %j the result is %d', (status, left, right, result) => {
  expect(resultOf(status, left, right)).toBe(result)
})

test('a third choice replaces the second, and a repeated one is taken back', () => {
  const [a, b, c] = [{ id: 1 }, { id: 2 }, { id: 3 }]
  expect([b, c].reduce(chooseTwo, [a])).toEqual([a, c])
  expect(chooseTwo([a, c], a)).toEqual([c])
})
