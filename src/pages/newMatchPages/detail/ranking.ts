/*
 * Joins the server's ranking with figures reckoned here from the games. For each ranked player,
 * resultFor turns a game into one Result or none, and rankingRows adds these up. Rank and order
 * come from the server's list, so rows are not sorted again by the totals.
 */
import { isSame } from '@/common/request'
import { setsOf, setWins } from '../scoring'
import type { GamePlayer, GameTeam, RankingEntry, ScheduledGame } from '../service'

interface RankingRow {
  rank: number
  avatar: string
  name: string
  /** Points. */
  total: number
  /** Points scored, less those conceded. */
  diff: number
  /** Wins and losses. */
  record: string
}

const idOf = ({ frontUserId, userId, matchSignupId }: GamePlayer) => frontUserId ?? userId ?? matchSignupId

/** What each player has reached in the games. The places are the server's, and so is the order. */
export const rankingRows = (rankings: RankingEntry[], games: ScheduledGame[], isSingleSet: boolean): RankingRow[] =>
  rankings.map((entry, index) => {
    // Games that resultFor answers with an empty list disappear here, so a player without games
    // has sums of 0 and the record 0-0.
    const results = games.flatMap((game) => resultFor(entry, game, isSingleSet))
    const sum = (figure: keyof Result) => results.reduce((total, result) => total + result[figure], 0)
    // The server's netScore stands in only while no point was scored at all. A player with 41
    // scored and 41 conceded shows 0, whatever netScore says.
    const hasScores = sum('scored') + sum('conceded') > 0
    return {
      rank: entry.ranking ?? index + 1,
      avatar: entry.avatar ?? '',
      name: entry.realName || entry.userName || '',
      total: sum('points'),
      diff: hasScores ? sum('scored') - sum('conceded') : (entry.netScore ?? 0),
      record: `${sum('win')}-${sum('loss')}`,
    }
  })

interface Result {
  scored: number
  conceded: number
  win: number
  loss: number
  points: number
}

/** A game without a winner yet counts for its scores alone. */
function resultFor(player: RankingEntry, game: ScheduledGame, isSingleSet: boolean): Result[] {
  const isIn = (team?: GameTeam) => (team?.members ?? []).some((member) => isSame(idOf(member), idOf(player)))
  const isFirst = isIn(game.teamA)
  const sets = setsOf(game)
  // A game counts only once it has sets and only for players of its two teams.
  if (!sets.length || !(isFirst || isIn(game.teamB))) return []
  const [scoreA, scoreB] = (['scoreA', 'scoreB'] as const).map((side) =>
    sets.reduce((total, set) => total + set[side], 0),
  ) as [number, number]
  const [winsA, winsB] = setWins(sets)
  const lead = isFirst ? winsA - winsB : winsB - winsA
  // A win is worth the lead in sets, so 2-1 gives 1 point and 2-0 gives 2. A lone set in a single
  // set match would give just 1 that way, so its win is set to 2.
  const margin = isSingleSet && sets.length === 1 ? 2 : lead
  return [
    {
      scored: isFirst ? scoreA : scoreB,
      conceded: isFirst ? scoreB : scoreA,
      win: lead > 0 ? 1 : 0,
      loss: lead < 0 ? 1 : 0,
      points: lead > 0 ? margin : 0,
    },
  ]
}
