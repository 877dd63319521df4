import type { World } from '.'
import { passSeasons } from './alliance'
import { callOffEmpty } from './callOff'
import { endCoupons } from './coupons'
import { closeAccounts } from './closedAccounts'
import { endRisks } from './clubLife'
import { payEarnings } from './earnings'
import { dropExpired } from './entries'
import { passInsurances } from './managerInsurances'
import { passLevels } from './memberLevels'
import { closeSignups } from './newMatches'
import { renewPro } from './proEdition'
import { decideApplications } from './reviews'
import { endWaiting } from './signUps'
import { takeBackUnused } from './ticketPurchase'
import { endListings } from './venueApplications'
import { continueWeekly } from './weeklyForm'

/** What time alone has brought about since the last call. */
export function passTime(data: World, now: number) {
  const since = data.passedUntil
  data.passedUntil = now
  each(data.activities, (activity) => {
    dropExpired([activity], now)
    callOffEmpty(activity, since, { data, now })
    endWaiting(activity, { data, now })
  }
  passLevels(data, since, now)
  passSeasons(data, since, now)
  closeSignups(data.newMatches, since, now)
  payEarnings(data, now)
  closeAccounts(data, now)
  decideApplications(data, now)
  renewPro(data, now)
  endCoupons(data, now)
  passInsurances(data, now)
  takeBackUnused(data, now)
  endListings(data, now)
  endRisks(data, now)
  continueWeekly(data.weeklyActivities, data, now)
}
