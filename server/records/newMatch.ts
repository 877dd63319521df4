/*
 * Builds the records of a `NewMatch`: the event, its signups, games and referees. Small builders
 * feed larger ones: players go into teams, teams into `gameRecord`, and that into the detail, the
 * rounds and a user's own list. A game names its players by signup id and not by user id, which is
 * why the match is handed down through all of them.
 */
import type {
  GameDetail,
  GamePlayer,
  GameReferee,
  GameTeam,
  MatchEventDetail,
  MatchSignup,
  MatchUser,
  RefereeRecord,
  ScheduledGame,
  ScheduleRound,
  SetScore,
  UserScheduleRecord,
} from '@/pages/newMatchPages/service/records'
import { clubWith, organizerOf, userWith } from '../access'
import { pageCode } from '../assets'
import type { Call } from '../call'
import {
  type Game,
  inState,
  isDecidedByOneSet,
  isOver,
  type NewMatch,
  players,
  type Preview,
  type Referee,
  type Signup,
  winsOf,
} from '../data/newMatches'
import type { Pairing } from '../data/pairing'
import { dateTimeText } from '../time'

/**
 * Used as the key into a user's `levels`, for signups and players alike.
 */
const BADMINTON = 1

/**
 * An unknown user still gives a record, with nothing but his id filled in.
 */
function personOf(userId: number, { data }: Call): MatchUser {
  const { nickName, avatar } = userWith(userId, data) ?? {}
  return { frontUserId: userId, nickName, avatar }
}

export function eventRecord(match: NewMatch, call: Call): MatchEventDetail {
  const { id, form, statusCode, settings, isSelfRefereed } = match
  const organizerId = organizerOf(match, call.data)
  // Only an event run by a club gets an `organizerClub`; the id from the form is made a number for
  // the lookup.
  const club = form.organizerType === 'CLUB' ? clubWith(Number(form.clubId), call.data) : undefined
  // Players and those waiting are listed together but counted apart: 8 and 3 give 11
  // `signupUsers`, a `signupCount` of 8 and a `waitlistCount` of 3.
  const signups = players(match)
  const waiting = inState(match, 'WAITING')
  // `...form` comes first so that the match's own values win over form fields of the same name.
  // Without settings `totalGames` stays unset instead of showing 0.
  return {
    matchEvent: {
      ...form,
      matchEventId: id,
      frontUserId: organizerId,
      statusCode,
      chargesMethod: 'FREE',
      rankingModeCode: 'TOTAL_POINTS_FIRST',
      gamesPerPerson: settings?.gamesPerPerson,
      totalGames: settings && match.games.length,
      courtCount: settings?.courtCount,
      allowSelfRefereeFlag: isSelfRefereed ? 'Y' : 'N',
      shareQrCode: pageCode(`pages/newMatchPages/detail?scene=${id}`),
    },
    organizerUser: personOf(organizerId, call),
    organizerClub: club && { clubName: club.clubName, avatar: club.clubAvatar },
    signupUsers: [...signups, ...waiting].map(({ userId }) => personOf(userId, call)),
    signupCount: signups.length,
    waitlistCount: waiting.length,
  }
}

/** `place`: in the queue of those who wait. */
export function signupRecord(signup: Signup, call: Call, place?: number): MatchSignup {
  const { id, userId, position, state, realName, time, reason } = signup
  const user = userWith(userId, call.data)
  // A given `place` goes before the stored position: somebody at position 14 who is second in the
  // queue shows 2.
  return {
    signup: {
      matchSignupId: id,
      frontUserId: userId,
      signupOrderNo: place ?? position,
      signupStatusCode: state,
      realName,
      createdTime: dateTimeText(time),
      withdrawReason: reason,
    },
    user: { ...personOf(userId, call), sex: user?.sex },
    sportLevel: user?.levels[BADMINTON],
  }
}

// Games.

function playerRecord(match: NewMatch, signupId: number, call: Call): GamePlayer {
  const signup = match.signups.find(({ id }) => id === signupId)
  const user = userWith(signup?.userId, call.data)
  // `||` lets an empty real name fall back on the nickname. `gender` is tested against `undefined`
  // because a `sex` of 0 is a real value and means FEMALE.
  return {
    frontUserId: signup?.userId,
    matchSignupId: signupId,
    signupOrderNo: signup?.position,
    realName: signup?.realName || user?.nickName,
    userName: user?.nickName,
    avatar: user?.avatar,
    gender: user?.sex === undefined ? undefined : user.sex ? 'MALE' : 'FEMALE',
    sportLevel: user?.levels[BADMINTON],
  }
}

/**
 * `map` loses the fixed length of the pair, so the cast restores it; it holds as long as a
 * `Pairing` has two teams.
 */
const teamRecords = (match: NewMatch, teams: Pairing, call: Call) =>
  teams.map((team): GameTeam => ({ members: team.map((id) => playerRecord(match, id, call)) })) as [GameTeam, GameTeam]

/** Which of the event's referees he is, if he is one. */
const refereeIdOf = ({ referees }: NewMatch, userId: number) => referees.find((one) => one.userId === userId)?.id

function seatRecord(match: NewMatch, { seat }: Game, call: Call): GameReferee | undefined {
  if (!seat) return undefined
  const { nickName: userName, avatar } = personOf(seat.userId, call)
  const { userId: frontUserId, hasLeft } = seat
  // `matchRefereeId` is undefined for somebody in the seat who isn't among the event's referees.
  return { frontUserId, userName, avatar, matchRefereeId: refereeIdOf(match, frontUserId), hasLeft }
}

function gameRecord(match: NewMatch, game: Game, call: Call): ScheduledGame {
  const [winsA, winsB] = winsOf(game)
  const [teamA, teamB] = teamRecords(match, game.teams, call)
  // Where one set decides, the score is doubled: wins of 1 and 0 show as 2 and 0. In a longer game
  // 2 and 1 stay as they are. `winsA` and `winsB` keep the plain count in both cases.
  const isSingleSet = isDecidedByOneSet(match, game)
  return {
    matchScheduleId: game.id,
    gameNo: game.number,
    scheduleStatusCode: game.state,
    gameScores: game.sets.map(([scoreA, scoreB], index): SetScore => ({ gameNo: index + 1, scoreA, scoreB })),
    winsA,
    winsB,
    scoreA: isSingleSet ? 2 * winsA : winsA,
    scoreB: isSingleSet ? 2 * winsB : winsB,
    teamA,
    teamB,
    referee: seatRecord(match, game, call),
  }
}

export function gameDetail(match: NewMatch, game: Game, call: Call): GameDetail {
  const { ruleCode, rulePointsCode } = match.form
  const isOrganizer = organizerOf(match, call.data) === call.user?.userId
  return { ...gameRecord(match, game, call), matchEventId: match.id, ruleCode, rulePointsCode, isOrganizer }
}

/**
 * A `Set` keeps the order of first appearance and nothing is sorted, so games of rounds 2, 1, 2
 * give round 2 before round 1.
 */
export const roundRecords = (match: NewMatch, games: Game[], call: Call): ScheduleRound[] =>
  [...new Set(games.map(({ round }) => round))].map((roundNo): ScheduleRound => ({
    roundNo,
    games: games.filter(({ round }) => round === roundNo).map((game) => gameRecord(match, game, call)),
  }))

/** Games that nobody has started have no ids and no states. */
export function previewRounds(match: NewMatch, { rounds }: Preview, call: Call): ScheduleRound[] {
  // Counts on across the rounds: with two games in each, the second round has numbers 3 and 4.
  let gameNo = 0
  return rounds.map((round, index): ScheduleRound => ({
    roundNo: index + 1,
    games: round.map((teams): ScheduledGame => {
      const [teamA, teamB] = teamRecords(match, teams, call)
      return { gameNo: ++gameNo, teamA, teamB }
    }),
  }))
}

export function refereeRecord(
  match: NewMatch,
  { id, userId, state, applied, decided }: Referee,
  call: Call,
): RefereeRecord {
  const { nickName: userName, avatar } = personOf(userId, call)
  // Only games that are over count for `refereeCount`, not one he is still refereeing. A decision
  // with a state other than APPROVED shows no `approveTime`.
  return {
    matchRefereeId: id,
    frontUserId: userId,
    matchEventId: match.id,
    avatar,
    userName,
    refereeStatusCode: state,
    refereeCount: match.games.filter((game) => isOver(game) && game.seat?.userId === userId).length,
    applyTime: dateTimeText(applied),
    approveTime: decided && state === 'APPROVED' ? dateTimeText(decided) : undefined,
  }
}

/** A game in somebody's list of those that he played or refereed. */
export function userGameRecord(match: NewMatch, game: Game, call: Call): UserScheduleRecord {
  // The teams are taken out because this list wants the bare member arrays under the same names.
  const { teamA, teamB, ...record } = gameRecord(match, game, call)
  return {
    ...record,
    matchEventId: match.id,
    roundNo: game.round,
    startTime: dateTimeText(game.start),
    endTime: game.end === undefined ? undefined : dateTimeText(game.end),
    teamA: teamA?.members,
    teamB: teamB?.members,
  }
}
