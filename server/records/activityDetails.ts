/*
 * Builds two records for the page of one activity: activityDetails with everything about it, and
 * currentUserData with the viewer's role, discount and athletics entries. Both depend on the user
 * in the call, who may be missing; the lookups then find no entry and the fields fall back to
 * their defaults. Small helpers each return a part of the record, and activityDetails spreads
 * these parts over the activity's settings.
 */
import type { ActivityCurrUserData, ActivityDetails, AthleticsSignUp, LevelBounds } from '@/api/activity'
import { FREE_PLAY, PAY_STATUS } from '@/common/enums'
import { isPublisher, managerRole, organizingClub, userWith } from '../access'
import { pageCode } from '../assets'
import { type Call, distanceTo } from '../call'
import { codedPhone } from '../phone'
import {
  type Activity,
  activityTime,
  isInEarlyDiscount,
  levelRange,
  opensAt,
  receiveStatus,
  showCost,
} from '../data/activities'
import { memberDiscount, membership } from '../data/clubs'
import {
  friendEntries,
  groupOf,
  isCanCancel,
  isUnpaid,
  isFull,
  isOpenToCancel,
  isWaiting,
  needMemberNum,
  ownEntry,
  participants,
} from '../data/entries'
import { planWith } from '../data/insurancePlans'
import { ownPolicy, policyOf } from '../data/managerInsurances'
import { isDrawn } from '../data/raffles'
import { isQueueOpen } from '../data/signUps'
import { chinaTime, dateText, timeText, weekday } from '../time'
import { avatarOf } from './activityCard'
import { matchRecord } from './match'
import { organizerRecord } from './organizer'

/**
 * Moments are kept in milliseconds; the fields divided by this go out in seconds.
 */
const SECOND = 1000

/** An activity with the viewer's own standing in it. */
export function activityDetails(activity: Activity, call: Call): ActivityDetails {
  const { activityId, settings, activityStatus, entries, groups, costs, album } = activity
  const policy = policyOf(activity, call.data)
  const { placeDo } = settings
  // The order matters, since later fields replace earlier ones of the same name. The settings come
  // first so that the coded phone and the policy's insurePlanId win over the values stored there;
  // with the settings last, the plain phone number would go out. Friends and entries with
  // isHitInfo keep their place in the avatar list with an empty avatar, so its length equals
  // applyMemberNum. isSubstitute needs both a full activity and an open queue.
  return {
    ...settings,
    activityId,
    activityStatus,
    pubChannel: 0,
    matchDo: matchRecord(activity, call) ?? null,
    phone: codedPhone(settings.phone),
    activityQrcode: pageCode(`pages/homePages/activity_details?scene=${activityId},1`),
    ...organizerRecord(activity, call.data),
    ...timeFields(activity, call.now),
    ...placeDo,
    activityAddress: placeDo.address,
    distance: distanceTo(placeDo, call.query),
    showCost: showCost(activity),
    totalCost: groupOf(activity).applyAmount,
    isInEarlyDiscount: isInEarlyDiscount(activity, call.now) ? 1 : 0,
    aaActivityCostDo: costs ?? null,
    isNotify: costs || activity.dues ? 1 : 0,
    isSendPayNotify: activity.dues ? 1 : 0,
    receiveStatus: receiveStatus(activity),
    needMemberNum: needMemberNum(activity),
    applyMemberNum: participants(activity).length,
    costMemberNum: participants(activity).length,
    groupCount: groups.length,
    ...sexCounts(activity, call),
    ...levelBounds(activity),
    allApplyerAvatarList: participants(activity).map(({ userId, friend, isHitInfo }): { avatar: string } => ({
      avatar: friend || isHitInfo ? '' : avatarOf(userId, call.data),
    })),
    isSubstitute: isFull(activity, call.user?.userId) && isQueueOpen(activity, call.now) ? 1 : 0,
    freePlayApplyCount: entries.filter(({ payType }) => payType === FREE_PLAY).length,
    albumStatus: album.status,
    isOpenEvaluate: organizingClub(activity, call.data)?.isOpenEvaluate ?? 1,
    isRaffle: isDrawn(activity) ? 1 : 0,
    insurancePlanDo: planWith(settings.insurePlanId),
    actInsuranceApplicantDo: managerRole(activity, call)
      ? { insName: activity.policyHolder ?? userWith(activity.publisherId, call.data)?.nickName }
      : null,
    clubInsureType: ownPolicy(activity, call.data) ? 1 : undefined,
    isOpenClubInsure: policy ? 1 : 0,
    insurePlanId: policy?.id ?? settings.insurePlanId,
    ...viewerFields(activity, call),
  }
}

function timeFields(activity: Activity, now: number) {
  const { start, end } = activity
  // An opening of 0 means that no time is set: isInOpenSignTime is then 1 and openSignTimeS stays
  // blank.
  const opening = opensAt(activity)
  // The start belongs to the activity and the end does not: at the very moment of the end isLiving
  // is 0 and isOver is 1, so the two are never both 1. isExtendNextDay compares the dates as text,
  // so 22:00 to 01:00 gives 1, and so does an end at midnight.
  return {
    activityTime: activityTime(activity),
    activityDate: dateText(start),
    startTime: timeText(start),
    endDate: dateText(end),
    endTime: timeText(end),
    actStartTimeTamp: start / SECOND,
    startTimeList: pickerTime(start),
    endTimeList: pickerTime(end),
    isExtendNextDay: dateText(start) === dateText(end) ? 0 : 1,
    isOver: end <= now ? 1 : 0,
    isLiving: start <= now && now < end ? 1 : 0,
    isInOpenSignTime: opening <= now ? 1 : 0,
    openSignTimeS: opening ? chinaTime(opening).format('MM-DD HH:mm') : '',
  } satisfies Partial<ActivityDetails>
}

/** As the columns of the edit form's time picker hold it. */
function pickerTime(moment: number) {
  // Goes through chinaTime, so the columns do not depend on the time zone the server runs in.
  const time = chinaTime(moment)
  return [`${weekday(moment)} ${time.format('MM-DD')}`, time.format('HH'), time.format('mm')]
}

function sexCounts(activity: Activity, { data }: Call) {
  // A friend's entry carries the userId of whoever signed him up, so the friend's own sex is asked
  // first and the account's only without one.
  const sexes = participants(activity).map(({ userId, friend }) => friend?.sex ?? userWith(userId, data)?.sex)
  const maleCount = sexes.filter((sex) => sex === 1).length
  // Taken as the remainder, so both counts add up to the number of participants; an entry whose
  // sex is not known is counted here.
  const femaleCount = sexes.length - maleCount
  return { maleCount, femaleCount }
}

function levelBounds(activity: Activity): LevelBounds {
  const { levelLower, levelUpper } = levelRange(activity)
  // With several groups, one range for the whole activity serves both sexes. Only a single group
  // can give men and women bounds of their own.
  if (activity.groups.length > 1) {
    return {
      maleLevelLower: levelLower,
      maleLevelUpper: levelUpper,
      femaleLevelLower: levelLower,
      femaleLevelUpper: levelUpper,
    }
  }
  const { maleLevelLower, maleLevelUpper, femaleLevelLower, femaleLevelUpper } = groupOf(activity)
  return { maleLevelLower, maleLevelUpper, femaleLevelLower, femaleLevelUpper }
}

function viewerFields(activity: Activity, { user, data, now }: Call) {
  // Undefined for a visitor and for somebody who has not signed up himself, though he may still
  // have entries for friends.
  const entry = ownEntry(activity, user?.userId)
  const due = activity.dues?.find(({ userId }) => userId === user?.userId)
  // The test against undefined also lets TypeScript know, wherever isToBePaid holds, that entry
  // exists; entry.expiresAt below depends on it.
  const isToBePaid = entry !== undefined && isUnpaid(entry)
  // Missing data falls to the harmless side: isPay is 0 only when a due exists and is not yet
  // paid, and isAutoJoin is 1 without a club. The expiry is rounded down to whole seconds, and an
  // unpaid entry without one gives 0. Friends count in currUserHangCount only once they are no
  // longer unpaid.
  return {
    isPublisher: isPublisher(activity, { user, data }) ? 1 : 0,
    currentUserIsAdmin: managerRole(activity, { user, data }) ? 1 : 0,
    isClubMember: membership(organizingClub(activity, data), user?.userId) ? 1 : 0,
    isAutoJoin: organizingClub(activity, data)?.isAutoJoin ?? 1,
    currUserHangCount: friendEntries(activity, user?.userId).filter((one) => !isUnpaid(one)).length,
    isSign: entry ? 1 : 0,
    curIsSubstitute: entry && isWaiting(activity, entry) ? 1 : 0,
    curUserApplyGroupId: entry?.groupId ?? null,
    // Absent unless there is something to pay: only the value 0 marks an unpaid order.
    curWxPayStatus: isToBePaid ? PAY_STATUS.unpaid : undefined,
    payExpirationTime: isToBePaid ? Math.floor((entry.expiresAt ?? 0) / SECOND) : undefined,
    curPayType: entry?.payType ?? null,
    // Without a place of his own he may have signed up friends.
    isCanCancel: (entry ? isCanCancel(activity, entry, now) : isOpenToCancel(activity, now)) ? 1 : 0,
    isCurrBuyedInsure: entry?.isBoughtInsure ?? 0,
    unitCost: due?.amount ?? 0,
    isPay: due && !due.isPaid ? 0 : 1,
  } satisfies Partial<ActivityDetails>
}

/** The viewer's role and prices in an activity. */
export function currentUserData(activity: Activity, { user, data }: Call): ActivityCurrUserData {
  const club = organizingClub(activity, data)
  const member = membership(club, user?.userId)
  // Somebody without an entry gets payType 0 here, whereas curPayType in viewerFields is null for
  // him.
  const { payType = 0 } = ownEntry(activity, user?.userId) ?? {}
  const isPlayer = (one: Activity) => {
    const entry = ownEntry(one, user?.userId)
    return entry && !isUnpaid(entry)
  }
  // Without a club nothing counts, so the total is 0. Otherwise it takes the club's activities in
  // which the viewer holds an entry that is not unpaid, this one included, whether they are over
  // or not.
  const joined = data.activities.filter((one) => club && one.settings.clubId === club.id && isPlayer(one))
  // Only the viewer's entries with projects make up currUserApplyList, one row for each, with the
  // group's name looked up by that entry's own groupId.
  return {
    userRole: managerRole(activity, { user, data }),
    isPublisher: isPublisher(activity, { user, data }) ? 1 : 0,
    curPayType: payType,
    isClubMember: member ? 1 : 0,
    discount: club ? memberDiscount(club, member) : null,
    discountLevel: member?.discountLevel ?? 0,
    currUserJoinClubActCount: joined.length,
    currUserApplyList: activity.entries
      .filter((entry) => entry.projects && entry.userId === user?.userId)
      .map(({ userId, groupId, projects = [] }): AthleticsSignUp => ({
        avatar: avatarOf(userId, data),
        groupName: groupOf(activity, groupId).groupName,
        trackProjectNames: projects.join('、'),
      })),
  }
}
