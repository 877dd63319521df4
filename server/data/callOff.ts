/*
 * Cancels an activity, either on request or because too few people have signed up by a set hour.
 * callOffEmpty only decides; callOff does the work for both and changes the activity and the
 * orders in place.
 */
import { ACTIVITY_STATUS } from '@/common/enums'
import type { Call } from '../call'
import { HOUR } from '../time'
import type { Activity } from './activities'
import { isUnpaid, participants } from './entries'
import { REFUND, refund, refundFees } from './payments'

type Moment = Pick<Call, 'data' | 'now'>

/** Everybody has his money back, and nobody pays any more. */
export function callOff(activity: Activity, cancelReason: string, moment: Moment) {
  const { orders } = moment.data
  for (const { activityId, orderSn } of orders.list) if (activityId === activity.activityId) orders.withdraw(orderSn)
  for (const entry of activity.entries) refund(activity, entry, REFUND.stopped, moment)
  const { entries: entrants = [], teams = [] } = activity.competition ?? {}
  refundFees(activity, [...entrants, ...teams], REFUND.stopped, moment)
  // Filtered only after the refunds, which still go over all the entries.
  const entries = activity.entries.filter((entry) => !isUnpaid(entry))
  Object.assign(activity, { entries, activityStatus: ACTIVITY_STATUS.cancelled, cancelReason })
}

/** Where the organiser wants it so, it is decided some hours before the start whether enough people come. */
export function callOffEmpty(activity: Activity, since: number, moment: Moment) {
  const { isAutoCancel, autoCancelHours, autoCancelCount } = activity.settings
  const decision = activity.start - autoCancelHours * HOUR
  // Acts only in the call whose span from since to now crosses the decision. With a start at 20:00
  // and 3 hours, that is 17:00: since 16:59 and now 17:01 passes, a later since does not.
  if (!isAutoCancel || since >= decision || moment.now < decision) return
  if (activity.activityStatus === ACTIVITY_STATUS.cancelled || participants(activity).length >= autoCancelCount) return
  callOff(activity, '报名人数不足，活动自动取消', moment)
}
