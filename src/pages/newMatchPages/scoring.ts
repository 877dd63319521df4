// By which rule a game is won. A game is played in sets, each to so many points.

import { labelOf, newMatchOptions } from './service/options'
import type { MatchEvent, ScheduledGame } from './service'

export interface ScoringRule {
  /** 1, 3 or 5 sets. */
  totalRounds: number
  /** The points of a set. It may go beyond them. */
  maxScore: number
  /** 本场三局两胜，21分制 */
  ruleText: string
}

export interface PlayedSet {
  roundNo: number
  scoreA: number
  scoreB: number
}

export const HIGHEST_SCORE = 50

const { rounds, points } = newMatchOptions.matchFormat

/** As events of before have them, in the order of the rules. */
const OLDER_CODES = ['ONE_ROUND', 'THREE_ROUNDS', 'FIVE_ROUNDS']

/** The rule of an event; one set of 21 points where its codes say nothing. */
export function scoringRuleOf({ ruleCode, rulePointsCode = '' }: MatchEvent = {}): ScoringRule {
  const found = rounds.findIndex(({ value }, place) => ruleCode === value || ruleCode === OLDER_CODES[place])
  const place = Math.max(0, found)
  const label = labelOf(points, rulePointsCode.replace('POINTS_', 'POINT_')) ?? '每局21分'
  const maxScore = Number(/\d+/.exec(label))
  return { totalRounds: 2 * place + 1, maxScore, ruleText: `本场${rounds[place]!.label}，${maxScore}分制` }
}

/** The sets of a game as the server has them, under any of their names. */
export function setsOf({ gameScores, rounds: older }: Pick<ScheduledGame, 'gameScores' | 'rounds'>): PlayedSet[] {
  const hasScores = Boolean(gameScores?.length)
  return ((hasScores ? gameScores : older) ?? []).map(({ gameNo, roundNo, round, scoreA, scoreB }, index) => ({
    roundNo: (hasScores ? (gameNo ?? roundNo) : (roundNo ?? gameNo ?? round)) ?? index + 1,
    scoreA: scoreA ?? 0,
    scoreB: scoreB ?? 0,
  }))
}

/** How many sets each side has won; an equal one counts for nobody. */
export const setWins = (sets: Omit<PlayedSet, 'roundNo'>[]): [winsA: number, winsB: number] => [
  sets.filter(({ scoreA, scoreB }) => scoreA > scoreB).length,
  sets.filter(({ scoreA, scoreB }) => scoreB > scoreA).length,
]

/** The same of a game, also where its sets are not known. */
export function winsOf(game: Omit<ScheduledGame, 'teamA' | 'teamB'>): [winsA: number, winsB: number] {
  const sets = setsOf(game)
  if (sets.length) return setWins(sets)
  const isCounted = game.winsA !== undefined || game.winsB !== undefined
  const [winsA, winsB] = isCounted ? [game.winsA, game.winsB] : [game.scoreA, game.scoreB]
  return [winsA ?? 0, winsB ?? 0]
}

const requiredWins = ({ totalRounds }: ScoringRule) => Math.floor(totalRounds / 2) + 1

export const hasWinner = (rule: ScoringRule, sets: PlayedSet[]) => Math.max(...setWins(sets)) >= requiredWins(rule)

export const isFinished = (status?: string) => status === 'FINISHED' || status === 'COMPLETED'

/** With a set in the place of the one that had its number. */
export function withSet(sets: PlayedSet[], entered: PlayedSet) {
  const isStored = sets.some(({ roundNo }) => roundNo === entered.roundNo)
  return isStored ? sets.map((set) => (set.roundNo === entered.roundNo ? entered : set)) : [...sets, entered]
}

/** What a result is sent with: the sets won, and two for a game of a single set. */
export function gameScore({ totalRounds }: ScoringRule, sets: PlayedSet[]): [scoreA: number, scoreB: number] {
  const [winsA, winsB] = setWins(sets)
  if (totalRounds > 1 || sets.length > 1) return [winsA, winsB]
  return [2 * winsA, 2 * winsB]
}

/** Scores to enter with one tap. */
export function quickScores({ maxScore }: ScoringRule) {
  if (maxScore <= 11) return [7, 9, 11]
  if (maxScore <= 15) return [10, 12, 15]
  if (maxScore <= 21) return [12, 16, 21]
  return [Math.floor(maxScore * 0.6), Math.floor(maxScore * 0.8), maxScore]
}

/** What the referee is asked before he goes on. */
export type Doubt = 'tie' | 'difference' | 'unfinishedSet' | 'reachedRounds' | 'exceededRounds' | 'missingRounds'

export function doubtAboutSet({ maxScore }: ScoringRule, { scoreA, scoreB }: PlayedSet): Doubt | undefined {
  const isAtEnd = Math.min(scoreA, scoreB) >= maxScore - 1
  if (isAtEnd && Math.abs(scoreA - scoreB) < 2) return 'difference'
  if (scoreA === scoreB) return 'tie'
  return Math.max(scoreA, scoreB) < maxScore ? 'unfinishedSet' : undefined
}

/** Before another set. */
export function doubtAboutNext(rule: ScoringRule, sets: PlayedSet[], entered: PlayedSet): Doubt | undefined {
  const doubt = doubtAboutSet(rule, entered)
  if (doubt && doubt !== 'unfinishedSet') return doubt
  const played = withSet(sets, entered)
  if (!hasWinner(rule, played) && played.length <= rule.totalRounds) return doubt
  return rule.totalRounds === 1 ? 'reachedRounds' : 'exceededRounds'
}

/** Before the result is sent. A game that is won may end at any score. */
export function doubtAboutEnd(rule: ScoringRule, sets: PlayedSet[], entered: PlayedSet): Doubt | undefined {
  return hasWinner(rule, withSet(sets, entered)) ? undefined : (doubtAboutSet(rule, entered) ?? 'missingRounds')
}

const STATUS_TEXTS: Record<string, string> = { PENDING: '待开始', PLAYING: '进行中', CANCELLED: '已取消' }

/** How a game stands: the sets won, as soon as there are any. A game that is won is over, whatever its status says. */
export function standOf(rule: ScoringRule, game: ScheduledGame) {
  const { scheduleStatusCode: status = 'PENDING' } = game
  const wins = winsOf(game)
  const isOver = isFinished(status) || Math.max(...wins) >= requiredWins(rule)
  if (isOver || (status === 'PLAYING' && setsOf(game).length)) return { kind: 'scored', text: wins.join(' : ') }
  return { kind: status.toLowerCase(), text: STATUS_TEXTS[status] ?? status }
}
