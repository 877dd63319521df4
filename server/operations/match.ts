/*
 * Shows the match of an activity to anybody and lets its managers finish or reset it. Both changes
 * write straight to the object that managedMatchOf returns, so there is no separate step to save
 * them.
 */
import type { MatchDo } from '@/api/match'
import { MATCH_STATUS } from '@/common/enums'
import { activityOf, managedMatchOf } from '../access'
import type { Operations, SignedInCall } from '../call'
import { matchRecord } from '../records/activityDetails'

/** The classic match of an activity. */
export function registerMatch({ open, signedIn }: Operations) {
  open('GET /vorti/match/getMatchByActId', (call): MatchDo | undefined => matchRecord(activityOf(call)))

  signedIn('POST /vorti/match/finishMatch', (call): void => {
    managedMatchOf(call).matchStatus = MATCH_STATUS.finished
  })

  signedIn('POST /vorti/match/resetMatch', (call): void => reset(call))

  signedIn('POST /vorti/tMatch/resetMatch', (call): void => reset(call))
}

/** Back to where nobody is grouped yet. */
function reset(call: SignedInCall) {
  // Only these four fields go back to zero; the rest of the match keeps its values because it is
  // changed in place.
  Object.assign(managedMatchOf(call), { matchStatus: 0, matchStep: 0, teamCount: 0, unCommitCount: 0 })
}
