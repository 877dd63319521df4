/*
 * Records who has turned up for an activity. A manager reads the list by group and may set a
 * person's status by hand; a participant can also sign himself in. Both ways write entry.isReport,
 * from which the list takes its marks and its count of arrivals.
 */
import type { memberReport, RollCall, RollCallMember } from '@/api/activity'
import { activityOf, heldActivity, managedActivityOf, managedEntryOf } from '../../access'
import { qrCode } from '../../assets'
import type { Call, Operations, ReplyOf } from '../../call'
import type { Activity, Entry } from '../../data/activities'
import { entriesOf, groupOf, isUnpaid, isWaiting, ownEntry, participants } from '../../data/entries'
import { memberRecord } from '../../records/member'

type RollCallGroup = NonNullable<RollCall['normalList']>[number]

/** Who has arrived. */
export function registerRollCall({ signedIn }: Operations) {
  signedIn('GET /vorti/activity/getSuccessMemberList', (call): RollCall => {
    const activity = managedActivityOf(call)
    // The counts and the groups are drawn from this one list, so the totals cover the same people.
    // A group without participants still appears, with an empty memberList.
    const people = participants(activity)
    return {
      reportCount: people.filter(({ isReport }) => isReport).length,
      applyCount: people.length,
      normalList: activity.groups.map(({ groupId, groupName }): RollCallGroup => ({
        groupName,
        memberList: people
          .filter((entry) => entry.groupId === groupId)
          .map((entry) => rollCallMember(activity, entry, call)),
      })),
    }
  })

  signedIn('POST /vorti/activity/updateReportNameStatus', (call): void => {
    const { entry } = managedEntryOf(call, 'memberId')
    // Stores the number as sent, so a manager can also take an arrival back with 0.
    entry.isReport = call.query.number('reportStatus')
  })

  // The code carries only the activity's id, yet it takes a manager to obtain it.
  signedIn('GET /vorti/activity/getReportQRCode', (call): string =>
    qrCode(`pages/homePages/codeAfter?scene=${managedActivityOf(call).activityId}`),
  )

  signedIn('POST /vorti/activity/memberReport', (call): ReplyOf<typeof memberReport> => {
    const activity = heldActivity(activityOf(call))
    const entry = ownEntry(activity, call.user.userId)
    // Somebody without an entry, still waiting or still unpaid gets isSign 0 instead of an error,
    // and his entry stays as it was.
    if (!entry || isWaiting(activity, entry) || isUnpaid(entry)) return { isSign: 0 }
    entry.isReport = 1
    // The index counts from 1 within his group, so the entry at position 0 is told 1. With a
    // single group its name is left out, as it would tell him nothing. Signing in twice gives
    // isSign 1 again.
    return {
      isSign: 1,
      nickname: call.user.nickName,
      groupName: activity.groups.length > 1 ? groupOf(activity, entry.groupId).groupName : undefined,
      index: entriesOf(activity, entry.groupId).indexOf(entry) + 1,
    }
  })
}

function rollCallMember(activity: Activity, entry: Entry, call: Call): RollCallMember {
  // Picks fields one by one, so whatever else memberRecord holds stays out of the roll call. An
  // entry that was never marked reports 0.
  const { memberId, isHangPeople, avatar, nickname, realname, sex, phone } = memberRecord(activity, entry, call)
  return { memberId, isHangPeople, avatar, nickname, realname, sex, phone, isReport: entry.isReport ?? 0 }
}
