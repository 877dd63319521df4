import { MATCH_STATUS } from '@/common/enums'
import { defaultName } from '@/components/match/names'
import { fail } from '../call'
import { addAgainst, type Match, newStage, type Played, playerGroups, type Stage, waitingPlayers } from './matches'

export const GROUP_SIZE = 8
const SMALLEST_GROUP = 4

type Pair = [number, number]
type Game = [Pair, Pair]

/**
 * Who plays with whom against whom, by their places in the group, in the order of play. Each two are partners once, and
 * where that leaves a pair alone, one pair twice; they are opponents twice, or as near to it as the count allows. Of
 * eight, every two games have room for all.
 */
const ROTATIONS: Record<number, string> = {
  4: '01-23 03-12 02-13',
  5: '01-23 13-24 03-14 04-12 02-34',
  6: '01-23 04-25 13-45 02-14 03-15 24-35 05-12 01-34',
  7: '01-23 26-45 03-56 04-16 24-35 12-36 05-14 06-25 13-46 02-34 15-23',
  8: '01-23 45-67 02-46 13-57 05-14 27-36 04-37 15-26 03-56 12-47 24-35 06-17 16-34 07-25',
}

export const gamesFor = (count: number): Game[] =>
  ROTATIONS[count]!.split(' ').map((game) => game.split('-').map((pair) => [...pair].map(Number) as Pair) as Game)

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
