/*
 * Shows a manager how his activity went: who cancelled, how many people and how much money came
 * in, and a log of what happened. There is no separate log to maintain. The events are put
 * together on request from the entries, cancellations and notices that the activity holds, so the
 * log changes whenever those lists do. All routes require managedActivityOf and only read.
 */
import type { ActivityOperationEntry, ActivityStatData, CancelledMember } from '@/api/activity'
import type { PageResult } from '@/common/request'
import { managedActivityOf, organizingClub, userWith } from '../../access'
import { type Operations, pageOf } from '../../call'
import { membership } from '../../data/clubs'
import { countPeople, groupOf } from '../../data/entries'
import { billOf, incomes } from '../../records/bill'
import { memberRecord } from '../../records/member'
import { dateTimeText } from '../../time'

/**
 * Common shape for events of different origin, so that they can be sorted together by time.
 */
interface Deed {
  userId: number
  time: number
  text: string
}

type Income = NonNullable<ActivityStatData['incomeFlowDataList']>[number]

/** What an organiser learns about his activity: who has gone, what came in, and what was done. */
export function registerStatistics({ signedIn }: Operations) {
  signedIn('GET /vorti/actOperation/memberCancelList', (call): PageResult<CancelledMember> => {
    const activity = managedActivityOf(call)
    // toSorted returns a new array, so the stored order of cancelled entries is left alone.
    const latest = activity.cancelled.toSorted((a, b) => b.cancelledAt - a.cancelledAt)
    return pageOf(
      latest.map((entry): CancelledMember => {
        // The cancelled entry is passed like a current one; what concerns the cancellation itself
        // is read from the entry below. Somebody without a membership in the organizing club gets
        // no discountLevel.
        const { nickname, avatar, sex, phone, memberType, level } = memberRecord(activity, entry, call)
        const { payStatus, payType, isReplace, cancelledAt } = entry
        return {
          ...{ avatar, sex, phone, memberType, payStatus, payType, isReplace },
          nickName: nickname,
          sportLevel: level,
          discountLevel: membership(organizingClub(activity, call.data), entry.userId)?.discountLevel,
          groupName: activity.groups.length > 1 ? groupOf(activity, entry.groupId).groupName : undefined,
          createTime: dateTimeText(cancelledAt),
        }
      }),
      call.query,
    )
  })

  signedIn('GET /vorti/activity/getActBaseData', (call): ActivityStatData => {
    const activity = managedActivityOf(call)
    // The exposure and click figures are computed from the activity's id alone: activity 5 shows
    // 320 and 35 however often it is opened. The head count and the income come from the
    // activity's own data.
    return {
      memberCount: countPeople(activity),
      totalAmount: billOf(activity).incomeFlow,
      exposureCount: 40 * activity.activityId + 120,
      clickCount: 3 * activity.activityId + 20,
      incomeFlowDataList: incomes(activity, call).map(({ objectName: nickName = '', amount, createTime }): Income => ({
        nickName,
        amount,
        payTime: createTime,
      })),
    }
  })

  signedIn('GET /vorti/activity/getActOperateData', (call): PageResult<ActivityOperationEntry> => {
    const activity = managedActivityOf(call)
    // Several entries of one user give several lines, one for each. Somebody who cancelled appears
    // through the cancelled list with the time he left. Notices carry no sender, so they are put
    // down to the publisher.
    const done: Deed[] = [
      ...activity.entries.map(({ userId, createdAt }): Deed => ({ userId, time: createdAt, text: '报名活动' })),
      ...activity.cancelled.map(({ userId, cancelledAt }): Deed => ({ userId, time: cancelledAt, text: '取消报名' })),
      ...activity.notices.map(({ time }): Deed => ({ userId: activity.publisherId, time, text: '发送活动通知' })),
    ]
    // The three kinds are merged and sorted before paging; otherwise a page would show them in
    // blocks instead of by time.
    return pageOf(
      done
        .toSorted((a, b) => b.time - a.time)
        .map(({ userId, time, text }): ActivityOperationEntry => {
          const user = userWith(userId, call.data)
          // A user who cannot be found still keeps his line, with empty name and avatar, so the
          // log has no gaps.
          const [avatar, nickName] = [user?.avatar ?? '', user?.nickName ?? '']
          return { avatar, nickName, createTime: dateTimeText(time), keyContent: text }
        }),
      call.query,
    )
  })
}
