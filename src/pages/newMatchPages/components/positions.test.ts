/*
 * Follows one list of rows through filling up, moving and catching up with a changed signup,
 * comparing numbers and names as one string.
 */
import { expect, it } from 'vitest'
import { playersOf } from '../service/views'
import { followed, moved, withFreePositions } from './positions'

it('moves players over free positions, which get numbers like the others', () => {
  const players = playersOf([
    { signup: { matchSignupId: 1, signupOrderNo: 1, realName: 'A' } },
    { signup: { matchSignupId: 2, signupOrderNo: 3, realName: 'B' } },
    { signup: { matchSignupId: 3, signupOrderNo: 9, realName: 'C' } },
  ])
  // Four rows come out, so C with number 9 has no place among them.
  const rows = withFreePositions(players, 4)
  const names = (list: typeof rows) => list.map(({ positionNo, name }) => `${positionNo}${name}`).join(' ')
  expect(names(rows)).toBe('1A 2 3B 4')
  expect(names(moved(rows, 2, -1))).toBe('1A 2B 3 4')
  expect(names(moved(rows, 0, 1))).toBe('1 2A 3B 4')
  expect(names(withFreePositions(players))).toBe('1A 3B 9C')

  // Meanwhile A has left, and D has come.
  const now = playersOf([
    { signup: { matchSignupId: 2, signupOrderNo: 3, realName: 'B' } },
    { signup: { matchSignupId: 4, signupOrderNo: 4, realName: 'D' } },
  ])
  // A's row becomes free, B keeps the second place, and D takes the first free row although he
  // signed up with number 4.
  expect(names(followed(moved(rows, 2, -1), withFreePositions(now, 4)))).toBe('1D 2B 3 4')
})
