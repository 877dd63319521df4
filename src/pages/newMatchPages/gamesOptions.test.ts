/*
 * Checks which games a number of players may choose, and how the choice of games and of mode
 * adapts when players or rule change.
 */
import { expect, test } from 'vitest'
import { gameOptions, modeAfter, validGames } from './gamesOptions'

/**
 * Writes options as games per player and games in all: 6 each for 6 players is 6 * 6 / 4, so 6/9.
 */
const texts = (participants: number) =>
  gameOptions(participants).map(({ gamesPerPerson, totalGames }) => `${gamesPerPerson}/${totalGames}`)

test.each([
  [4, '3/3 6/6 9/9'],
  [5, '4/5 8/10 12/15'],
  [6, '4/6 6/9 8/12 10/15'],
  [7, '4/7 8/14 12/21'],
  [8, '2/4 3/6 4/8 5/10 6/12 7/14 8/16 9/18 10/20 11/22 12/24'],
])('%d players choose from %s', (participants, options) => {
  expect(texts(participants).join(' ')).toBe(options)
})

test('other numbers of players choose as eight do, and what they cannot have gives way to the first option', () => {
  expect(texts(20)).toEqual(texts(8))
  const games = { gamesPerPerson: 7, totalGames: 14 }
  // Neither 0 nor 20 has a list of its own, so 7/14 from the list for eight stays valid.
  expect([0, 20].map((count) => validGames(count, games))).toEqual([games, games])
  expect(validGames(6, games)).toEqual({ gamesPerPerson: 4, totalGames: 6 })
})

test.each([
  ['BALANCED', 'NO_MIXED_GENDER', 'LEVEL_BEST'],
  ['SIGNUP_ORDER', 'LEVEL_BEST', 'NO_MIXED_GENDER'],
  ['RANDOM', 'NO_MIXED_GENDER', 'STANDARD'],
  ['BALANCED', 'STANDARD', 'STANDARD'],
] as const)('after a change to %s the mode %s becomes %s', (rule, mode, next) => {
  expect(modeAfter(rule, mode)).toBe(next)
})
