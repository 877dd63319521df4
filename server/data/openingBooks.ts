/*
 * Writes the payment history of a sample activity into the activity itself. Payments come first,
 * because a refund is a negated copy of an earlier payment, and the sum paid out is set last.
 * Competitions only get their payments.
 */
import { ACTIVITY_STATUS, PAY_STATUS } from '@/common/enums'
import { DAY } from '../time'
import type { Activity, Entry } from './activities'
import { releasedOf } from './earnings'
import { participants, payerEntry } from './entries'
import { payPlace, REFUND, type Refund } from './payments'

/** What the people of the samples have paid and got back until now; what their organisers may have, they have had. */
export function openBooks(activity: Activity, now: number) {
  const { cancelled, competition, dues = [], start, end, payments } = activity
  if (competition) {
    const captains = competition.teams.map(({ leaderId, ...team }) => ({ userId: leaderId, ...team }))
    for (const { id: entryId, userId, payType, payAmount: amount } of [...competition.entries, ...captains]) {
      // A day before the start or before now, whichever is earlier, so no payment lies in the
      // future.
      payments.push({ entryId, userId, payType, amount, time: Math.min(start, now) - DAY })
    }
    activity.paidOut = releasedOf(activity, now)
    return
  }

  const paid = [...activity.entries, ...cancelled].filter(({ payStatus }) => payStatus === PAY_STATUS.paid)
  for (const entry of paid) payPlace(activity, entry, entry.payType, entry.createdAt)

  const giveBack = ({ id }: Entry, refundType: Refund, time: number) => {
    // Finds the first payment, the original one. Entries without any, such as those paid in cash,
    // get nothing back.
    const payment = payments.find(({ entryId }) => entryId === id)
    if (payment) payments.push({ ...payment, amount: -payment.amount, time, refundType, discount: undefined })
  }
  for (const entry of cancelled)
    giveBack(entry, entry.friend ? REFUND.friendLeaving : REFUND.leaving, entry.cancelledAt)
  if (start <= now) {
    const players = participants(activity)
    for (const entry of activity.entries) if (!players.includes(entry)) giveBack(entry, REFUND.inVain, start)
    // From here on only players are left, so the loops below cannot refund the others twice.
    Object.assign(activity, { entries: players, begunAt: start })
  }
  if (activity.activityStatus === ACTIVITY_STATUS.cancelled) {
    for (const entry of activity.entries) giveBack(entry, REFUND.stopped, now)
  }

  for (const { userId, amount, isPaid } of dues) {
    const entry = payerEntry(activity, userId)
    if (!entry) continue
    // The whole payment goes back and the due replaces it: 40 paid and 35 due leave 40 - 40 + 35 =
    // 35.
    giveBack(entry, REFUND.surplus, end)
    const { id: entryId, payType } = entry
    if (isPaid) payments.push({ entryId, userId, payType, amount, time: end })
  }
  activity.paidOut = releasedOf(activity, now)
}
