/*
 * Registers the routes that all kinds of match share, then passes the same operations on to the
 * parts for rotation, teams, statistics and judges. Reading the match and counting its members are
 * open. Resetting it and removing a member go through managedMatchOf first.
 */
import type { MatchDo } from '@/api/match'
import { activityOf, entryIn, managedMatchOf, matchOf, unfinishedMatch } from '../../access'
import type { Operations, SignedInCall } from '../../call'
import { isCanCancel, participants } from '../../data/entries'
import { resetMatch } from '../../data/matches'
import { leave } from '../../data/signUps'
import { matchRecord } from '../../records/match'
import { registerJudges } from './judges'
import { registerRotation } from './rotation'
import { registerRotationResults } from './rotationResults'
import { registerStatistics } from './statistics'
import { registerTeamGroups } from './teamGroups'
import { registerTeamResults } from './teamResults'
import { registerTeams } from './teams'
import { registerTeamStages } from './teamStages'

/** The classic match of an activity. Whoever watches need not be signed in. */
export function registerMatch(operations: Operations) {
  const { open, signedIn } = operations

  open('GET /vorti/match/getMatchByActId', (call): MatchDo | undefined => matchRecord(activityOf(call), call))

  open('GET /vorti/actMember/memberCount', (call): { memberCount: number } => ({
    memberCount: participants(matchOf(call)).length,
  }))

  // The two paths differ only in name. One handler behind both keeps their behaviour the same, as
  // with the pair for removing a member.
  signedIn('POST /vorti/match/resetMatch', (call): void => reset(call))
  signedIn('POST /vorti/tMatch/resetMatch', (call): void => reset(call))
  signedIn('POST /vorti/matchMember/pickOutMember', (call): void => pickOut(call))
  signedIn('POST /vorti/teamMember/pickOutMember', (call): void => pickOut(call))

  registerRotation(operations)
  registerRotationResults(operations)
  registerTeams(operations)
  registerTeamGroups(operations)
  registerTeamStages(operations)
  registerStatistics(operations)
  registerTeamResults(operations)
  registerJudges(operations)
}

/**
 * The match passes two checks from the inside out: the caller must manage it, and it must be
 * unfinished. void drops the result, so the reply stays empty.
 */
const reset = (call: SignedInCall) => void resetMatch(unfinishedMatch(managedMatchOf(call)).match)

/** He has his fee back while members may still cancel. */
function pickOut(call: SignedInCall) {
  const activity = managedMatchOf(call)
  const entry = entryIn(activity, call.query.number('targetId'))
  // Whether he may cancel is worked out as an argument, so it is judged on the activity as it was
  // before leave changes it.
  leave(activity, entry, call, isCanCancel(activity, entry, call.now))
}
