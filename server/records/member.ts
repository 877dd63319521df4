import type { ActivityMember } from '@/api/activity'
import { managerRole, organizingClub, userWith } from '../access'
import type { Call } from '../call'
import type { Activity, Entry, Group } from '../data/activities'
import { membership } from '../data/clubs'
import { entriesOf, friendEntries, isWaiting, ownEntry } from '../data/entries'
import { dateTimeText } from '../time'
import { avatarOf } from './activityCard'

const FRIEND = 2
const MEMBER = 1
export const HIDDEN_NAME = '神秘玩家'

/**
 * A signed-up person in the lists of an activity. Only its managers see phone numbers, and only they and he himself
 * what he paid and answered, and who hides behind "神秘玩家".
 */
export function memberRecord(activity: Activity, entry: Entry, call: Call): ActivityMember {
  const { data } = call
  const { sportId, isRealName, isShowRealName } = activity.settings
  const { friend } = entry
  const user = userWith(entry.userId, data)
  const member = friend ? undefined : membership(organizingClub(activity, data), entry.userId)
  const isManager = Boolean(managerRole(activity, call))
  const isKnown = isManager || entry.userId === call.user?.userId
  const isHidden = Boolean(entry.isHitInfo) && !isKnown
  const isNamed = isKnown || (isRealName && isShowRealName && !isHidden)
  return {
    targetId: entry.id,
    memberId: entry.id,
    userId: entry.userId,
    clubMemberId: member?.memberId,
    memberType: friend ? FRIEND : MEMBER,
    isHangPeople: friend ? 1 : 0,
    groupId: entry.groupId,
    nickname: isHidden ? HIDDEN_NAME : (friend?.nickname ?? user?.nickName ?? ''),
    realname: isNamed ? (friend ? friend.realname : user?.realName) : undefined,
    avatar: (!isHidden && user?.avatar) || '',
    phone: isManager ? (friend ? friend.phone : user?.phone) : undefined,
    sex: friend?.sex ?? user?.sex ?? 0,
    level: friend?.level ?? user?.levels[sportId] ?? 0,
    isVortiRank: friend ? undefined : user?.isVortiRank,
    yxsRank: friend ? undefined : user?.yxsRank,
    clubDiscountLevel: member?.discountLevel || undefined,
    isSubstitute: isWaiting(activity, entry) ? 1 : 0,
    isFirstJoin: data.activities.some((one) => one.start < activity.start && ownEntry(one, entry.userId)) ? 0 : 1,
    isHitInfo: entry.isHitInfo ?? 0,
    isReplace: entry.isReplace ?? 0,
    enrollChannel: entry.enrollChannel,
    isCurrBuyedInsure: entry.isBoughtInsure ?? 0,
    payStatus: entry.payStatus,
    payType: entry.payType,
    payAmount: isKnown ? entry.payAmount : undefined,
    replaceUserAvatar: entry.isReplace === 1 ? avatarOf(activity.publisherId, data) : undefined,
    trackProjectNames: entry.projects?.join('、'),
    actApplyRemarkDtoList: (isKnown && entry.remarks) || [],
    createTimeS: dateTimeText(entry.createdAt),
  }
}

/**
 * The people of a group, those who wait last. Friends stand in rows of their own where the club wants it so,
 * else with the member who brought them. `sortType` 2 and 3 order by level, up and down.
 */
export function groupMembers(activity: Activity, group: Group, call: Call, sortType = 1): ActivityMember[] {
  const isExpanded = organizingClub(activity, call.data)?.isExpandHang ?? 1
  const people = entriesOf(activity, group.groupId)
    .filter((entry) => isExpanded || !entry.friend || !ownEntry(activity, entry.userId))
    .map((entry): ActivityMember => ({
      ...memberRecord(activity, entry, call),
      hangPeopleList: entry.friend
        ? []
        : friendEntries(activity, entry.userId).map((friend) => memberRecord(activity, friend, call)),
    }))
  const direction = { 2: 1, 3: -1 }[sortType] ?? 0
  return people.toSorted((a, b) => Number(a.isSubstitute) - Number(b.isSubstitute) || direction * (a.level - b.level))
}
