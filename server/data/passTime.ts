import type { World } from '.'
import { payEarnings } from './earnings'
import { dropExpired } from './entries'
import { renewPro } from './proEdition'
import { decideApplications } from './reviews'
import { endWaiting } from './signUps'
import { continueWeekly } from './weeklyForm'

/** What time alone has brought about since the last call. */
export function passTime(data: World, now: number) {
  dropExpired(data.activities, now)
  for (const activity of data.activities) endWaiting(activity, { data, now })
  payEarnings(data, now)
  decideApplications(data, now)
  renewPro(data, now)
  continueWeekly(data.weeklyActivities, data, now)
}
