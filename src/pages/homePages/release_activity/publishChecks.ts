/*
 * Finds the first thing that is wrong with a filled form and answers it as the text for the user,
 * or undefined when nothing is. The checks are chained, so a later one speaks only when those
 * before it found nothing. `insuranceFault` stands apart from `findFault`: a caller has to ask
 * both.
 */
import { GROUPING, KIND, MATCH_TYPE, ORGANIZER, PAYMENT } from '@/common/enums'
import {
  contactFault,
  discountFault,
  freePlayFault,
  groupsFault,
  isMissing,
  teamsFault,
  trackFault,
} from '@/components/activity/form/checks'
import type { PublishMode } from './modes'
import { groupsOf, placesOf, type PublishForm } from './record'
import { SAME_DAY } from './times'

/** Members buy the insurance when they sign up: which one, and in whose name, must be known. */
export const needsPlan = ({ paymentType, isBuyInsure, isUnifyBuyInsure }: PublishForm) =>
  paymentType === PAYMENT.prepaid && Boolean(isBuyInsure) && !isUnifyBuyInsure

export function insuranceFault(form: PublishForm) {
  if (!needsPlan(form)) return
  if (isMissing(form.insurePlanId)) return '请选择保险产品'
  if (isMissing(form.actInsuranceApplicantDo?.insName)) return '请填写投保人'
}

/** The first thing that keeps the form from being published, as the user reads it. */
export function findFault(form: PublishForm, mode: PublishMode, isTrack: boolean) {
  // On a track the projects are checked in place of fees and groups; contacts come last either
  // way.
  return (
    basicFault(form, mode) ??
    timeFault(form, mode) ??
    (isTrack ? trackFault(form.trackActConfigDto, form.activityProjectDtoList) : signUpFault(form, mode)) ??
    contactFault(form)
  )
}

function basicFault(form: PublishForm, { word }: PublishMode) {
  if (isMissing(form.activityAvatar)) return `请上传${word}封面图`
  if (isMissing(form.activityTitle)) return '标题不能为空'
  if (isMissing(form.placeDo.placeName)) return '请选择场馆'
  // A training is done here, since `ownOf` clears its organiser and club and the checks below
  // would stop it.
  if (form.type === KIND.training) return isMissing(form.coachId) ? '请选择教练' : undefined
  if (isMissing(form.organizeType)) return '请选择组织者类型'
  if (form.organizeType === ORGANIZER.club && isMissing(form.clubId)) return '请选择俱乐部'
}

function timeFault(form: PublishForm, { word }: PublishMode) {
  const { startTimeList: start, endTimeList: end } = form
  if (!form.isWeekPublish && !form.dateList.length) return `请选择${word}日期`
  if (!start) return '请选择开始时间'
  if (!end) return '请选择结束时间'
  const [day, ...time] = end
  // Two-digit texts compare like times: "09,30" lies before "10,00". An equal time is a fault too,
  // while an end on the next day passes at any hour.
  if (day === SAME_DAY && start.join() >= time.join()) return '结束时间不得早于开始时间'
  if (isMissing(form.cancelApplyDeadline)) return '请选择取消报名截止时间'
}

const FEES: Partial<Record<number, string>> = { [PAYMENT.prepaid]: '报名费用', [PAYMENT.settledLater]: '预付费用' }

function signUpFault(form: PublishForm, mode: PublishMode) {
  const groups = groupsOf(form)
  const isGrouped = form.activityType === GROUPING.groups
  const isTeams = mode.match?.matchType === MATCH_TYPE.teams
  const { paymentType, freePlayCount, maxMemberCount, maxTeamCount } = form
  const places = placesOf(form, mode)
  // Teams without groups have one group whose size follows from the match: 5 a team and 4 teams
  // make 20 places.
  const counted = isTeams && !isGrouped ? groups.map((group) => ({ ...group, needMemberNum: places })) : groups
  return (
    discountFault(form) ??
    (paymentType === PAYMENT.aa && isMissing(form.bond) ? '请输入保证金金额' : undefined) ??
    (isTeams ? teamsFault(maxMemberCount, maxTeamCount, groups.length) : undefined) ??
    (form.isSupportFreePlay ? freePlayFault({ paymentType, freePlayCount, isGrouped, groups, places }) : undefined) ??
    groupsFault(counted, {
      isGrouped,
      // A payment type that `FEES` lacks gives undefined, so no fee is named for it.
      feeOf: () => FEES[paymentType],
      maxMemberCount: isTeams ? maxMemberCount : undefined,
    })
  )
}
