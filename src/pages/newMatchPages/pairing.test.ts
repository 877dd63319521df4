/*
 * Checks the draw by rules that hold whatever chance decides, since nothing here fixes the random
 * numbers: sizes of rounds, fair shares, and who may meet whom. `draw` reduces the rounds to pairs
 * of member lists, which the tests then flatten as far as they need.
 */
import { expect, test } from 'vitest'
import { type DrawSettings, drawRounds, playersIn } from './pairing'
import type { GamePlayer } from './service'

/**
 * Ids and levels both run from 1, and odd ids are men. The mixed spelling of the genders makes the
 * draw compare them without regard to case.
 */
const players = (count: number) =>
  Array.from({ length: count }, (_, place): GamePlayer => ({
    frontUserId: place + 1,
    gender: place % 2 ? 'Female' : 'MALE',
    sportLevel: place + 1,
  }))

const SETTINGS: DrawSettings = {
  totalGames: 14,
  gamesPerPerson: 7,
  courtCount: 1,
  pairingRule: 'RANDOM',
  matchMode: 'STANDARD',
}

const draw = (count: number, changes: Partial<DrawSettings> = {}) =>
  drawRounds(players(count), { ...SETTINGS, ...changes }).map(({ games = [] }) =>
    games.map(({ teamA, teamB }) => [teamA!.members!, teamB!.members!]),
  )

// The last number is the count of rounds: 5 games on 2 courts take 3, while 7 players fill only
// one court and need 14.
test.each([
  [8, { courtCount: 2 }, 7],
  [8, { totalGames: 5, courtCount: 2 }, 3],
  [7, { courtCount: 2 }, 14],
  [5, { totalGames: 5, gamesPerPerson: 4 }, 5],
  [3, {}, 0],
])('%d players are drawn into all games, nobody twice in one round: %j', (count, changes, length) => {
  const rounds = draw(count, changes)
  expect(rounds).toHaveLength(length)
  expect(rounds.flat()).toHaveLength(length && { ...SETTINGS, ...changes }.totalGames)
  for (const round of rounds) expect(new Set(round.flat(2)).size).toBe(4 * round.length)
})

test('nobody plays much more than the others', () => {
  for (const [count, changes] of [
    [8, {}],
    [8, { courtCount: 2 }],
    [5, { pairingRule: 'BALANCED', totalGames: 5, gamesPerPerson: 4 }],
  ] as const) {
    const played = draw(count, changes).flat(3)
    const counts = players(count).map(
      ({ frontUserId }) => played.filter((one) => one.frontUserId === frontUserId).length,
    )
    // Eight players share 14 × 4 = 56 places, 7 each.
    expect(Math.max(...counts) - Math.min(...counts)).toBeLessThan(2)
  }
})

test('two men never meet two women where that is not wanted', () => {
  for (const [one, other] of draw(8, { matchMode: 'NO_MIXED_GENDER' }).flat()) {
    const [men = 0, others = 0] = [one!, other!].map((team) => team.filter(({ gender }) => gender === 'MALE').length)
    expect(Math.abs(men - others)).toBeLessThan(2)
  }
})

test('a balanced game puts the strongest and the weakest together', () => {
  const levels = draw(4, { pairingRule: 'BALANCED', totalGames: 1 })[0]![0]!.map((team) =>
    team.map(({ sportLevel }) => sportLevel),
  )
  expect(levels).toEqual([
    [4, 1],
    [3, 2],
  ])
})

test('everybody in the games is found once', () => {
  const [one, two, three, four, five] = players(5)
  const game = { teamA: { members: [one!, two!] }, teamB: { members: [three!, four!] } }
  // The copy of `one` is another object with the same id, so it must not be counted again.
  expect(playersIn([game, { ...game, teamB: { members: [{ ...one }, five!] } }])).toEqual([one, two, three, four, five])
})
