import { groupListWithInitMember } from '@/api/activity'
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
