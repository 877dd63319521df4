/*
 * Serves the organiser's work on an activity's entries: roll call, moving between groups, adding
 * guests, collecting remarks and exporting. Routes that name the activity get it from
 * managedActivityOf, while those that start from a member id load the entry through entryWith and
 * check managerRole themselves. The exception is memberReport, where a member marks his own
 * attendance. Changes are written straight to the entry objects of the activity.
 */
import type { RollCall, RollCallMember } from '@/api/activity'
import type { HangPerson } from '@/api/common'
import { asset, qrCode } from '../assets'
import { type Call, fail, type Operations } from '../call'
import type { Activity, Entry, Group } from '../data/activities'
import { addEntry, entriesOf, groupOf, isWaiting, ownEntry, participants } from '../data/entries'
import { managerRole } from '../records/activityDetails'
import { memberRecord } from '../records/member'
import { activityOf, managedActivityOf } from './activity'
import { entryWith } from './members'

/**
 * Stored as isReplace on the entries that helpClubMemberHang adds.
 */
const BY_ORGANISER = 1

/** What an organiser does with the list of his members: who came, who plays in which group, and what they wrote. */
export function registerOrganiser({ signedIn }: Operations) {
  signedIn('GET /vorti/activity/getSuccessMemberList', (call): RollCall => {
    const activity = managedActivityOf(call)
    // Totals and group lists come from this one array, so they describe the same moment. A group
    // without participants still appears, with an empty list.
    const people = participants(activity)
    return {
      reportCount: people.filter(({ isReport }) => isReport).length,
      applyCount: people.length,
      normalList: activity.groups.map(({ groupId, groupName }) => ({
        groupName,
        memberList: people
          .filter((entry) => entry.groupId === groupId)
          .map((entry) => rollCallMember(activity, entry, call)),
      })),
    }
  })

  signedIn('POST /vorti/activity/updateReportNameStatus', (call) => {
    const { activity, entry } = entryWith(call.query.number('memberId'), call)
    // The activity is known only once the entry is found, so the role is checked here, before the
    // entry is changed.
    if (!managerRole(activity, call)) fail('没有权限')
    entry.isReport = call.query.number('reportStatus')
  })

  signedIn('GET /vorti/activity/getReportQRCode', (call) =>
    qrCode(`pages/homePages/codeAfter?scene=${managedActivityOf(call).activityId}`),
  )

  signedIn('POST /vorti/activity/memberReport', (call) => {
    const activity = activityOf(call)
    const entry = ownEntry(activity, call.user.userId)
    // Someone who has not entered or is still waiting gets isSign 0 as a normal answer, not an
    // error.
    if (!entry || isWaiting(activity, entry)) return { isSign: 0 }
    // Setting the same value again is harmless, so reporting twice gives the same reply.
    entry.isReport = 1
    // The group name is sent only when there are several groups to tell apart. The index counts
    // from 1 within his group: the third entry gets 3.
    return {
      isSign: 1,
      nickname: call.user.nickName,
      groupName: activity.groups.length > 1 ? groupOf(activity, entry.groupId).groupName : undefined,
      index: entriesOf(activity, entry.groupId).indexOf(entry) + 1,
    }
  })

  signedIn('POST /vorti/actMember/changeMemberGroupBatch', (call) => {
    const activity = managedActivityOf(call)
    // The group is looked up before the loop, so an unknown one fails with nobody moved.
    const group = groupWith(activity, call.query.number('newGroupId'))
    const { memberInfoList = [] } = call.query.record<{ memberInfoList: { targetId: number }[] }>()
    // entryOf compares ids strictly, hence the conversion to a number.
    for (const { targetId } of memberInfoList) entryOf(activity, Number(targetId)).groupId = group.groupId
  })

  signedIn('POST /vorti/actMember/changeMemberGroup', (call) => {
    const { activity, entry } = entryWith(call.query.number('targetId'), call)
    if (!managerRole(activity, call)) fail('没有权限')
    entry.groupId = groupWith(activity, call.query.number('newGroupId')).groupId
  })

  signedIn('POST /vorti/actMember/helpClubMemberHang', (call) => {
    const activity = managedActivityOf(call)
    // The guests hang on this entry: they take over its userId and group, and their own details go
    // into friend.
    const { userId, groupId } = entryOf(activity, call.query.number('actMemberId'))
    const { hangPeopleDetails = [] } = call.query.record<{ hangPeopleDetails: HangPerson[] }>()
    for (const { nick_name: nickname, sex, level } of hangPeopleDetails) {
      addEntry(activity, {
        userId,
        groupId,
        friend: { nickname, sex, level },
        isReplace: BY_ORGANISER,
        payStatus: 0,
        payType: 0,
        payAmount: groupOf(activity, groupId).applyAmount,
        createdAt: call.now,
      })
    }
  })

  signedIn('GET /vorti/actMember/outRemarkList', (call) => {
    const activity = managedActivityOf(call)
    // Reads entries directly instead of participants, so the list is narrowed by remarks alone.
    return activity.entries
      .filter(({ remarks }) => remarks?.length)
      .map((entry) => {
        // Each member becomes one line: the nickname, then key and value pairs parted by spaces.
        // The filter above guarantees that remarks is present.
        const answers = entry.remarks!.map(({ key, value }) => `${key}：${value}`)
        return [memberRecord(activity, entry, call).nickname, ...answers].join(' ')
      })
      .join('\n')
  })

  signedIn('POST /vorti/trackAct/exportMemberExcel', (call) =>
    asset(`members/${managedActivityOf(call).activityId}/报名名单.csv`),
  )
}

/**
 * A missing id matches no entry and fails like an unknown one.
 */
function entryOf(activity: Activity, id: number | undefined): Entry {
  return activity.entries.find((entry) => entry.id === id) ?? fail('该用户已取消报名')
}

function groupWith({ groups }: Activity, id: number | undefined): Group {
  return groups.find(({ groupId }) => groupId === id) ?? fail('分组不存在')
}

function rollCallMember(activity: Activity, entry: Entry, call: Call): RollCallMember {
  const { memberId, isHangPeople, avatar, nickname, realname, sex, phone } = memberRecord(activity, entry, call)
  // An entry that has not been marked yet reports 0.
  return { memberId, isHangPeople, avatar, nickname, realname, sex, phone, isReport: entry.isReport ?? 0 }
}
