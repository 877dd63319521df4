import type { MatchMode, PairingRule } from '@/pages/newMatchPages/service/records'
import { shuffled } from '../pick'
import { gamesFor } from './rotation'

export interface Player {
  id: number
  isMan: boolean
  level: number
}

export interface GameSettings {
  gamesPerPerson: number
  totalGames: number
  courtCount: number
  pairingRule: PairingRule
  matchMode: MatchMode
}

type Team = [Player, Player]
type Game = [Team, Team]

/** The ids of the players who meet: two against two. */
export type Pairing = [number[], number[]]

/** Who may still be chosen for a game: those who have played least, and some more. */
const CHOICE = 8

/**
 * The games of a match, by rounds of as many as there are courts. Everybody plays as often as the others, with and
 * against as many of them as possible.
 */
export function pairUp(players: Player[], chosen: GameSettings): Pairing[][] {
  // Nobody plays on two courts at once.
  const courtCount = Math.min(chosen.courtCount, Math.floor(players.length / 4))
  const settings = { ...chosen, courtCount }
  const { pairingRule } = settings
  const order = pairingRule === 'RANDOM' ? shuffled(players) : players
  // Where the count of games is for fewer players than there are, it follows from the games of each.
  const total = Math.max(settings.totalGames, Math.ceil((players.length * settings.gamesPerPerson) / 4))
  const games = rotation(order, total, settings) ?? draw(order, total, settings)
  return inRounds(games, courtCount).map((round) =>
    round.map((game) => game.map((team) => team.map(({ id }) => id)) as Pairing),
  )
}

/** Each partners each once, as far as nothing else counts and all play equally often. */
function rotation(players: Player[], total: number, { pairingRule, matchMode }: GameSettings) {
  if (players.length > 8 || pairingRule === 'BALANCED' || matchMode !== 'STANDARD') return undefined
  const places = gamesFor(players.length)
  const games = Array.from({ length: total }, (_, index) => places[index % places.length]!)
  const counts = players.map((_, place) => games.flat(2).filter((other) => other === place).length)
  if (new Set(counts).size > 1) return undefined
  return games.map((game) => game.map((team) => team.map((place) => players[place]!)) as Game)
}

function draw(players: Player[], total: number, settings: GameSettings) {
  const games: Game[] = []
  const seen = new Meetings()
  while (games.length < total) {
    const round = games.slice(games.length - (games.length % settings.courtCount)).flat(2)
    const choice = players
      .filter((player) => !round.includes(player))
      .toSorted((one, other) => seen.count(one) - seen.count(other))
      .slice(0, CHOICE)
    const game = best(gamesOf(choice), (one) => seen.cost(one) + costOf(one, settings))
    seen.add(game)
    games.push(game)
  }
  return games
}

const best = <Item>(items: Item[], cost: (item: Item) => number) =>
  items.map((item) => ({ item, cost: cost(item) })).reduce((one, other) => (other.cost < one.cost ? other : one)).item

/** Every four of them, in each of the three ways to make teams. */
function gamesOf(players: Player[]): Game[] {
  const teams = players.flatMap((one, place) => players.slice(place + 1).map((other): Team => [one, other]))
  return teams.flatMap((team, place) =>
    teams
      .slice(place + 1)
      .filter((other) => !other.some((player) => team.includes(player)))
      .map((other): Game => [team, other]),
  )
}

/** Who has played how often, with whom and against whom. */
class Meetings {
  private readonly counts = new Map<string, number>()

  count = (one: Player, other?: Player, kind = '') => this.counts.get(keyOf(one, other, kind)) ?? 0

  add([left, right]: Game) {
    for (const player of [...left, ...right]) this.raise(player)
    for (const [one, other] of [left, right]) this.raise(one, other, 'with')
    for (const one of left) for (const other of right) this.raise(one, other, 'against')
  }

  /** An equal number of games comes before new partners, and these before new opponents. */
  cost([left, right]: Game) {
    const games = [...left, ...right].reduce((sum, player) => sum + this.count(player), 0)
    const partners = [left, right].reduce((sum, [one, other]) => sum + this.count(one, other, 'with'), 0)
    const opponents = left.reduce(
      (sum, one) => sum + right.reduce((inner, other) => inner + this.count(one, other, 'against'), 0),
      0,
    )
    return games * 10_000 + partners * 20 + opponents
  }

  private raise(one: Player, other?: Player, kind = '') {
    this.counts.set(keyOf(one, other, kind), this.count(one, other, kind) + 1)
  }
}

const keyOf = (one: Player, other: Player | undefined, kind: string) =>
  kind + [one.id, other?.id ?? 0].toSorted((a, b) => a - b).join()

const strength = (team: Team) => team.reduce((sum, { level }) => sum + level, 0)
const isOfOneSex = ([one, other]: Team, isMan: boolean) => one.isMan === isMan && other.isMan === isMan

/** What the rule and the mode hold against a game. */
function costOf([left, right]: Game, { pairingRule, matchMode }: GameSettings) {
  const isMenAgainstWomen = isOfOneSex(left, true)
    ? isOfOneSex(right, false)
    : isOfOneSex(left, false) && isOfOneSex(right, true)
  const levels = [...left, ...right].map(({ level }) => level)
  return (
    (matchMode === 'NO_MIXED_GENDER' && isMenAgainstWomen ? 5000 : 0) +
    (matchMode === 'LEVEL_BEST' ? (Math.max(...levels) - Math.min(...levels)) * 40 : 0) +
    (pairingRule === 'BALANCED' ? Math.abs(strength(left) - strength(right)) * 40 : 0)
  )
}

const inRounds = <Item>(games: Item[], courtCount: number) =>
  Array.from({ length: Math.ceil(games.length / courtCount) }, (_, round) =>
    games.slice(round * courtCount, (round + 1) * courtCount),
  )
