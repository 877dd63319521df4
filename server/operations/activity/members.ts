/*
 * Shows who takes part in an activity, as paged lists for the screen, as an overview with sums for
 * managers, and as plain text to copy or export. The open lists go through groupMembers, whereas
 * the managers' overview builds its records directly from the entries. The routes with names,
 * phones or answers for export call managedActivityOf first, and the shared text is open but puts
 * HIDDEN_NAME in place of names marked as hidden.
 */
import type { ActivityMember, ActivityMemberGroup, ApplyMemberOverview } from '@/api/activity'
import { MARKED_AS_PAID } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { activityOf, managedActivityOf } from '../../access'
import { privateAsset } from '../../assets'
import { type Call, type Operations, pageOf } from '../../call'
import { type Activity, activityTime, type Entry } from '../../data/activities'
import { entriesOf, groupOf } from '../../data/entries'
import { cents, PAID_BY } from '../../data/wallets'
import { groupMembers, HIDDEN_NAME, memberRecord } from '../../records/member'

/** Who takes part, on the screen and as a text to take along. */
export function registerMembers({ open, signedIn }: Operations) {
  open('GET /vorti/activityGroup/groupListWithInitMember', (call): ActivityMemberGroup[] => {
    const activity = activityOf(call)
    // applyNum counts all entries of the group, while memberList is cut to pageSize, 10 by
    // default, so the two may differ.
    return activity.groups.map((group): ActivityMemberGroup => ({
      groupId: group.groupId,
      groupName: group.groupName,
      placeNum: group.placeNum,
      needNum: group.needMemberNum,
      applyNum: entriesOf(activity, group.groupId).length,
      memberList: groupMembers(activity, group, call).slice(0, call.query.number('pageSize') ?? 10),
    }))
  })

  open('GET /vorti/actMember/memberDetailInfoList', (call): PageResult<ActivityMember> => {
    const activity = activityOf(call)
    const group = groupOf(activity, call.query.number('groupId'))
    return pageOf(groupMembers(activity, group, call, call.query.number('sortType')), call.query)
  })

  signedIn('GET /vorti/actMember/applyMemberListByGroup', (call): ApplyMemberOverview => {
    const activity = managedActivityOf(call)
    const paid = activity.entries.filter(({ payStatus }) => payStatus === 1)
    // Every paid entry falls into exactly one of card, marked by hand or online, the last being
    // whatever is neither of the others. Card 30, marked 20 and online 50 thus give a total of
    // 100; unpaid entries are summed apart.
    return {
      applyMemberList: activity.groups.map(
        ({ groupId, groupName, placeNum, needMemberNum: needNum }): ActivityMemberGroup => {
          const entries = entriesOf(activity, groupId)
          const memberList = entries.map((entry) => memberRecord(activity, entry, call))
          return { groupId, groupName, placeNum, needNum, applyNum: entries.length, memberList }
        },
      ),
      totalPayAmount: sumOf(paid),
      vipPayAmount: sumOf(paid.filter(({ payType }) => payType === PAID_BY.card)),
      offlinePayAmount: sumOf(paid.filter(({ payType }) => payType === MARKED_AS_PAID)),
      onlinePayAmount: sumOf(paid.filter(({ payType }) => payType !== PAID_BY.card && payType !== MARKED_AS_PAID)),
      totalUnPayAmount: sumOf(activity.entries.filter(({ payStatus }) => payStatus !== 1)),
    }
  })

  open('GET /vorti/activity/shareApplyInfo', (call): string => {
    const activity = activityOf(call)
    const { activityTitle, placeDo, copyInfoRemark } = activity.settings
    // sortRule counts from 0 and the sort types from 1, so a missing rule or 0 becomes type 1.
    const people = peopleOf(activity, call, (call.query.number('sortRule') ?? 0) + 1)
    // The numbers run on across the groups, because peopleOf has already joined them into one
    // list.
    const names = people.map(
      ({ nickname, isHitInfo, isSubstitute }, index) =>
        `${index + 1}. ${isHitInfo ? HIDDEN_NAME : nickname}${isSubstitute ? '（等位）' : ''}`,
    )
    // Empty parts are dropped, so a missing title or closing remark leaves no blank line.
    return [activityTitle, activityTime(activity), placeDo.placeName, ...names, copyInfoRemark]
      .filter(Boolean)
      .join('\n')
  })

  // One line for each person, with the parts that are not filled in left out. No sort type is
  // given, so the order is the default of groupMembers.
  signedIn('GET /vorti/activity/exportRealNameInfo', (call): string =>
    peopleOf(managedActivityOf(call), call)
      .map(({ nickname, realname, phone }) => [nickname, realname, phone].filter(Boolean).join(' '))
      .join('\n'),
  )

  signedIn('GET /vorti/actMember/outRemarkList', (call): string => {
    const activity = managedActivityOf(call)
    return activity.entries
      .filter(({ remarks }) => remarks?.length)
      .map((entry) => {
        // The filter above lets through only entries that have answers, so remarks is certain to
        // be there.
        const answers = entry.remarks!.map(({ key, value }) => `${key}：${value}`)
        return [memberRecord(activity, entry, call).nickname, ...answers].join(' ')
      })
      .join('\n')
  })

  // managedActivityOf runs while the path is being put together, so who may not manage the
  // activity gets no asset.
  signedIn('POST /vorti/trackAct/exportMemberExcel', (call): string =>
    privateAsset(`members/${managedActivityOf(call).activityId}/报名名单.csv`),
  )
}

/**
 * Each group is sorted by itself and the groups keep their own order; there is no sorting across
 * them.
 */
const peopleOf = (activity: Activity, call: Call, sortType?: number) =>
  activity.groups.flatMap((group) => groupMembers(activity, group, call, sortType))

/**
 * An empty list gives a sum of 0. cents is applied once to the whole sum, where the remainders of
 * adding decimals gather.
 */
const sumOf = (entries: Entry[]) => cents(entries.reduce((sum, { payAmount }) => sum + payAmount, 0))
