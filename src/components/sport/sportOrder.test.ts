/*
 * Checks the order after each tap: 4 moves to third place, while 0 and 1 are fixed and change
 * nothing.
 */
import { expect, it } from 'vitest'
import { bringForward } from './sportOrder'

it('moves a chosen sport behind the two that stay', () => {
  const row = [0, 1, 2, 3, 4].map((id) => ({ id }))
  const orderAfter = (id: number) =>
    bringForward(row, id)
      .map((sport) => sport.id)
      .join('')
  expect([4, 3, 2, 1, 0].map(orderAfter)).toEqual(['01423', '01324', '01234', '01234', '01234'])
})
