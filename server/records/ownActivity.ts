/*
 * Adds to the shared activity card what one signed-in user has to do with the activity: what is
 * paid, whether it is over and whether it was evaluated. The entry found for the user decides the
 * payment state together with the activity's dues.
 */
import type { UserActivityItem } from '@/api/activity'
import { ALBUM, PAY_STATUS } from '@/common/enums'
import { isPublisher, organizingClub } from '../access'
import type { SignedInCall } from '../call'
import { type Activity, receiveStatus } from '../data/activities'
import { friendEntries, ownEntry } from '../data/entries'
import { activityCard } from './activityCard'

/** An activity in the lists of somebody who joined or published it. */
export function ownActivity(activity: Activity, call: SignedInCall): UserActivityItem {
  const { user, data, now } = call
  const { activityId, settings, end, dues, album } = activity
  const club = organizingClub(activity, data)
  // A user without an own entry is represented by the first of the friend entries. With neither,
  // payStatus stays undefined.
  const entry = ownEntry(activity, user.userId) ?? friendEntries(activity, user.userId)[0]
  // An open due outweighs the entry: somebody whose entry is paid still shows as unpaid until that
  // due is.
  const isInDebt = dues?.some(({ userId, isPaid }) => userId === entry?.userId && !isPaid)
  const isEvaluated = data.evaluations.some((one) => one.activityId === activityId && one.userId === user.userId)
  return {
    ...activityCard(activity, call),
    organizeType: settings.organizeType,
    activityStatus: end <= now ? 1 : 0,
    payStatus: isInDebt ? PAY_STATUS.unpaid : entry?.payStatus,
    receiveStatus: receiveStatus(activity),
    evaluateStatus: club && (isEvaluated ? 1 : 0),
    isOpenEvaluate: club?.isOpenEvaluate ? 1 : 0,
    isOpenSign: settings.isOpenSign ? 1 : 0,
    isUploadAlbum: album.status === ALBUM.uploaded || album.status === ALBUM.outside ? 1 : 0,
    isPublisher: isPublisher(activity, call) ? 1 : 0,
  }
}
