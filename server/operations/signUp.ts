/*
 * Turns sign-up forms into a list of persons and passes them to signUp, which the three sign-up
 * routes share. They differ in whether the signer is on the list, whether he joins the organiser
 * first, and how paying by WeChat is decided. The other routes supply what the form shows
 * beforehand: groups with their numbers, the activity with the user's discounts, the questions and
 * the insurance. The signer's real name, id number and sport level are stored on the user.
 */
import type { ActivityBaseInfo, ActivityRemarkParam } from '@/api/activity'
import type { HangPerson, RemarkAnswer, SignUpRequestParams } from '@/api/common'
import { type Call, fail, type Operations, type SignedInCall } from '../call'
import { type Activity, activityTime } from '../data/activities'
import { entriesOf } from '../data/entries'
import { isInsuranceOffered, joinOrganizer, type Person, signUp, withdrawOrder } from '../data/signUps'
import { activityDetails, currentUserData } from '../records/activityDetails'
import { clubOf } from '../records/organizer'
import { activityOf } from './activity'

/** What a member pays for the insurance of one activity. */
const PREMIUM = 5
const WECHAT = 1

/** Signing up for an activity, and the order for it. */
export function registerSignUp({ open, signedIn }: Operations) {
  open('GET /vorti/activity/getApplyInfo', (call) => {
    const activity = activityOf(call)
    const { isAllowQueue } = activity.settings
    // Copies each group and adds how many entries it has now; the stored groups stay as they are.
    const actGroups = activity.groups.map((group) => ({
      ...group,
      applyNum: entriesOf(activity, group.groupId).length,
    }))
    return { actGroups, actTime: activityTime(activity), isAllowQueue }
  })

  open('GET /vorti/activity/actBaseInfo', (call) => baseInfo(activityOf(call), call))
  open(
    'GET /vorti/activityRemark/getActRemark',
    (call): Partial<ActivityRemarkParam> => activityOf(call).settings.activityRemarkParamDto,
  )

  open('GET /vorti/insurance/confirmMemberInsure', (call) => {
    const activity = activityOf(call)
    // Where no insurance is offered the reply is empty, not an error.
    if (isInsuranceOffered(activity, call.now)) return { planId: activity.settings.insurePlanId, amount: PREMIUM }
  })

  signedIn('POST /vorti/activity/applyActivity', (call) => {
    const activity = activityOf(call)
    // Joining comes before signUp, so the sign-up already sees the user as he is afterwards.
    joinOrganizer(activity, call)
    return signUp(activity, [signer(call), ...friends(call)], isByWeChat(activity, call), call)
  })

  signedIn('POST /vorti/activity/newApplyActivity', (call) => {
    const activity = activityOf(call)
    // The signer is not on this list; the people come from hangPeopleDetails alone.
    return signUp(activity, friends(call), isByWeChat(activity, call), call)
  })

  signedIn('POST /vorti/actMember/aaActPayBond', (call) => {
    // Only a signupType of 2 leaves the signer out. With any other value, or none, he comes first
    // and his friends follow. The bond counts as paid by WeChat whatever payType says.
    const isWithSigner = call.query.number('signupType') !== 2
    return signUp(activityOf(call), [...(isWithSigner ? [signer(call)] : []), ...friends(call)], true, call)
  })

  signedIn('POST /vorti/activity/cancelApplyWithoutPay', (call) => withdrawOrder(call.query.text('orderSn'), call))

  signedIn('POST /vorti/clubMember/updateMemberSportLevel', ({ user, query }) => {
    // Without a sportId the level goes to sport 1, and a missing level is stored as 0.
    user.levels[query.number('sportId') ?? 1] = query.number('level') ?? 0
  })
}

/**
 * Both must hold: the activity has paymentType 2 and the request sends payType 1.
 */
function isByWeChat({ settings }: Activity, { query }: Call) {
  return settings.paymentType === 2 && query.number('payType') === WECHAT
}

/**
 * Adds to the activity's details what depends on the reader and the club. The details are spread
 * first, so the fields after them win. A visitor who is not signed in has no curSportLevel, and an
 * activity without a club gets 0 for the discount fields.
 */
function baseInfo(activity: Activity, call: Call): ActivityBaseInfo {
  const { user, data } = call
  const details = activityDetails(activity, call)
  const { isClubMember, discount, discountLevel } = currentUserData(activity, call)
  const club = clubOf(activity, data)
  return {
    ...details,
    organizerInfoDto: { ...details.organizerInfoDto, organizerName: details.organizerName },
    isOrganizer: details.isPublisher,
    isClubMember,
    discount,
    discountLevel,
    curSportLevel: user?.levels[activity.settings.sportId],
    // A pro club rates its members itself.
    curIsChangeSportLevel: club?.isPro && isClubMember ? 0 : 1,
    discountWay: club?.discountWay ?? 0,
    discountRange: club?.discountRange ?? 0,
    isHangDiscount: club?.isHangDiscount ?? 0,
    bondWay: activity.settings.bondWay,
  }
}

function signer({ user, query }: SignedInCall): Person {
  const { groupId, isHitInfo, memberRemarkList, realName, idNumber, trackActMemberProjectDoList } =
    query.record<SignUpRequestParams>()
  // The next form starts with them.
  if (realName) user.realName = realName
  // Name and number are written before the group is checked and before signUp runs, so they stay
  // on the user even if the sign-up is refused. Empty values do not overwrite stored ones.
  if (idNumber) user.idNumber = idNumber
  const projects = trackActMemberProjectDoList?.map(({ sysProjectName }) => sysProjectName)
  return {
    userId: user.userId,
    groupId: groupIdOf(groupId),
    isHitInfo,
    remarks: answers(memberRemarkList),
    projects: projects?.length ? projects : undefined,
  }
}

/**
 * Each friend carries the signer's userId, so his entry can be traced to the member who pays. The
 * friend object marks the person as a guest and holds his own details under the names used by the
 * entries.
 */
function friends({ user, query }: SignedInCall): Person[] {
  const { hangPeopleDetails = [] } = query.record<SignUpRequestParams>()
  return hangPeopleDetails.map((friend: HangPerson) => {
    const { groupId, memberRemarkList, nick_name: nickname, sex, level, realName: realname, idNumber } = friend
    return {
      userId: user.userId,
      groupId: groupIdOf(groupId),
      remarks: answers(memberRemarkList),
      friend: { nickname, sex, level, realname, idNumber },
    }
  })
}

/**
 * A missing id, 0 and text that is no number all fail here; "12" becomes 12.
 */
const groupIdOf = (id: unknown) => Number(id) || fail('请选择分组！')
const answers = (list: RemarkAnswer[] = []) => list.map(({ key, value }) => ({ key, value }))
