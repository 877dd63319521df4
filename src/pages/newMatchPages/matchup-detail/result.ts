import { gameScore, type PlayedSet, type ScoringRule } from '../scoring'
import type { GameResult } from '../service'
import type { Referee } from './seat'

/** A number, where the number is exactly this id. */
const plainId = (id: string) => (Number.isSafeInteger(Number(id)) ? Number(id) : id)

/** Ids of the platform are numbers; others go by both names. */
function refereePayload({ userId, matchRefereeId }: Referee) {
  if (!userId) return {}
  const refereeUserId = plainId(userId)
  return {
    refereeUserId,
    ...(typeof refereeUserId === 'string' && { refereeFrontUserId: refereeUserId }),
    ...(matchRefereeId && { matchRefereeId }),
  }
}

/** What is sent when a game is over. */
export function resultOf(scheduleId: string, rule: ScoringRule, sets: PlayedSet[], referee: Referee): GameResult {
  const [scoreA, scoreB] = gameScore(rule, sets)
  return {
    matchScheduleId: plainId(scheduleId),
    scheduleStatusCode: 'FINISHED',
    gameScores: sets.map((set) => ({ gameNo: set.roundNo, scoreA: set.scoreA, scoreB: set.scoreB })),
    scoreA,
    scoreB,
    ...refereePayload(referee),
  }
}

/** The same for a server that does not take the first form. */
export const secondForm = (result: GameResult): GameResult => ({
  ...result,
  matchScheduleId: String(result.matchScheduleId),
  rounds: result.gameScores.map(({ gameNo, scoreA, scoreB }) => ({ roundNo: gameNo, scoreA, scoreB })),
  gameScoresJson: JSON.stringify(result.gameScores),
})
