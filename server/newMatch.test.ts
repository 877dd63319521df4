// @vitest-environment node
import { expect, it, test } from 'vitest'
import { standingOf } from './data/newMatches'
import { pairUp, type Player } from './data/pairing'
import { createServer } from './index'

/**
 * Ids count from 0, even ones are men, and levels go round from 1 to 7: id 9 is a woman of level
 * 3.
 */
const people = (count: number) =>
  Array.from({ length: count }, (_, id): Player => ({ id, isMan: id % 2 === 0, level: 1 + (id % 7) }))

// Each game has four seats, so 5 players with 8 games each fill 40 seats, or 10 games. In the row
// of 12 players the ten games offer 40 seats where 60 are needed, so it passes only if
// gamesPerPerson outweighs totalGames. In the last row 95 games offer 380 seats where 160 are
// needed.
test.each([
  [4, 3, 3, 1],
  [5, 8, 10, 1],
  [6, 4, 6, 1],
  [7, 8, 14, 2],
  [8, 7, 14, 2],
  [12, 5, 10, 2],
  [20, 8, 95, 2],
])('%d players play %d games each', (count, gamesPerPerson, totalGames, courtCount) => {
  for (const pairingRule of ['SIGNUP_ORDER', 'RANDOM', 'BALANCED'] as const) {
    const settings = { gamesPerPerson, totalGames, courtCount, pairingRule, matchMode: 'STANDARD' } as const
    const rounds = pairUp(people(count), settings)
    // Rounds hold games, games hold teams and teams hold ids, so flattening by three leaves one id
    // for each seat taken.
    const played = people(count).map(({ id }) => rounds.flat(3).filter((other) => other === id).length)
    // A difference of one is allowed because the seats do not always divide evenly among the
    // players.
    expect(Math.max(...played) - Math.min(...played)).toBeLessThanOrEqual(1)
    expect(Math.min(...played)).toBeGreaterThanOrEqual(gamesPerPerson)
    // Nobody stands on two courts at once, or twice on one.
    expect(rounds.every((round) => new Set(round.flat(2)).size === 4 * round.length)).toBe(true)
  }
})

it('lets no two men meet two women where that is not wanted', () => {
  const settings = { gamesPerPerson: 7, totalGames: 14, courtCount: 1, pairingRule: 'RANDOM' } as const
  const rounds = pairUp(people(8), { ...settings, matchMode: 'NO_MIXED_GENDER' })
  // Writes each team as two digits, 0 for a man and 1 for a woman. A game of '00' against '11' is
  // the forbidden one, while '01' against '11' or '00' against '00' passes.
  const kinds = rounds.flat().map((game) => game.map((team) => team.map((id) => id % 2).join('')))
  expect(kinds.filter((game) => game.includes('00') && game.includes('11'))).toEqual([])
})

/**
 * All calls through one returned function reach the same server, so they build on each other. A
 * test that has to look into the world passes in its own server. User 7 asks unless another is
 * named.
 */
function connect(server = createServer()) {
  return async (path: string, body: object, userId = 7) => {
    const headers = { 'X-Access-Token': `user-${userId}` }
    const request = { headers, method: 'POST', body: JSON.stringify(body) }
    return (await server.request(`/match/api/match${path}`, request)).json()
  }
}

it('runs a match from the sign-up to the ranking', async () => {
  const ask = connect()
  const event = { matchEventId: 2 }
  const join = (userId: number, signupOrderNo: number) =>
    ask('/signups/create', { ...event, signupOrderNo, realName: '张三' }, userId)
  // Place 1 is already taken in the data the server starts with, while place 2 is free.
  expect(await join(7, 1)).toMatchObject({ success: false, message: '该号位已被选择，请重新选择' })
  expect(await join(7, 2)).toMatchObject({ success: true })
  const start = { ...event, usePreviewResult: true, courtCount: 1, gamesPerPerson: 3, totalGames: 3 }
  // User 3 may arrange this match and user 7 may not, as the refusal further down shows. The
  // preview comes first because the start asks to use its result.
  await ask('/schedules/preview', start, 3)
  // A player who looks at other settings changes nothing.
  await ask('/schedules/preview', { ...start, gamesPerPerson: 1, totalGames: 1 })
  expect(await ask('/schedules/generate', start)).toMatchObject({ message: '没有权限' })
  await ask('/schedules/generate', start, 3)
  const games = async (filter = {}) =>
    (await ask('/schedules/page', { ...event, ...filter })).result.records[0].rounds.flatMap(
      (round: { games: object[] }) => round.games,
    )
  const [first, ...others] = await games()
  // Three games in all, as user 3 previewed, and not the single one that user 7 looked at
  // afterwards.
  expect(others).toHaveLength(2)
  const game = { matchScheduleId: first.matchScheduleId }
  const result = { ...game, gameScores: [{ gameNo: 1, scoreA: 15, scoreB: 9 }] }
  // The same score is refused before the referee's seat is taken and accepted right after, so the
  // order of these requests is the point.
  expect(await ask('/schedules/recordScore', result)).toMatchObject({ message: '您不是这场比赛的裁判' })
  await ask('/referees/applyForSchedule', game)
  // One set of 15 to 9 is one win for A, and scoreA answers with 2 instead of the 15 from the set.
  expect(await ask('/schedules/recordScore', result)).toMatchObject({ result: { winsA: 1, scoreA: 2 } })
  expect(await games({ scheduleStatusCode: 'COMPLETED' })).toHaveLength(1)
  const { rankings } = (await ask('/results/ranking', event)).result
  const winners = first.teamA.members.map(({ frontUserId }: { frontUserId: number }) => frontUserId)
  // Both winners have the same result, so their order among the first two is left open and both
  // lists are sorted before comparing.
  expect(
    rankings
      .slice(0, 2)
      .map((row: { frontUserId: number }) => row.frontUserId)
      .toSorted(),
  ).toEqual(winners.toSorted())
  // The net score is 15 - 9 = 6.
  expect(rankings[0]).toMatchObject({ ranking: 1, netScore: 6 })
})

it('gives fewer points to who won a single set that went on to three', () => {
  const match = createServer().world.newMatches.find(({ id }) => id === 3)!
  const [one, other] = match.games[0]!.teams
  // Looks up the standing of a team's first player, which stands for both partners.
  const pointsOf = (team: number[]) =>
    standingOf(
      match,
      match.signups.find(({ id }) => id === team[0])!,
    ).points
  // Leaves the match with one game of one set, so that no other result adds points. At 21 to 3 the
  // winner gets 2 and the loser 0.
  match.games = [{ ...match.games[0]!, sets: [[21, 3]] }]
  expect([pointsOf(one), pointsOf(other)]).toEqual([2, 0])
  // Two lost sets turn the game to 1 to 2. The other team now wins, but with 1 point instead of 2.
  match.games[0]!.sets.push([3, 21], [3, 21])
  expect([pointsOf(one), pointsOf(other)]).toEqual([0, 1])
})

it('moves up who waits, and sends back those whose places go', async () => {
  const ask = connect()
  const event = { matchEventId: 5 }
  // Puts each sign-up into one text of user, state and number, so that a whole row can be compared
  // at once.
  const states = async () =>
    (await ask('/signups/page', { ...event, pageSize: 99 })).result.records.map(
      ({ signup }: { signup: { frontUserId: number; signupStatusCode: string; signupOrderNo: number } }) =>
        [signup.frontUserId, signup.signupStatusCode, signup.signupOrderNo].join(' '),
    )
  expect(await states()).toContain('7 WAITING 1')
  await ask('/signups/selfWithdraw', { ...event, withdrawReason: '有事' }, 4)
  // User 7 gets the number 2 that user 4 gave up, and 106 moves to the head of the queue. User 4
  // keeps his number as well, so a number is unique only together with its state.
  expect(await states()).toEqual(expect.arrayContaining(['7 CONFIRMED 2', '106 WAITING 1', '4 EXITED 2']))
})

it('lets who only waits leave at any time, and players until the set hours before the start', async () => {
  const server = createServer()
  const ask = connect(server)
  // A limit this long puts the start within the closed hours, so only the state of the sign-up
  // decides who may leave.
  server.world.newMatches.find(({ id }) => id === 5)!.form.withdrawLimitHours = 999
  const leave = (userId: number) => ask('/signups/selfWithdraw', { matchEventId: 5, withdrawReason: '有事' }, userId)
  expect(await leave(4)).toMatchObject({ message: '开赛前999小时内不可退赛，请联系组织者' })
  expect(await leave(7)).toMatchObject({ success: true })
})

it('has a game scored by its players when who took its seat has gone, and lets the organiser clear every seat', async () => {
  const server = createServer()
  const ask = connect(server)
  const match = server.world.newMatches.find(({ id }) => id === 4)!
  const game = match.games.find(({ state }) => state === 'PENDING')!
  // Takes the user ids of the first two players of the game, who belong to the same team.
  const [partner, other] = game.teams.flat().map((id) => match.signups.find((one) => one.id === id)!.userId)
  const claim = (userId: number) => ask('/referees/applyForSchedule', { matchScheduleId: game.id }, userId)
  await claim(3)
  // User 3 holds the seat by now, so 12 is turned away. The two players who ask next are let
  // through, and the second is not stopped by the first.
  expect(await claim(12)).toMatchObject({ message: '这场比赛已有裁判' })
  expect(await claim(partner!)).toMatchObject({ success: true })
  expect(await claim(other!)).toMatchObject({ success: true })
  await ask('/referees/assign', { matchEventId: 4, assignStrategy: 'REMOVE_PENDING_REFEREES' }, 6)
  // The game is the server's own object, so the cleared seat shows here without another request.
  expect(game).toMatchObject({ state: 'PENDING', seat: undefined })
})

it('gives the seats of a round to people who are free in it, and says so when nobody is', async () => {
  const server = createServer()
  const ask = connect(server)
  const match = server.world.newMatches.find(({ id }) => id === 4)!
  const assign = (assignStrategy: string) => ask('/referees/assign', { matchEventId: 4, assignStrategy }, 6)
  // All eight play in each round.
  expect(await assign('AVERAGE_IDLE_PLAYERS')).toMatchObject({ message: '暂无空闲选手' })
  match.referees.push({ id: 1, userId: 7, state: 'APPROVED', applied: 0 })
  expect(await assign('SEQUENCE_EXISTING_REFEREES')).toMatchObject({ success: true })
  const given = match.games.filter(({ seat }) => seat?.isGiven)
  // Every seat given goes to user 3, and user 7 gets none although he was just approved. The
  // comparison also fails if no seat was given at all.
  expect(new Set(given.map(({ seat }) => seat!.userId))).toEqual(new Set([3]))
  // As many different rounds as seats given means that nobody referees two games of the same
  // round.
  expect(new Set(given.map(({ round }) => round)).size).toBe(given.length)
})
