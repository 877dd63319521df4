/*
 * Stores the messages that an organiser sends about an activity and lists them again. Sending goes
 * through managedActivityOf, listing only through activityOf. Both work on activity.notices, which
 * sending keeps newest first, so listing needs no sort. Texting the members is an extra step after
 * the notice is stored.
 */
import type { ActivityNotice } from '@/api/activity'
import { SMS_KIND } from '@/common/enums'
import { activityOf, groupIn, managedActivityOf } from '../../access'
import { type Operations } from '../../call'
import { FREE } from '../../data/clubMoney'
import { participants } from '../../data/entries'
import { sendGroupSms } from '../../data/groupSms'
import { dateTimeText } from '../../time'

const WITH_SMS = 3

/** What an organiser tells the members of his activity. */
export function registerNotices({ open, signedIn }: Operations) {
  open('GET /vorti/activityNotify/getActivityNotify', (call): ActivityNotice[] => {
    const { notices, groups } = activityOf(call)
    // A notice with no groupIds names all groups of the activity; one with groupIds [2] names
    // group 2 only. Fields that may be absent go out as the text '[]', an empty JSON list.
    return notices.map((notice): ActivityNotice => ({
      id: notice.id,
      notifyContent: notice.notifyContent,
      placeArr: notice.placeArr ?? '[]',
      imgUrlsJsonStr: notice.imgUrlsJsonStr ?? '[]',
      createTime: dateTimeText(notice.time),
      groupList: groups
        .filter(({ groupId }) => !notice.groupIds.length || notice.groupIds.includes(groupId))
        .map(({ groupId: id, groupName: name }) => ({ id, name })),
    }))
  })

  signedIn('POST /vorti/activityNotify/sendNotify', (call): void => {
    const { query, now } = call
    const activity = managedActivityOf(call)
    const groupIds = query.numbers('groupIds')
    // The groups are looked up before anything is stored, so a lookup that throws leaves no notice
    // behind.
    for (const id of groupIds) groupIn(activity, id)
    const notifyContent = query.text('notifyContent')
    // The id is counted before the insertion: with two notices stored, the new one gets 3. This
    // stays unique only while notices are not removed.
    activity.notices.unshift({
      id: activity.notices.length + 1,
      notifyContent,
      time: now,
      groupIds,
      placeArr: query.text('placeArr'),
      imgUrlsJsonStr: query.text('imgUrlsJsonStr'),
    })
    if (query.number('notifyWay') !== WITH_SMS) return
    const people = participants(activity).filter(({ groupId }) => groupIds.includes(groupId))
    // A user can hold several entries, for instance for friends, and the set leaves him one
    // message.
    const userIds = [...new Set(people.map(({ userId }) => userId))]
    sendGroupSms(activity, { type: SMS_KIND.startNotice, payType: FREE, people: userIds, text: notifyContent }, call)
  })
}
