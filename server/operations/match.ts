import { fail, type Operations, type SignedInCall } from '../call'
import { managerRole } from '../records/activityDetails'

const FINISHED = 3

/** What an organiser does with the classic match of his activity. */
export function registerMatch({ signedIn }: Operations) {
  signedIn('POST /vorti/match/finishMatch', (call) => void (managedMatchOf(call).matchStatus = FINISHED))
  signedIn('POST /vorti/match/resetMatch', reset)
  signedIn('POST /vorti/tMatch/resetMatch', reset)
}

/** Back to where nobody is grouped yet. */
function reset(call: SignedInCall) {
  Object.assign(managedMatchOf(call), { matchStatus: 0, matchStep: 0, teamCount: 0, unCommitCount: 0 })
}

function managedMatchOf(call: SignedInCall) {
  const id = call.query.number('matchId')
  const activity = call.data.activities.find(({ match }) => match?.id === id)
  if (!activity?.match) fail('比赛不存在')
  return managerRole(activity, call) ? activity.match : fail('没有权限')
}
