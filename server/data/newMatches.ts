import type {
  EventForm,
  EventStatus,
  GameStatus,
  MatchEvent,
  RefereeStatus,
  SignupStatus,
} from '@/pages/newMatchPages/service/records'
import type { World } from '.'
import { fail } from '../call'
import { DAY, HOUR, momentOf } from '../time'
import { type GameSettings, type Pairing, pairUp } from './pairing'
import type { User } from './users'

/** A match that stands on its own. Players, referees and games go by ids that no match uses twice. */
export interface NewMatch {
  id: number
  organizerId: number
  form: Omit<EventForm, 'modeCode'> & Pick<MatchEvent, 'modeCode'>
  statusCode: EventStatus
  /** Only time has closed its sign-up. */
  isOverdue?: boolean
  isSelfRefereed: boolean
  signups: Signup[]
  referees: Referee[]
  games: Game[]
  /** By which the games were made. */
  settings?: GameSettings
  /** The last one, whoever asked for it. */
  preview?: Preview
  lastId: number
}

export interface Signup {
  id: number
  userId: number
  /** 0 while he waits for one. */
  position: number
  state: SignupStatus
  realName: string
  time: number
  reason: string
  /** Taken out of the lists; games still name him. */
  isDeleted?: boolean
}

export interface Referee {
  id: number
  userId: number
  state: RefereeStatus
  applied: number
  decided?: number
}

export interface Game {
  id: number
  number: number
  round: number
  /** By their sign-ups. */
  teams: Pairing
  /** The points of each set. */
  sets: [number, number][]
  state: GameStatus
  seat?: Seat
  start: number
  end?: number
}

/** Who scores a game: he took the seat himself, or was given it. */
interface Seat {
  userId: number
  isGiven: boolean
  /** He referees this match no more: the game counts as his, and he corrects it no more. */
  hasLeft?: boolean
}

export interface Preview {
  settings: GameSettings
  players: number[]
  rounds: Pairing[][]
}

export const FEWEST_PLAYERS = 4

export function newMatch(id: number, organizerId: number, form: NewMatch['form']): NewMatch {
  return {
    id,
    organizerId,
    form,
    statusCode: 'SIGNUP_ING',
    isSelfRefereed: false,
    signups: [],
    referees: [],
    games: [],
    // Leaves room for what one match can hold.
    lastId: id * 10_000,
  }
}

export const startOf = ({ form }: NewMatch) => momentOf(form.eventDate, form.startTime)

export const dayEndOf = ({ form }: NewMatch) => momentOf(form.eventDate) + DAY

/** Nobody signs up for a match whose day has passed, though nobody has started it. */
export function closeSignups({ newMatches }: World, since: number, now: number) {
  for (const match of newMatches) {
    const isOverdue = dayEndOf(match) > since && dayEndOf(match) <= now
    if (match.statusCode === 'SIGNUP_ING' && isOverdue) Object.assign(match, { statusCode: 'SIGNUP_END', isOverdue })
  }
}

export const isStarted = ({ statusCode }: NewMatch) => ['PLAYING', 'FINISHED'].includes(statusCode)

// Players.

export const inState = ({ signups }: NewMatch, state: SignupStatus) =>
  signups.filter((signup) => signup.state === state && !signup.isDeleted)

/** In the order of their positions. */
export const players = (match: NewMatch) => inState(match, 'CONFIRMED').toSorted((a, b) => a.position - b.position)

/** His sign-up, unless he has withdrawn. */
export const signupOf = ({ signups }: NewMatch, userId: number | undefined) =>
  signups.find((signup) => signup.userId === userId && signup.state !== 'EXITED')

function freePositions(match: NewMatch) {
  const taken = players(match).map(({ position }) => position)
  const all = Array.from({ length: match.form.maxParticipantCount }, (_, index) => index + 1)
  return all.filter((position) => !taken.includes(position))
}

/** Takes the position; without one he waits, which makes sense only when all are taken. */
export function signUp(match: NewMatch, { userId }: User, position: number, realName: string, time: number) {
  const free = freePositions(match)
  if (position && !free.includes(position)) fail('该号位已被选择，请重新选择')
  if (!position && free.length) fail('还有空余号位，请选择号位')
  match.signups.push({
    id: ++match.lastId,
    userId,
    position,
    state: position ? 'CONFIRMED' : 'WAITING',
    realName,
    time,
    reason: '',
  })
}

export function withdraw(match: NewMatch, signup: Signup, reason: string) {
  if (isStarted(match)) fail('比赛已开启，无法退赛')
  Object.assign(signup, { state: 'EXITED', reason })
  fillUp(match)
}

/** Who waits moves up. Where positions were taken away, their players get others. */
export function fillUp(match: NewMatch) {
  for (const signup of players(match)) {
    if (signup.position > match.form.maxParticipantCount) Object.assign(signup, { state: 'WAITING', position: 0 })
  }
  const waiting = inState(match, 'WAITING').toSorted((a, b) => a.time - b.time)
  freePositions(match).forEach((position, index) => {
    const next = waiting[index]
    if (next) Object.assign(next, { state: 'CONFIRMED', position })
  })
}

/** Gives players other positions. Each holds one of his own. */
export function arrange(match: NewMatch, places: Map<number, number>) {
  if (isStarted(match)) fail('比赛已开启，无法调整号位')
  const order = players(match).map(({ id, position }) => places.get(id) ?? position)
  const isValid = order.every((position) => position >= 1 && position <= match.form.maxParticipantCount)
  if (!isValid || new Set(order).size < order.length) fail('选手名单已变化，请刷新后重试')
  for (const signup of players(match)) signup.position = places.get(signup.id) ?? signup.position
}

/** Players may withdraw by themselves until the set hours before the start; those who wait, also later. */
export function canWithdraw(match: NewMatch, { state }: Signup, now: number) {
  const { withdrawLimitType, withdrawLimitHours = 0 } = match.form
  return state === 'WAITING' || withdrawLimitType !== 'TIME_LIMIT' || now <= startOf(match) - withdrawLimitHours * HOUR
}

// Games.

export function preview(match: NewMatch, settings: GameSettings, users: User[]): Preview {
  const signups = players(match)
  if (signups.length < FEWEST_PLAYERS) fail('8人转模式最少需要4人哦')
  const people = signups.map(({ id, userId }) => {
    const user = users.find((one) => one.userId === userId)
    return { id, isMan: user?.sex === 1, level: user?.levels[1] ?? 0 }
  })
  return { settings, players: people.map(({ id }) => id), rounds: pairUp(people, settings) }
}

export function start(match: NewMatch, { settings, rounds }: Preview) {
  match.settings = settings
  match.games = []
  const minutesOfGame = 15
  rounds.forEach((round, index) => {
    for (const teams of round) {
      match.games.push({
        id: ++match.lastId,
        number: match.games.length + 1,
        round: index + 1,
        teams,
        sets: [],
        state: 'PENDING',
        start: startOf(match) + (index * minutesOfGame * HOUR) / 60,
      })
    }
  })
  match.statusCode = 'PLAYING'
}

export const isOver = ({ state }: Game) => state === 'FINISHED' || state === 'COMPLETED'

/** How many sets each team has won. */
export const winsOf = ({ sets }: Pick<Game, 'sets'>): [number, number] => [
  sets.filter(([left, right]) => left > right).length,
  sets.filter(([left, right]) => right > left).length,
]

/** The games of one player, as he sees them: his own side first. */
export function gamesOf(match: NewMatch, signupId: number) {
  return match.games.flatMap((game) => {
    const side = game.teams.findIndex((team) => team.includes(signupId))
    if (side < 0 || !isOver(game)) return []
    const turn = <Pair extends [number, number]>([left, right]: Pair) => (side ? [right, left] : [left, right])
    const [won, lost] = turn(winsOf(game)) as [number, number]
    const sets = game.sets.map(turn) as [number, number][]
    return [{ game, won, lost, sets }]
  })
}

/** A game of a single set goes on where its players want to. */
export const isDecidedByOneSet = ({ form }: NewMatch, { sets }: Game) =>
  form.ruleCode === 'SINGLE_SET' && sets.length <= 1

/** What a player has reached. A game that is decided by one set counts two points, else the sets that he is ahead. */
export function standingOf(match: NewMatch, signup: Signup) {
  const games = gamesOf(match, signup.id)
  const sum = (figure: (game: (typeof games)[number]) => number) =>
    games.reduce((total, game) => total + figure(game), 0)
  const scored = sum(({ sets }) => sets.reduce((total, [own]) => total + own, 0))
  const conceded = sum(({ sets }) => sets.reduce((total, [, other]) => total + other, 0))
  return {
    signup,
    points: sum(({ game, won, lost }) => (won > lost ? (isDecidedByOneSet(match, game) ? 2 : won - lost) : 0)),
    net: scored - conceded,
    scored,
    wins: games.filter(({ won, lost }) => won > lost).length,
  }
}
