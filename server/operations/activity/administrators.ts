/*
 * Lets the senior managers of a club activity name, list and remove its temporary administrators.
 * The activity stores user ids while the pages send member ids, so each change is translated
 * through the club's member list.
 */
import type { ClubMember } from '@/api/club'
import type { PageResult } from '@/common/request'
import { activityOf, clubOf, managerRole, organizingClub } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import type { Activity } from '../../data/activities'
import type { Club } from '../../data/clubs'
import { memberRecord } from '../club/members'

const TEMPORARY = 3

/** Members of a club who help to run one of its activities. */
export function registerAdministrators({ signedIn }: Operations) {
  signedIn('GET /vorti/actTempAdmin/list', (call): ClubMember[] => {
    const { activity, club } = ownActivity(call)
    return membersIn(club, activity.adminIds, call)
  })

  signedIn('GET /vorti/actTempAdmin/listHistory', (call): PageResult<ClubMember> => {
    const club = clubOf(call)
    const earlier = call.data.activities.filter(({ settings }) => settings.clubId === club.id)
    // Somebody who helped in several activities is listed once.
    return pageOf(membersIn(club, [...new Set(earlier.flatMap(({ adminIds }) => adminIds))], call), call.query)
  })

  signedIn('POST /vorti/actTempAdmin/add', (call): void => {
    const { activity, club } = ownActivity(call)
    const memberIds = call.query.numbers('memberIdList')
    // The ids sent stand for the whole list: whoever is not among them no longer helps. Ids from
    // outside the club are dropped.
    activity.adminIds = club.members.filter(({ memberId }) => memberIds.includes(memberId)).map(({ userId }) => userId)
  })

  signedIn('POST /vorti/actTempAdmin/del', (call): void => {
    const { activity, club } = ownActivity(call)
    const member = club.members.find(({ memberId }) => memberId === call.query.number('memberId'))
    // An unknown member id matches nobody and leaves the list as it was.
    activity.adminIds = activity.adminIds.filter((id) => id !== member?.userId)
  })
}

/** Only its senior managers name others. */
function ownActivity(call: SignedInCall): { activity: Activity; club: Club } {
  // Temporary administrators are managers as well, so having a role is not enough and theirs is
  // ruled out.
  const activity = activityOf(call)
  const role = managerRole(activity, call)
  if (!role || role === TEMPORARY) fail('没有权限')
  return { activity, club: organizingClub(activity, call.data) ?? fail('仅俱乐部活动可设置临时管理员') }
}

/**
 * Follows the order of the club's list, and leaves out whoever is no longer a member.
 */
const membersIn = (club: Club, userIds: number[], call: SignedInCall) =>
  club.members.filter(({ userId }) => userIds.includes(userId)).map((member) => memberRecord(club, member, call))
