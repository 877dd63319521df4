import type { ActivityMember } from '@/api/activity'
import { SEX, type Sex } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import type { Activity } from '@/components/activity/activityDetails'
import { isFriend } from '@/components/activity/activityMembers'
import { shownName } from '@/components/member/memberActions'

// What a viewer reads and is offered on the row of a member.

type Viewer = Id | undefined

const isAhead = ({ details }: Activity) => !details.isOver && !details.isLiving

/** Who hides his name shows it only to managers and to himself. */
export function memberName(activity: Activity, member: ActivityMember, viewer: Viewer) {
  const isHidden = member.isHitInfo && !activity.isCanManageAct && !isSame(member.userId, viewer)
  return isHidden ? '神秘玩家' : shownName(activity, member)
}

/** The viewer can give his place to this member, who waits for one in the same group. */
export function isAbdicate(activity: Activity, member: ActivityMember) {
  const { isSign, curIsSubstitute, isAllowExchange, curUserApplyGroupId } = activity.details
  return Boolean(
    isSign &&
    isAhead(activity) &&
    !curIsSubstitute &&
    isAllowExchange &&
    isSame(member.groupId, curUserApplyGroupId) &&
    member.isSubstitute,
  )
}

/** A member takes his friend out of the list. Managers have the member's sheet for it. */
export function canCancelFriend(activity: Activity, member: ActivityMember, viewer: Viewer) {
  const isAllowed = isAhead(activity) && activity.details.isCanCancel && !activity.isCanManageAct
  return Boolean(isAllowed && isFriend(member) && isSame(member.userId, viewer))
}

/** The same among the friends of one member, where managers can do it too. */
export function canCancelListedFriend(activity: Activity, friend: ActivityMember, viewer: Viewer) {
  const isOpen = !activity.details.isOver || activity.canManageOverAct()
  return isOpen && !activity.details.isLiving && (isSame(friend.userId, viewer) || activity.isCanManageAct)
}

/** How many men and women there are. */
export function hangCount(friends: { sex: Sex }[] = []) {
  const maleCount = friends.filter(({ sex }) => sex === SEX.male).length
  return { maleCount, femaleCount: friends.length - maleCount }
}
