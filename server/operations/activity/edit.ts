/*
 * Changes an activity that is already published: its settings, its groups, its time and whether it
 * is paused. Both change routes lead to `change`, which makes all its checks before it writes
 * anything, then merges the form into the settings and rebuilds the groups. Entries refer to their
 * group by groupId, so known groups must keep their ids through an edit. Deleting a group is a
 * separate request that is refused while anybody is in it.
 */
import type { ActivityEditForm, ActivityGroupForm, changeActivityNotify } from '@/api/activity'
import { ACTIVITY_STATUS } from '@/common/enums'
import { heldActivity, managedActivityOf, managerRole } from '../../access'
import { fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import type { Activity } from '../../data/activities'
import { entriesOf } from '../../data/entries'
import { groupFrom, settingsFrom, trackGroup } from '../../data/publishing'
import { groupForm, publishForm } from '../../records/publishForm'
import { chinaTime, DAY, momentOf } from '../../time'

/** Changing an activity that is published. */
export function registerEdit({ signedIn }: Operations) {
  signedIn('GET /vorti/activity/getGroupInfo', (call): ActivityGroupForm[] =>
    managedActivityOf(call).groups.map(groupForm),
  )

  signedIn('POST /vorti/activityGroup/delActGroup', (call): void => {
    const groupId = call.query.number('id')
    // The request names just the group, so the activity is searched by it and the manager's role
    // is checked afterwards.
    const activity = call.data.activities.find(({ groups }) => groups.some((group) => group.groupId === groupId))
    if (!activity) fail('分组不存在')
    if (!managerRole(activity, call)) fail('没有权限')
    if (entriesOf(activity, groupId!).length) fail('该分组已有成员报名，无法删除')
    // One group has to remain, since other code takes the first group for granted, as `change`
    // does for a track activity.
    if (activity.groups.length === 1) fail('至少保留一个分组，请先保存新增的分组，再删除')
    activity.groups = activity.groups.filter((group) => group.groupId !== groupId)
  })

  signedIn('POST /vorti/activity/changeActivityNotify', (call): ReplyOf<typeof changeActivityNotify> => change(call))
  signedIn('POST /vorti/activity/changeTrackAct', (call): ReplyOf<typeof changeActivityNotify> => change(call))

  signedIn('GET /vorti/activity/pauseActivity', (call): void => {
    const isPaused = call.query.flag('status')
    heldActivity(managedActivityOf(call)).activityStatus = isPaused ? ACTIVITY_STATUS.paused : ACTIVITY_STATUS.open
  })
}

function change(call: SignedInCall): { tips?: string } {
  const activity = heldActivity(managedActivityOf(call))
  const form = call.query.record<ActivityEditForm>() as ActivityEditForm
  // Else it could be called off, and its members paid back by money that is spent.
  if (form.isChangeTime && activity.paidOut) fail('活动已结束不可操作')
  // The wanted sizes by group id. New groups in the form match no existing id and so play no part
  // in the check below.
  const places = Object.fromEntries(
    form.activityGroupDoList.map(({ id, needMemberNum }) => [id, Number(needMemberNum)]),
  )
  // With 10 places and 8 entries the size may go down to 8. With 6 places and 8 entries two are
  // waiting, so 6 is the limit. A group that the form lacks gives undefined, which is never less
  // than a number, and passes.
  const isTooSmall = activity.groups.some(({ groupId, needMemberNum }) => {
    // Who is waiting has no place to lose.
    return places[groupId]! < Math.min(needMemberNum, entriesOf(activity, groupId).length)
  })
  // Sent back as a tip in a normal reply, not as a failure. Nothing has been changed up to here.
  if (isTooSmall && !activity.settings.trackActConfigDto) return { tips: '报名人数不能小于已报名人数，请重新修改' }

  // Read before the assignment below, which would overwrite them.
  const { activityRemarkParamDto: questions, sportId, clubId, coachId, paymentType, bond } = activity.settings
  // What the form does not hold stays as it was.
  const settings = settingsFrom({ ...publishForm(activity), ...form })
  // These five are put back last, so an edit cannot alter them even if the form holds other
  // values.
  Object.assign(activity.settings, settings, { sportId, clubId, coachId, paymentType, bond })
  if (!form.activityRemarkParamDto.activityRemarkDtoList) activity.settings.activityRemarkParamDto = questions
  if (form.isChangeTime) move(activity, form)
  if (settings.trackActConfigDto) Object.assign(activity.groups[0]!, trackGroup(settings))
  else {
    // New groups are numbered on from the highest id in use: activity 12 with groups 1200 and 1203
    // gives 1204 to the next one.
    let last = Math.max(activity.activityId * 100, ...activity.groups.map(({ groupId }) => groupId))
    // Groups are deleted one by one: what the form does not know, somebody else has added since it was opened.
    const added = activity.groups.filter(({ groupId }) => !(groupId in places))
    // The new array is complete before it replaces activity.groups, so this still looks at the old
    // groups. A form group that was deleted in the meantime is not known any more and gets a new
    // id.
    const isKnown = (id: unknown) => activity.groups.some(({ groupId }) => groupId === Number(id))
    activity.groups = [
      ...form.activityGroupDoList.map((group) => groupFrom(group, isKnown(group.id) ? Number(group.id) : ++last)),
      ...added,
    ]
  }
  const { maxTeamCount, maxMemberCount } = form.matchDo
  if (activity.match) Object.assign(activity.match, { maxTeamCount, maxMemberCount })
  return {}
}

function move(activity: Activity, { startTimeList, endTimeList }: ActivityEditForm) {
  const start = momentFrom(startTimeList as string[], activity.start)
  // The end is sought near the new start, not the old one, so that it follows an activity moved
  // across the turn of the year.
  activity.end = momentFrom(endTimeList as string[], start)
  activity.start = start
}

/** "周六 01-02" names no year: that of the first such day from the day before the present one on. */
function momentFrom([day = '', hour, minute]: string[], near: number) {
  const date = day.split(' ')[1]
  // Going back one day keeps 12-31 in the old year when `near` is January 1. The other way round,
  // 01-02 near 2025-12-31 first gives 2025-01-02, which is more than two days earlier, so the next
  // line moves it to 2026.
  const year = chinaTime(near - DAY).year()
  const moment = momentOf(`${year}-${date}`, `${hour}:${minute}`)
  return moment < near - 2 * DAY ? momentOf(`${year + 1}-${date}`, `${hour}:${minute}`) : moment
}
