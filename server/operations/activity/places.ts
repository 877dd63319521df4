/*
 * Changes who holds which place in an activity: giving a place up, swapping it with somebody who
 * waits, moving people between groups, and calling the whole activity off. Handlers first find the
 * activity and entry with the access helpers, then refuse what the rules forbid, and change data
 * last. The changes themselves go through leave, moveEntry and callOff, except the swap, which is
 * done here on activity.entries.
 */
import {
  activityOf,
  entryIn,
  entryOf,
  groupIn,
  heldActivity,
  managedActivityOf,
  managedEntryOf,
  managerRole,
} from '../../access'
import { fail, type Operations } from '../../call'
import { callOff } from '../../data/callOff'
import { isWaiting, moveEntry, ownEntry } from '../../data/entries'
import { leave } from '../../data/signUps'

/** Who gives his place up or away, and who plays in which group. */
export function registerPlaces({ signedIn }: Operations) {
  signedIn('POST /vorti/activity/cancelApply', (call): void => {
    const userId = call.query.number('userId')
    // With a userId somebody else is being removed, which needs a manager; without one the caller
    // removes himself. The two error texts below follow the same distinction.
    const activity = userId ? managedActivityOf(call) : activityOf(call)
    leave(
      activity,
      ownEntry(activity, userId ?? call.user.userId) ?? fail(userId ? '该用户已取消报名' : '您还没有报名'),
      call,
    )
  })

  signedIn('POST /vorti/activity/cancelHang', (call): void => {
    const { activity, entry } = entryOf(call, 'targetId')
    // managerRole is asked only if the entry is not the caller's own, so a user may withdraw his
    // own friends without any role.
    if (entry.userId !== call.user.userId && !managerRole(activity, call)) fail('没有权限')
    leave(activity, entry, call)
  })

  signedIn('POST /vorti/activity/cancelExchange', (call): void => {
    const activity = activityOf(call)
    const { entries, settings, start } = activity
    const giver = ownEntry(activity, call.user.userId) ?? fail('您还没有报名')
    const taker = entries.find(({ id }) => id === call.query.number('toTargetId')) ?? fail('对方已取消报名')
    if (!settings.isAllowExchange || start <= call.now) fail('该活动当前不可让位')
    // Nobody takes a place that its owner has not given.
    if (isWaiting(activity, giver)) fail('您还在等位，没有名额可让')
    // The taker must wait in the giver's group, since the swap changes positions and leaves both
    // groupIds as they are.
    if (!isWaiting(activity, taker) || taker.groupId !== giver.groupId) fail('对方不在等位')
    // Both positions are read before either is overwritten. With the giver at 2 and the taker at
    // 9, index 2 receives the taker and index 9 the giver; the length of the list stays the same.
    const [from, to] = [entries.indexOf(giver), entries.indexOf(taker)]
    Object.assign(entries, { [from]: taker, [to]: giver })
  })

  signedIn('POST /vorti/activity/stopActivity', (call): void => {
    const activity = heldActivity(managedActivityOf(call))
    if (activity.competition) fail('请在比赛页面取消比赛')
    if (activity.end <= call.now) fail('活动已结束不可操作')
    callOff(activity, call.query.text('cancelReason'), call)
  })

  signedIn('POST /vorti/actMember/changeMemberGroupBatch', (call): void => {
    const activity = managedActivityOf(call)
    const group = groupIn(activity, call.query.number('newGroupId'))
    const { memberInfoList = [] } = call.query.record<{ memberInfoList: { targetId: number }[] }>()
    // All entries are looked up before the first is moved, so a targetId that fails the lookup
    // leaves nobody half moved.
    const moved = memberInfoList.map(({ targetId }) => entryIn(activity, Number(targetId)))
    for (const entry of moved) moveEntry(activity, entry, group)
  })

  signedIn('POST /vorti/actMember/changeMemberGroup', (call): void => {
    const { activity, entry } = managedEntryOf(call, 'targetId')
    moveEntry(activity, entry, groupIn(activity, call.query.number('newGroupId')))
  })
}
