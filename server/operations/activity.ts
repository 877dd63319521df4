/*
 * Answers the requests that fill the page of one activity: its details, latest notice, groups and
 * members. Each handler first finds the activity from the query and then lets the record helpers
 * shape the reply. The overview with payments goes through the stricter lookup, which admits
 * managers only.
 */
import type { ActivityMemberGroup, ApplyMemberOverview } from '@/api/activity'
import { type Call, fail, type Operations, pageOf } from '../call'
import type { Entry } from '../data/activities'
import { entriesOf, groupOf } from '../data/entries'
import { cents } from '../data/wallets'
import { activityDetails, currentUserData, managerRole, matchRecord } from '../records/activityDetails'
import { groupMembers, memberRecord } from '../records/member'
import { dateTimeText } from '../time'

/** The activity that a call is about. */
export function activityOf({ data, query }: Call) {
  const id = query.number('activityId')
  // A missing id matches no activity, so it ends in the same refusal as an unknown one.
  return data.activities.find(({ activityId }) => activityId === id) ?? fail('活动不存在或已删除')
}

/** The same, for its managers only. */
export function managedActivityOf(call: Call) {
  // Looks for the activity first, so an unknown id is reported as such and not as a lack of
  // rights.
  const activity = activityOf(call)
  return managerRole(activity, call) ? activity : fail('没有权限')
}

/** What the page of one activity shows. */
export function registerActivity({ open, signedIn }: Operations) {
  open('GET /vorti/activity/detail', (call) => activityDetails(activityOf(call), call))
  signedIn('GET /vorti/activity/detailCurrUserData', (call) => currentUserData(activityOf(call), call))
  open('GET /vorti/match/getMatchByActId', (call) => matchRecord(activityOf(call)))

  open('GET /vorti/activityNotify/getLastActivityNotify', (call) => {
    // Relies on the notices being kept newest first. Without any, the reply is empty.
    const [latest] = activityOf(call).notices
    return latest && { id: latest.id, notifyContent: latest.notifyContent, createTime: dateTimeText(latest.time) }
  })

  open('GET /vorti/activityGroup/groupListWithInitMember', (call) => {
    const activity = activityOf(call)
    return activity.groups.map((group): ActivityMemberGroup => ({
      groupId: group.groupId,
      groupName: group.groupName,
      placeNum: group.placeNum,
      needNum: group.needMemberNum,
      applyNum: entriesOf(activity, group.groupId).length,
      memberList: groupMembers(activity, group, call).slice(0, call.query.number('pageSize') ?? 10),
    }))
  })

  open('GET /vorti/actMember/memberDetailInfoList', (call) => {
    const activity = activityOf(call)
    const group = groupOf(activity, call.query.number('groupId'))
    return pageOf(groupMembers(activity, group, call, call.query.number('sortType')), call.query)
  })

  signedIn('GET /vorti/actMember/applyMemberListByGroup', (call): ApplyMemberOverview => {
    const activity = managedActivityOf(call)
    const paid = activity.entries.filter(({ payStatus }) => payStatus === 1)
    // Online is whatever is neither card nor marked by hand, so the three parts add up to the
    // total. Paid entries of 30 by type 1, 20 by type 2 and 45.5 by type 3 give 95.5, of which
    // 45.5 is online. A new way of paying counts as online until it is given a part of its own.
    return {
      applyMemberList: activity.groups.map(({ groupId, groupName, placeNum, needMemberNum: needNum }) => {
        const entries = entriesOf(activity, groupId)
        const memberList = entries.map((entry) => memberRecord(activity, entry, call))
        return { groupId, groupName, placeNum, needNum, applyNum: entries.length, memberList }
      }),
      totalPayAmount: sumOf(paid),
      vipPayAmount: sumOf(paid.filter(({ payType }) => payType === CLUB_CARD)),
      offlinePayAmount: sumOf(paid.filter(({ payType }) => payType === MARKED_AS_PAID)),
      onlinePayAmount: sumOf(paid.filter(({ payType }) => payType !== CLUB_CARD && payType !== MARKED_AS_PAID)),
      totalUnPayAmount: sumOf(activity.entries.filter(({ payStatus }) => payStatus !== 1)),
    }
  })
}

const CLUB_CARD = 1
const MARKED_AS_PAID = 2

const sumOf = (entries: Entry[]) => cents(entries.reduce((sum, { payAmount }) => sum + payAmount, 0))
