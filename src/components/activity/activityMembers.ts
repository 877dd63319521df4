import { applyMemberListByGroup } from '@/api/activity'
import type { Id } from '@/common/request'

/** Everybody who is signed up, friends and those who wait included; null when that is not known. */
export async function loadMembers(activityId: Id) {
  const reply = await applyMemberListByGroup({ activityId })
  return reply && (reply.applyMemberList ?? []).flatMap(({ memberList = [] }) => memberList)
}
