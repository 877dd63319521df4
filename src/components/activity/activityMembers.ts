import { type ActivityMember, type ActivityMemberGroup, groupListWithInitMember } from '@/api/activity'
import { MEMBER_KIND } from '@/common/enums'
import { type Id, listOf } from '@/common/request'

/**
 * Everybody who is signed up, those who wait included, as every member may read it; null when that is not known. Some
 * clubs have no rows for friends: these stand with who signed them up.
 */
export async function loadMembers(activityId: Id) {
  const groups = await groupListWithInitMember({ activityId, pageSize: 1000 })
  return (
    groups &&
    listOf(groups).flatMap(({ memberList = [] }) =>
      memberList.flatMap((member) => [member, ...(member.hangPeopleList ?? [])]),
    )
  )
}

/** What a change has made of a member; nothing when he is no longer there. */
export type MemberEdit = (member: ActivityMember) => ActivityMember | undefined

/** The groups as a change has left them: lists show it at once. */
export const withEdit = <Group extends ActivityMemberGroup>(groups: Group[], edit: MemberEdit) =>
  groups.map((group): Group => ({ ...group, memberList: group.memberList?.flatMap((member) => edit(member) ?? []) }))

/** A friend whom a member signed up. Not every list sends both marks. */
export function isFriend({ memberType, isHangPeople }: ActivityMember) {
  return memberType === MEMBER_KIND.friend || Boolean(isHangPeople)
}
