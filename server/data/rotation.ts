import { MATCH_STATUS } from '@/common/enums'
import { defaultName } from '@/components/match/names'
import { fail } from '../call'
import { addAgainst, type Match, newStage, type Played, playerGroups, type Stage, waitingPlayers } from './matches'

export const GROUP_SIZE = 8
const SMALLEST_GROUP = 4

type Pair = [number, number]
type Game = [Pair, Pair]

/** Groups of eight; the rest are the last one, even if that is a single player. */
export function inGroups<Player>(players: Player[]): Player[][] {
  return Array.from({ length: Math.ceil(players.length / GROUP_SIZE) }, (_, index) =>
    players.slice(index * GROUP_SIZE, (index + 1) * GROUP_SIZE),
  )
}

export function storeGroups(match: Match, groups: Partial<Stage>[]) {
  if (match.matchStatus >= MATCH_STATUS.running) fail('比赛已开始，无法调整分组')
  match.groups = groups.map((group) => newStage(match, group))
  match.matchStatus = MATCH_STATUS.grouped
}

/**
 * Starts the match. Up to eight players whom nobody grouped are one group, and so are those who play `asOneGroup`, as
 * they do when many have left. Tapped twice, it has begun.
 */
export function startRotation(activity: Played, asOneGroup = false) {
  const { match } = activity
  if (match.matchStatus >= MATCH_STATUS.running) return
  const everybody = waitingPlayers(activity, []).map(({ id }) => id)
  const groups =
    asOneGroup || !match.groups.length
      ? [newStage(match, { name: defaultName(0, '组'), members: everybody })]
      : playerGroups(activity)
  if (groups.some(({ members }) => members.length < SMALLEST_GROUP || members.length > GROUP_SIZE)) {
    fail('每组人数都需要保证为4~8人')
  }
  if (
    waitingPlayers(
      activity,
      groups.flatMap(({ members }) => members),
    ).length
  ) {
    fail('当前有未分组的成员，请先将其分组')
  }
  match.groups = groups
  for (const group of groups) {
    for (const game of gamesFor(group.members.length)) {
      const [left, right] = game.map((pair) => pair.map((place) => group.members[place]!)) as [number[], number[]]
      addAgainst(match, group, [left, right])
    }
  }
  match.matchStatus = MATCH_STATUS.running
}

/** Who plays with whom against whom, by their places in the group: each pair once. Left over, one plays twice. */
export function gamesFor(count: number): Game[] {
  const places = Array.from({ length: count }, (_, place) => place)
  const pairs = places.flatMap((first) => places.slice(first + 1).map((second): Pair => [first, second]))
  return inPlayOrder(matchUp(pairs, pairs) ?? [], count)
}

const isApart = (one: Pair, other: Pair) => one.every((place) => !other.includes(place))

function matchUp([first, ...rest]: Pair[], all: Pair[]): Game[] | undefined {
  if (!first) return []
  if (!rest.length) return [[first, all.find((pair) => isApart(pair, first))!]]
  for (const second of rest.filter((pair) => isApart(pair, first))) {
    const others = matchUp(
      rest.filter((pair) => pair !== second),
      all,
    )
    if (others) return [[first, second], ...others]
  }
  return undefined
}

/** Next come those who have played least, and rather not those who have just played. */
function inPlayOrder(games: Game[], count: number) {
  const left = [...games]
  const order: Game[] = []
  const played = Array<number>(count).fill(0)
  const effort = (game: Game) => {
    const justPlayed = order.at(-1)?.flat() ?? []
    return game.flat().reduce((sum, place) => sum + played[place]! + (justPlayed.includes(place) ? 1 : 0), 0)
  }
  while (left.length) {
    const next = left.reduce((best, game) => (effort(game) < effort(best) ? game : best))
    left.splice(left.indexOf(next), 1)
    for (const place of next.flat()) played[place]!++
    order.push(next)
  }
  return order
}
