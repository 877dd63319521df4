/*
 * Brings the data up to `now` in a fixed order: first each activity, then the steps that need the
 * whole span since the last call, then those that need only the present moment, and last the
 * weekly activities. The steps work directly on the shared `data`.
 */
import type { World } from '.'
import { passSeasons } from './alliance'
import { callOffEmpty } from './callOff'
import { endCoupons } from './coupons'
import { closeAccounts } from './closedAccounts'
import { endRisks } from './clubLife'
import { each } from './each'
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
  // Read before the next line overwrites it, or the span would be empty. The new mark is where the
  // next call begins, so successive spans join without a gap.
  const since = data.passedUntil
  data.passedUntil = now
  each(data.activities, (activity) => {
    dropExpired([activity], now)
    callOffEmpty(activity, since, { data, now })
    endWaiting(activity, { data, now })
  })
  each([passLevels, passSeasons, closeSignups], (step) => step(data, since, now))
  each(
    [
      payEarnings,
      decideApplications,
      renewPro,
      endCoupons,
      passInsurances,
      takeBackUnused,
      endListings,
      endRisks,
      // After all that may still bring somebody money.
      closeAccounts,
    ],
    (step) => step(data, now),
  )
  each(data.weeklyActivities, (weekly) => continueWeekly([weekly], data, now))
}
