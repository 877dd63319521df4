/*
 * Turns the players of a match into a schedule and takes the scores of its games. A preview builds
 * a plan without starting anything; generate starts the match from the organiser's kept preview or
 * from a fresh plan. From then on games are reached by their own id through gameOf, which the
 * referee routes share. Scoring is tied to the seat that those routes hand out.
 */
import type {
  GameDetail,
  GameResult,
  MatchMode,
  MatchupPreview,
  PairingRule,
  ScheduleRound,
} from '@/pages/newMatchPages/service/records'
import type { PageResult } from '@/common/request'
import { organizerOf } from '../../access'
import { type Call, fail, type Operations, type Query, type SignedInCall } from '../../call'
import { type Game, isOver, isStarted, type NewMatch, players, preview, start } from '../../data/newMatches'
import type { GameSettings } from '../../data/pairing'
import { gameDetail, previewRounds, roundRecords } from '../../records/newMatch'
import { eventOf, eventWhere, ownEventOf } from './index'

/**
 * The highest number of points one side may have in a set, itself included.
 */
const HIGHEST_SCORE = 50

export function registerSchedules({ open, signedIn }: Operations) {
  open('POST /match/api/match/schedules/page', (call): PageResult<{ rounds: ScheduleRound[] }> => {
    const match = eventOf(call)
    const games = match.games.filter((game) => isAsked(match, game, call.query))
    const rounds = roundRecords(match, games, call)
    // Rounds are not split up: they travel together as a single record on a single page.
    return { records: [{ rounds }], total: 1, current: 1, pages: 1 }
  })

  open('POST /match/api/match/schedules/detail', (call): GameDetail => {
    const { match, game } = gameOf(call)
    return gameDetail(match, game, call)
  })

  open('POST /match/api/match/schedules/preview', (call): MatchupPreview => {
    const match = eventOf(call)
    const plan = preview(match, settingsOf(call.query), call.data.users)
    // Only what the organiser has seen himself is what he starts with.
    if (organizerOf(match, call.data) === call.user?.userId) match.preview = plan
    const { gamesPerPerson } = plan.settings
    // The total is counted from the plan rather than taken from the request: rounds of 2, 2 and 1
    // games give 5.
    return { rounds: previewRounds(match, plan, call), gamesPerPerson, totalGames: plan.rounds.flat().length }
  })

  signedIn('POST /match/api/match/schedules/generate', (call): void => {
    const match = ownEventOf(call)
    // Comes before the silent return below, so a finished match answers with an error.
    if (match.statusCode === 'FINISHED') fail('比赛已结束')
    // Sent twice, it has begun.
    if (isStarted(match)) return
    // planOf runs first and may fail, in which case start is not reached.
    start(match, planOf(match, call))
  })

  signedIn('POST /match/api/match/schedules/recordScore', (call): GameDetail => {
    const { match, game } = gameOf(call)
    if (!isStarted(match)) fail('比赛未开启，无法记分')
    if (game.state === 'CANCELLED') fail('赛程已取消，无法继续记分')
    // A referee who was removed after the game keeps his name on the seat, but hasLeft stops him
    // from changing the score.
    const isOwnSeat = game.seat?.userId === call.user.userId && !game.seat.hasLeft
    // The organiser may correct a game that is over, but needs the seat to score one that is not.
    const isCorrection = isOver(game) && organizerOf(match, call.data) === call.user.userId
    if (!isOwnSeat && !isCorrection) fail('您不是这场比赛的裁判')
    // setsOf fails on bad scores before the game is touched, so the old result and state survive.
    game.sets = setsOf(call.query.record<GameResult>())
    game.state = 'FINISHED'
    // A correction keeps the time at which the game first ended.
    game.end ??= call.now
    return gameDetail(match, game, call)
  })
}

/** Asked for finished games, the list shows all that are over. */
function isAsked({ signups }: NewMatch, game: Game, query: Query) {
  // An empty list of users means no filter by person. Otherwise one of them playing is enough,
  // matched through sign-up ids because teams hold those.
  const users = query.numbers('participantUserIds')
  const status = query.text('scheduleStatusCode')
  const plays = signups.some(({ id, userId }) => users.includes(userId) && game.teams.flat().includes(id))
  return (!users.length || plays) && (!status || game.state === status || (status === 'COMPLETED' && isOver(game)))
}

export function gameOf(call: Call) {
  const id = call.query.number('matchScheduleId')
  // A match that is started anew has other games.
  const match = eventWhere(call, ({ games }) => games.some((game) => game.id === id), '该场对阵已失效')
  const game = match.games.find((one) => one.id === id)!
  return { match, game }
}

function settingsOf(query: Query): GameSettings {
  // Brings a count into 1 to 100: a missing one becomes 1, 2.9 becomes 2 and 500 becomes 100.
  const count = (name: string) => Math.min(100, Math.max(1, Math.trunc(query.number(name) ?? 1)))
  return {
    gamesPerPerson: count('gamesPerPerson'),
    totalGames: count('totalGames'),
    courtCount: query.number('courtCount') === 2 ? 2 : 1,
    pairingRule: (query.text('pairingRule') || 'SIGNUP_ORDER') as PairingRule,
    matchMode: (query.text('matchMode') || 'STANDARD') as MatchMode,
  }
}

/** The organiser's latest preview, if it still holds. */
function planOf(match: NewMatch, { query, data }: SignedInCall) {
  // When the kept preview is used, its settings apply and those in this request are not read.
  const seen = query.flag('usePreviewResult') ? match.preview : undefined
  if (!seen) return preview(match, settingsOf(query), data.users)
  const present = players(match).map(({ id }) => id)
  // The ids are compared in order, so a changed sequence spoils the preview as well as a changed
  // list: 4,7 is not 7,4.
  return present.join() === seen.players.join() ? seen : fail('选手名单已变化，请重新预览对阵')
}

function setsOf({ gameScores = [] }: Partial<GameResult>) {
  const sets = gameScores.map(({ scoreA, scoreB }): [number, number] => [scoreA, scoreB])
  // isInteger turns down strings and missing values, so "5" is refused while 0 and 50 pass.
  const isScore = (score: unknown) => Number.isInteger(score) && Number(score) >= 0 && Number(score) <= HIGHEST_SCORE
  return sets.length && sets.flat().every(isScore) ? sets : fail('请填写正确的比分')
}
