/*
 * Works out the ranking of one match and the record of one person across matches that are not
 * cancelled. Nothing is stored: figures are derived from the games on each request, so a corrected
 * score shows up at once. The routes about a person start from gamesPlayed or gamesRefereed; the
 * two schedule lists then narrow the result by date and pass it to pageOfGames.
 */
import type { UserSchedules } from '@/pages/newMatchPages/service'
import type { RankingEntry, UserMatchStatistics, UserScheduleRecord } from '@/pages/newMatchPages/service/records'
import { userWith } from '../../access'
import { type Call, type Operations, pageOf } from '../../call'
import { type Game, gamesOf, isOver, type NewMatch, players, standingOf } from '../../data/newMatches'
import { userGameRecord } from '../../records/newMatch'
import { momentFrom } from '../../time'
import { eventOf } from './index'

export function registerResults({ open }: Operations) {
  open('POST /match/api/match/results/ranking', (call): { rankings: RankingEntry[] } => {
    const match = eventOf(call)
    // Without games there is nothing to rank by, so the list is empty rather than a row of ties.
    if (!match.games.length) return { rankings: [] }
    // An unknown mode falls back to TOTAL_POINTS_FIRST.
    const figures = ORDERS[call.query.text('rankingModeCode')] ?? ORDERS.TOTAL_POINTS_FIRST!
    const standings = players(match).map((signup) => standingOf(match, signup))
    // The first figure that differs decides, the higher one leading. Under NET_SCORE_FIRST, two
    // players with net 5 and points 4 and 6 are level on net, so the one with 6 points leads. If
    // all three figures match, the stable sort keeps the order of players.
    const ranked = standings.toSorted((one, other) => {
      const decisive = figures.find((figure) => one[figure] !== other[figure])
      return decisive ? other[decisive] - one[decisive] : 0
    })
    return {
      rankings: ranked.map(({ signup, net }, index): RankingEntry => {
        const { nickName, avatar } = userWith(signup.userId, call.data) ?? {}
        const realName = signup.realName || nickName
        // Ranks are plain positions, so players level on all figures still get different numbers.
        return { ranking: index + 1, frontUserId: signup.userId, realName, avatar, netScore: net }
      }),
    }
  })

  open('POST /match/api/match/results/userStatistics', (call): UserMatchStatistics => {
    const [singles, doubles] = [true, false].map((isForOne) => gamesPlayed(call, isForOne)) as [UserGame[], UserGame[]]
    return {
      singlesMatchCount: singles.length,
      singlesWinRate: winRate(singles),
      singlesRefereeCount: gamesRefereed(call, true).length,
      doublesMatchCount: doubles.length,
      doublesWinRate: winRate(doubles),
      doublesRefereeCount: gamesRefereed(call, false).length,
    }
  })

  open('POST /match/api/match/results/userSchedules', (call): UserSchedules => {
    // Totals and win rate are taken from the whole filtered list, not from the page that is
    // returned.
    const games = gamesPlayed(call, isForSingles(call)).filter(isAskedBy(call))
    return { ...pageOfGames(games, call), statistics: { totalCount: games.length, winRate: winRate(games) } }
  })

  open('POST /match/api/match/results/userRefereeSchedules', (call): UserSchedules => {
    const games = gamesRefereed(call, isForSingles(call)).filter(isAskedBy(call))
    return { ...pageOfGames(games, call), statistics: { totalCount: games.length } }
  })
}

type Standing = ReturnType<typeof standingOf>

/** What comes first in each ranking. */
const ORDERS: Record<string, (keyof Omit<Standing, 'signup'>)[]> = {
  TOTAL_POINTS_FIRST: ['points', 'net', 'wins'],
  NET_SCORE_FIRST: ['net', 'points', 'wins'],
  NET_POINTS_FIRST: ['net', 'points', 'wins'],
  TOTAL_SCORE_FIRST: ['scored', 'net', 'wins'],
  WIN_COUNT_FIRST: ['wins', 'net', 'points'],
  WIN_LOSS_FIRST: ['wins', 'points', 'net'],
}

interface UserGame {
  match: NewMatch
  game: Game
  /**
   * Set for games played. It is absent for refereed games, and winRate counts those as not won.
   */
  isWon?: boolean
}

const isForSingles = ({ query }: Call) => query.text('matchType') === 'SINGLES'
/**
 * The size of the first team stands for the whole game.
 */
const isSingles = ({ teams }: Game) => teams[0].length === 1

const heldMatches = ({ data }: Call) => data.newMatches.filter(({ statusCode }) => statusCode !== 'CANCELLED')

/**
 * Goes from the user to his sign-up among the players of each match, and from there to his games,
 * because gamesOf is asked by sign-up id. A game with won equal to lost does not count as won.
 */
const gamesPlayed = (call: Call, isForOne: boolean) =>
  heldMatches(call)
    .flatMap((match) =>
      players(match)
        .filter(({ userId }) => userId === call.query.number('frontUserId'))
        .flatMap(({ id }) => gamesOf(match, id))
        .map(({ game, won, lost }): UserGame => ({ match, game, isWon: won > lost })),
    )
    .filter(({ game }) => isSingles(game) === isForOne)

/**
 * Only games that are over count, so a seat held in a game still to come adds nothing.
 */
const gamesRefereed = (call: Call, isForOne: boolean) =>
  heldMatches(call)
    .flatMap((match) => match.games.filter(isOver).map((game): UserGame => ({ match, game })))
    .filter(({ game }) => game.seat?.userId === call.query.number('frontUserId') && isSingles(game) === isForOne)

/** A percentage. */
const winRate = (games: UserGame[]) =>
  games.length ? Math.round((100 * games.filter(({ isWon }) => isWon).length) / games.length) : 0

function isAskedBy({ query }: Call) {
  // The bounds are parsed once per call and apply only when dateFilter is CUSTOM. Both ends are
  // inclusive.
  const [from, to] = [momentFrom(query.text('startTime')), momentFrom(query.text('endTime'))]
  return ({ game }: UserGame) => query.text('dateFilter') !== 'CUSTOM' || (game.start >= from && game.start <= to)
}

function pageOfGames(games: UserGame[], call: Call): UserSchedules {
  // Latest first also serves the win rate of each record, which covers that game and the older
  // ones after it. Won, lost, won gives 67, 50 and 100. The slice is taken from the full list, so
  // a second page is not cut off from its history; indexOf needs the page to hold the very same
  // objects.
  const latest = games.toSorted((one, other) => other.game.start - one.game.start)
  const page = pageOf(latest, call.query)
  return {
    ...page,
    records: page.records.map((played): UserScheduleRecord => ({
      ...userGameRecord(played.match, played.game, call),
      // As the player stood after it.
      winRate: winRate(latest.slice(latest.indexOf(played))),
    })),
  }
}
