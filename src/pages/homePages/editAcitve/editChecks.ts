import type { ActivityDetails, ActivityGroupForm } from '@/api/activity'
import { MATCH_TYPE, ORGANIZER, PAYMENT } from '@/common/enums'
import { isAthletics } from '@/components/activity/activityKinds'
import {
  discountFault,
  freePlayFault,
  groupsFault,
  isMissing,
  teamsFault,
  trackFault,
} from '@/components/activity/form/checks'
import { type EditForm, isWholeTeamMatch, placesOf } from './editRecord'

/** What the fee of a group is called; nothing where it cannot be changed here. */
export function feeOf(paymentType: number, { id }: ActivityGroupForm) {
  if (paymentType === PAYMENT.prepaid) return '报名费用'
  // A new group needs its prepayment; what others have paid stays.
  return paymentType === PAYMENT.settledLater && !id ? '预付费用' : undefined
}

/** The first thing that keeps the form from being saved, as the user reads it. */
export function findFault(form: EditForm, details: ActivityDetails) {
  if (isMissing(form.activityTitle)) return '请输入活动标题'
  const fault = isAthletics(details)
    ? trackFault(form.trackActConfigDto, form.activityProjectDtoList)
    : signUpFault(form, details)
  if (fault) return fault
  if (isMissing(form.phone)) return '请输入联系电话'
  if (isMissing(form.wxCode)) return '请输入微信号'
}

function signUpFault(form: EditForm, details: ActivityDetails) {
  const { paymentType, freePlayCount, organizeType, isSupportFreePlay, teams } = form
  const places = placesOf(form, details)
  const groups = isWholeTeamMatch(details)
    ? form.activityGroupDoList.map((group) => ({ ...group, needMemberNum: places }))
    : form.activityGroupDoList
  const isTeams = details.matchDo?.matchType === MATCH_TYPE.teams
  const isGrouped = groups.length > 1
  const hasFreePlay = organizeType === ORGANIZER.club && isSupportFreePlay
  return (
    discountFault(form) ??
    (isTeams ? teamsFault(teams.maxMemberCount, teams.maxTeamCount, groups.length) : undefined) ??
    (hasFreePlay ? freePlayFault({ paymentType, freePlayCount, isGrouped, groups, places }) : undefined) ??
    groupsFault(groups, { isGrouped, feeOf: (group) => feeOf(paymentType, group) })
  )
}
