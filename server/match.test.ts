// @vitest-environment node
import { describe, expect, it, test } from 'vitest'
import { gamesFor } from './data/rotation'
import { createServer } from './index'

// A row holds the players, the games, and how often two of them may meet as opponents. Each game
// uses up two pairs of partners: eight players form 28 pairs and need 14 games. Six form 15, an
// odd number, so 8 games repeat one pair. Their 8 × 4 = 32 meetings do not divide evenly among 15
// pairs either, hence the uneven counts.
test.each([
  [4, 3, [2]],
  [5, 5, [2]],
  // No rotation of six or seven is more even.
  [6, 8, [1, 2, 3]],
  [7, 11, [1, 2, 3]],
  [8, 14, [2]],
])('%d players partner each other once in %d games, and meet as evenly as they can', (count, games, meetings) => {
  const schedule = gamesFor(count)
  expect(schedule).toHaveLength(games)
  // Nobody may stand twice in the same game.
  expect(schedule.every((game) => new Set(game.flat()).size === 4)).toBe(true)
  // Sorted first, so that 1 with 2 and 2 with 1 count as the same pair.
  const pairs = schedule.flat().map((pair) => pair.toSorted().join())
  expect(new Set(pairs).size).toBe((count * (count - 1)) / 2)
  // Each game brings 2 × 2 = 4 meetings of opponents.
  const opponents = schedule.flatMap(([left, right]) =>
    left.flatMap((one) => right.map((other) => [one, other].toSorted().join())),
  )
  const met = [...new Set(opponents)].map((pair) => opponents.filter((other) => other === pair).length)
  // Only pairs that have met are in the list, so its full length proves that everybody has met
  // everybody.
  expect(met).toHaveLength((count * (count - 1)) / 2)
  expect([...new Set(met)].toSorted()).toEqual(meetings)
})

/**
 * Without an argument the requests go to a fresh server. A test that also changes or reads the
 * world passes its own.
 */
function connect(server = createServer()) {
  return async (path: string, { token = 'user-7', body }: { token?: string; body?: object } = {}) => {
    const response = await server.request(`/vorti${path}`, {
      headers: { 'X-Access-Token': token },
      ...(body && { method: 'POST', body: JSON.stringify(body) }),
    })
    return response.json()
  }
}

describe('a match', () => {
  it('is watched by everybody, scored by its judges and run by its managers', async () => {
    const ask = connect()
    const { result } = await ask('/matchGroup/viewGroup?matchId=30', { token: '' })
    const [group] = result.groupInfos
    const list = () => ask(`/matchAgainst/againstList?matchGroupId=${group.matchGroupId}`, { token: '' })
    const before = (await list()).result
    // One score is a number and the other a text, and the server has to take both.
    const body = { againstId: before.matchAgainstLiving[0].againstId, leftTeamScore: 9, rightTeamScore: '21' }
    expect(await ask('/matchAgainst/updateScore', { token: 'user-101', body })).toMatchObject({ message: '没有权限' })
    expect(await ask('/matchAgainst/updateScore', { token: 'user-9', body })).toMatchObject({ code: 200 })
    expect((await list()).result.unCommitCount).toBe(before.unCommitCount - 1)
    // User 9 may enter scores in this match, yet he is refused when he tries to finish it.
    expect(await ask('/match/finishMatch', { token: 'user-9', body: { matchId: 30 } })).toMatchObject({ code: 500 })
  })

  it('loses whoever cancels until it runs, and counts who signs up later as waiting', async () => {
    const server = createServer()
    const ask = connect(server)
    const proposal = (await ask('/matchGroup/generateGroup?matchId=7&generateRule=0', { token: 'user-3' })).result
    // So far this is only a proposal for 15 players; the groups count once they have been
    // submitted.
    expect(proposal.groupInfos.map((group: { matchMemberInfoList: [] }) => group.matchMemberInfoList.length)).toEqual([
      8, 7,
    ])
    const { groupInfos } = proposal
    await ask('/matchGroup/submitGroup', { token: 'user-3', body: { matchId: 7, groupInfos } })
    const { targetId } = groupInfos[1].matchMemberInfoList[0]
    await ask('/matchMember/pickOutMember', { token: 'user-3', body: { matchId: 7, targetId, memberType: 1 } })
    const view = (await ask('/matchGroup/viewGroup?matchId=7')).result
    // The second group had 7 players and loses the one picked out, who must not turn up among
    // those waiting either.
    expect(view.groupInfos[1].matchMemberInfoList).toHaveLength(6)
    expect(view.waitGroupMemberList).toHaveLength(0)

    // Now so few are left that they play without groups: the old ones no longer count.
    server.world.activities.find(({ activityId }) => activityId === 7)!.entries.splice(7)
    await ask('/match/startMatch', { token: 'user-3', body: { matchId: 7, generateRule: 0 } })
    // The seven who are left form a single group, and nothing remains of the two submitted before.
    const [group, ...others] = (await ask('/matchGroup/viewGroup?matchId=7')).result.groupInfos
    expect([group.matchMemberInfoList.length, others]).toEqual([7, []])
  })

  it('has no room for a second captain where one team is left', async () => {
    const server = createServer()
    const { match, groups, entries } = server.world.activities.find(({ activityId }) => activityId === 35)!
    // Leaves room for exactly one more team, so the first captain gets in and the second does not.
    match!.maxTeamCount = match!.teams.length + 1
    // Without a fee, the `payAmount` of 0 in the requests is the right sum.
    groups[0]!.applyAmount = 0
    const captains = server.world.users.filter(({ userId }) => !entries.some((entry) => entry.userId === userId))
    const found = ({ userId }: { userId: number }) =>
      connect(server)('/activity/applyActivity', {
        token: `user-${userId}`,
        body: { activityId: 35, groupId: groups[0]!.groupId, payAmount: 0, teamName: `${userId}队` },
      })
    expect(await found(captains[0]!)).toMatchObject({ code: 200 })
    expect(await found(captains[1]!)).toMatchObject({ message: '当前队伍数已满，无法创建队伍' })
  })

  it('keeps its scores and rounds once it is over', async () => {
    const server = createServer()
    const { match } = server.world.activities.find(({ activityId }) => activityId === 37)!
    const [round] = match!.rounds
    // One body carries the ids and scores for all the operations below.
    const body = {
      matchId: match!.id,
      roundId: round!.id,
      againstId: round!.againsts[0]!.id,
      leftTeamScore: 1,
      rightTeamScore: 2,
    }
    const before = JSON.stringify(match)
    for (const path of [
      'knockout/delRound',
      'against/delAgainst',
      'against/updateScore',
      'against/updateMemberScore',
      'resetMatch',
    ]) {
      expect(await connect(server)(`/tMatch/${path}`, { body })).toMatchObject({ message: '比赛已结束' })
    }
    // The refusals alone would not show a change made before them, so the whole match is compared
    // as text.
    expect(JSON.stringify(match)).toBe(before)
  })

  /** A step: a typed score, or the points of a player of the left (0, 1) or of the right team (2, 3). */
  type Step = { type: [number, number]; side?: 'left' | 'right' } | { player: number; points: number }
  const type = (left: number, right: number, side?: 'left' | 'right'): Step => ({ type: [left, right], side })
  const score = (player: number, points: number): Step => ({ player, points })

  // Points below a typed score only fill it up: after a typed 8, points of 5 and 3 leave it at 8,
  // and one more makes 9. A typed score below the points is a correction that keeps its distance:
  // with 48 points and 46 typed, 49 points count as 47, and back at 48 the score is 46 again.
  it.each<[string, Step[], [number, number]]>([
    ['the points of all players', [score(0, 20), score(1, 20), score(0, 19)], [39, 0]],
    ['a typed score over points that are still on their way', [score(0, 9), type(88, 80), score(0, 10)], [88, 80]],
    ['a typed score whose points are entered later', [type(8, 0), score(0, 5), score(1, 3)], [8, 0]],
    ['and the next point', [type(8, 0), score(0, 5), score(1, 3), score(1, 4)], [9, 0]],
    ['a correction, and a point taken back', [score(0, 48), type(46, 0), score(0, 49), score(0, 48)], [46, 0]],
    ['a correction, and one more point', [score(0, 48), type(46, 0), score(0, 49)], [47, 0]],
    ['a correction, put right with the players, too', [score(0, 48), type(46, 0), score(0, 46), score(0, 47)], [47, 0]],
    ['a result, and a slip put right', [type(88, 0), score(0, 20), score(1, 300), score(1, 30)], [88, 0]],
    ['one typed side, while the other is counted', [score(2, 3), type(5, 3, 'left'), score(2, 4)], [5, 4]],
    ['the same in the other order', [score(2, 3), score(2, 4), type(5, 3, 'left')], [5, 4]],
    ['what is typed as the players scored', [score(0, 8), type(8, 0), score(0, 7)], [7, 0]],
  ])('counts for a team %s', async (_, steps, expected) => {
    const server = createServer()
    const match = server.world.activities.find(({ activityId }) => activityId === 34)!.match!
    const against = match.groups[0]!.againsts[0]!
    // Each row starts from a game without points or score, whatever the sample data held.
    against.figures.clear()
    delete against.scores
    const teams = against.sides.map(([id]) => match.teams.find((team) => team.id === id)!)
    const send = (operation: string, values: object) =>
      connect(server)(`/tMatch/against/${operation}`, { body: { againstId: against.id, ...values } })
    // The steps are sent one at a time, since the rows are about their order.
    for (const step of steps) {
      if ('type' in step) {
        const [leftTeamScore, rightTeamScore] = step.type
        await send('updateScore', { leftTeamScore, rightTeamScore, typedSide: step.side })
      } else {
        // Players 0 and 1 are the first two members of the left team, 2 and 3 those of the right:
        // player 3 is the right team's member 3 % 2 = 1.
        const team = teams[step.player < 2 ? 0 : 1]!
        const player = { teamId: team.id, memberId: team.members[step.player % 2]!.entryId }
        // The points are a player's total so far, not an addition. In the first row player 0 goes
        // from 20 to 19, which with the other's 20 makes 39.
        await send('updateMemberScore', { ...player, index: 0, score: step.points, teamScore: step.points })
        // An assist changes nothing.
        await send('updateMemberScore', { ...player, index: 1, score: 1, teamScore: 0 })
      }
    }
    expect(against.scores).toEqual(expected)
  })

  it('deals all teams out at random, or leaves all of them to the organiser', async () => {
    const ask = connect()
    const plan = async (rule: number) => {
      const query = `matchId=34&generateRule=${rule}&groupCount=2&outLine=1`
      const { groupInfoList, waitTeamInfoDtoList } = (await ask(`/tMatchGroup/generateGroup?${query}`)).result
      const sizes = groupInfoList.map((group: { teamInfoDtoList: [] }) => group.teamInfoDtoList.length)
      // The sizes of the two groups, followed by the number of teams that still wait; the eight
      // teams must all turn up in these three numbers.
      return [...sizes, waitTeamInfoDtoList.length]
    }
    expect([await plan(1), await plan(0)]).toEqual([
      [4, 4, 0],
      [0, 0, 8],
    ])
  })
})
