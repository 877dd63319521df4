// Draws games on the phone, so that who tries out a rule of chance sees another pairing each time.

import type { GamePlayer, MatchMode, PairingRule, ScheduledGame, ScheduleRound } from './service'

export interface DrawSettings {
  totalGames: number
  gamesPerPerson: number
  courtCount: number
  pairingRule: PairingRule
  matchMode: MatchMode
}

const playersOf = ({ teamA, teamB }: ScheduledGame) => [...(teamA?.members ?? []), ...(teamB?.members ?? [])]

const keyOf = ({ frontUserId, userId, matchSignupId, realName, name, userName }: GamePlayer) =>
  frontUserId ?? userId ?? matchSignupId ?? realName ?? name ?? userName

/** Everybody who plays in these games. */
export function playersIn(games: ScheduledGame[]): GamePlayer[] {
  const players = games.flatMap(playersOf)
  return players.filter((player, place) => players.findIndex((other) => keyOf(other) === keyOf(player)) === place)
}

/** Whether the same players meet in the same order. */
export function isSamePlan(one: ScheduleRound[] = [], other: ScheduleRound[] = []) {
  const [pairs, others] = [one, other].map((rounds) =>
    rounds.map(({ games = [] }) =>
      games.map(({ teamA, teamB }) => [teamA, teamB].map((team) => (team?.members ?? []).map(keyOf).join())),
    ),
  )
  return JSON.stringify(pairs) === JSON.stringify(others)
}

function shuffle<Item>(items: readonly Item[]): Item[] {
  const mixed = [...items]
  for (let last = mixed.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1))
    ;[mixed[last], mixed[other]] = [mixed[other]!, mixed[last]!]
  }
  return mixed
}

/**
 * Games of two against two, by rounds of as many as there are courts, unless somebody would play on two at once; none for
 * fewer than four players.
 */
export function drawRounds(players: GamePlayer[], settings: DrawSettings): ScheduleRound[] {
  const { totalGames, gamesPerPerson } = settings
  const courtCount = Math.min(settings.courtCount, Math.floor(players.length / 4))
  const rounds: Required<ScheduleRound>[] = []
  const counts = new Map(players.map((player) => [player, 0]))
  const mayPlay = (player: GamePlayer) => counts.get(player)! < gamesPerPerson
  if (players.length < 4) return rounds
  for (let gameNo = 1; gameNo <= totalGames; gameNo++) {
    if ((gameNo - 1) % courtCount === 0) rounds.push({ roundNo: rounds.length + 1, games: [] })
    const { games } = rounds.at(-1)!
    const busy = games.flatMap(playersOf)
    const free = players.filter((player) => !busy.includes(player))
    const choice = free.filter(mayPlay)
    const four = shuffle(choice.length < 4 ? free : choice)
      // Who has played least comes first; among equals chance decides.
      .sort((one, other) => counts.get(one)! - counts.get(other)!)
      .slice(0, 4)
    for (const player of four) counts.set(player, counts.get(player)! + 1)
    const [teamA, teamB] = teamsOf(four, settings)
    games.push({ gameNo, teamA: { members: teamA }, teamB: { members: teamB } })
  }
  return rounds
}

const isOfSex = (sex: string) => (player: GamePlayer) => player.gender?.toUpperCase() === sex
const levelOf = ({ sportLevel }: GamePlayer) => Number.parseFloat(String(sportLevel ?? 0)) || 0

function teamsOf(four: GamePlayer[], { pairingRule, matchMode }: DrawSettings): [GamePlayer[], GamePlayer[]] {
  let order = four
  if (pairingRule === 'BALANCED') {
    // The strongest and the weakest against the two between them.
    const [first, second, third, fourth] = [...four].sort((one, other) => levelOf(other) - levelOf(one))
    order = [first!, second!, fourth!, third!]
  } else if (matchMode === 'NO_MIXED_GENDER') {
    const [men, women] = [four.filter(isOfSex('MALE')), four.filter(isOfSex('FEMALE'))]
    if (men.length === 2 && women.length === 2) order = [...men, ...women]
  }
  return [
    [order[0]!, order[2]!],
    [order[1]!, order[3]!],
  ]
}
