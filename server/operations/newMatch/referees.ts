/*
 * Manages who referees a match and who holds the seat of a single game. Two records have to agree:
 * match.referees holds the applications and their state, while game.seat names the scorer by
 * userId. Removing a referee therefore also goes through the games. A person who takes a seat
 * himself moves a PENDING game to PLAYING, whereas seats handed out by assign leave the state
 * alone.
 */
import type { AssignStrategy, RefereeRecord } from '@/pages/newMatchPages/service/records'
import type { Id, PageResult } from '@/common/request'
import { organizerOf } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import { type Game, isOver, isStarted, type NewMatch, players, type Referee } from '../../data/newMatches'
import { refereeRecord } from '../../records/newMatch'
import { eventOf, eventWhere, ownedBy, ownEventOf } from './index'
import { gameOf } from './schedules'

export function registerReferees({ open, signedIn }: Operations) {
  open('POST /match/api/match/referees/page', (call): PageResult<RefereeRecord> => {
    const match = eventOf(call)
    return pageOf(
      match.referees.map((referee) => refereeRecord(match, referee, call)),
      call.query,
    )
  })

  signedIn('POST /match/api/match/referees/apply', (call): void => {
    const match = eventOf(call)
    const { userId } = call.user
    if (match.statusCode === 'FINISHED') fail('比赛已结束')
    // Applying again changes nothing, so a rejected applicant stays rejected unless his record is
    // removed first.
    if (match.referees.some((referee) => referee.userId === userId)) return
    // The counter is raised before it is read: with lastId at 8 the referee gets 9, and 9 is
    // remembered.
    match.referees.push({ id: ++match.lastId, userId, state: 'PENDING', applied: call.now })
  })

  signedIn('POST /match/api/match/referees/exit', (call): void => {
    const { match, referee } = refereeOf(call, '您的申请已被移除')
    // refereeOf finds anybody's application by id, so the caller has to be compared with its owner
    // here.
    if (referee.userId !== call.user.userId) fail('没有权限')
    remove(match, referee)
  })

  signedIn('POST /match/api/match/referees/approve', (call): void => decide(call, 'APPROVED'))
  signedIn('POST /match/api/match/referees/reject', (call): void => decide(call, 'REJECTED'))

  signedIn('POST /match/api/match/referees/remove', (call): void => {
    const { match, referee } = refereeOf(call)
    ownedBy(call, match)
    remove(match, referee)
  })

  signedIn('POST /match/api/match/referees/assign', (call): void => {
    const match = ownEventOf(call)
    if (!isStarted(match)) fail('比赛未开启，暂无待完成对阵')
    assign(match, call.query.text('assignStrategy') as AssignStrategy)
  })

  signedIn('POST /match/api/match/referees/applyForSchedule', (call): { matchRefereeId?: Id } => {
    const { match, game } = gameOf(call)
    const { userId } = call.user
    const isPlaying = isIn(match, game, userId)
    const isOrganizer = organizerOf(match, call.data) === userId
    // Who has ended the match too early can still have its last games scored.
    if (!isStarted(match)) fail('比赛未开启')
    // Once a game is over, its seat is open only to the one who holds it and to the organiser.
    if (isOver(game) && game.seat?.userId !== userId && !isOrganizer) fail('该场比赛已结束')
    // Who holds the seat may not have come, or may have gone; the players go on without him.
    if (game.seat && game.seat.userId !== userId && (isOver(game) || !isPlaying)) fail('这场比赛已有裁判')
    // Players of this very game and the organiser need no application; others go through
    // mayReferee.
    if (!isPlaying && !isOrganizer && !mayReferee(match, userId)) fail('请先申请成为裁判')
    // isGiven false marks the seat as taken by hand, which keeps assign from handing it to someone
    // else. The old seat object is replaced whole, so a hasLeft mark goes with it.
    game.seat = { userId, isGiven: false }
    // A finished game keeps its state when the seat changes hands for a correction.
    if (game.state === 'PENDING') game.state = 'PLAYING'
    // The id is undefined for a player or organiser who takes the seat without having applied.
    return { matchRefereeId: match.referees.find((referee) => referee.userId === userId)?.id }
  })

  signedIn('POST /match/api/match/referees/cancelForSchedule', (call): void => {
    const { game } = gameOf(call)
    if (game.seat?.userId !== call.user.userId) fail('您不是这场比赛的裁判')
    leaveSeat(game)
  })
}

/**
 * Looks twice on purpose. The first search covers cancelled matches too and fails with the
 * caller's message when the referee is gone; eventWhere then skips cancelled matches and fails
 * with its own message.
 */
function refereeOf(call: SignedInCall, missing = '该裁判已取消申请') {
  const id = call.query.number('matchRefereeId')
  const holds = ({ referees }: NewMatch) => referees.some((referee) => referee.id === id)
  if (!call.data.newMatches.some(holds)) fail(missing)
  const match = eventWhere(call, holds)
  const referee = match.referees.find((one) => one.id === id)!
  return { match, referee }
}

/**
 * The present state is not consulted, so an earlier decision can be reversed, and decided then
 * holds the time of the latest one.
 */
function decide(call: SignedInCall, state: Referee['state']) {
  const { match, referee } = refereeOf(call)
  ownedBy(call, match)
  Object.assign(referee, { state, decided: call.now })
}

/**
 * Games not yet over lose the seat, while finished ones keep it as a record of who scored. There
 * hasLeft is set, which recordScore reads to refuse further changes, unless he also played in that
 * game.
 */
function remove(match: NewMatch, { id, userId }: Referee) {
  match.referees = match.referees.filter((referee) => referee.id !== id)
  for (const game of waiting(match)) if (game.seat?.userId === userId) leaveSeat(game)
  for (const game of match.games.filter(isOver)) {
    if (game.seat?.userId === userId && !isIn(match, game, userId)) game.seat.hasLeft = true
  }
}

function leaveSeat(game: Game) {
  game.seat = undefined
  if (game.state === 'PLAYING') game.state = 'PENDING'
}

const waiting = ({ games }: NewMatch) => games.filter((game) => !isOver(game) && game.state !== 'CANCELLED')

/**
 * Teams hold sign-up ids, not user ids. For user 7 with sign-up 31, teams [[31], [32]] give true
 * because 31 is found among them.
 */
const isIn = ({ signups }: NewMatch, { teams }: Game, userId: number) =>
  signups.some((signup) => signup.userId === userId && teams.flat().includes(signup.id))

/** Approved referees, and players whose turn it is not, where he lets them. */
const mayReferee = (match: NewMatch, userId: number) =>
  match.referees.some((referee) => referee.userId === userId && referee.state === 'APPROVED') ||
  (match.isSelfRefereed && players(match).some((player) => player.userId === userId))

/** Takes all seats of games to come, or gives those that nobody has taken himself: to who is free in that round. */
function assign(match: NewMatch, strategy: AssignStrategy) {
  if (strategy === 'REMOVE_PENDING_REFEREES') return waiting(match).forEach(leaveSeat)
  // Seats from an earlier assignment are dealt again, but those taken by hand stay.
  const games = waiting(match).filter(({ seat }) => !seat || seat.isGiven)
  if (!games.length) fail('暂无需要分配裁判的对阵')
  const isByOrder = strategy === 'SEQUENCE_EXISTING_REFEREES'
  const people = isByOrder ? match.referees.filter(({ state }) => state === 'APPROVED') : players(match)
  // Counts cover this run alone and start at 0. The Map keeps the order of people, which settles
  // ties below.
  const counts = new Map(people.map(({ userId }) => [userId, 0]))
  for (const game of games) {
    const round = match.games.filter((other) => other.round === game.round)
    // Playing in the round or holding another seat in it makes a person busy. The game's own seat
    // is left out, because it is about to be replaced. Seats given earlier in this loop count,
    // since they are already written to their games.
    const isBusy = (userId: number) =>
      round.some((other) => isIn(match, other, userId) || (other !== game && other.seat?.userId === userId))
    const idle = [...counts].filter(([userId]) => !isBusy(userId))
    // With nobody free, the game keeps whatever seat it had and the loop goes on.
    if (!idle.length) continue
    // The strict comparison leaves a tie with the earlier person: counts of 1, 0 and 0 for A, B
    // and C choose B.
    const [userId, count] = idle.reduce((least, other) => (other[1] < least[1] ? other : least))
    counts.set(userId, count + 1)
    game.seat = { userId, isGiven: true }
  }
  if (![...counts.values()].some(Boolean)) fail(isByOrder ? '暂无裁判可分配' : '暂无空闲选手')
}
