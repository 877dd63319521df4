/*
 * Answers the reading requests for a single activity: its details, the caller's own data, the
 * groups to choose from when signing up, the questions asked and the latest notice. Each handler
 * finds the activity through activityOf and leaves most of the shaping to the record functions.
 * All but detailCurrUserData are open, so the user may be missing there. baseInfo joins the
 * details and the caller's data into one flat reply.
 */
import type {
  ActivityBaseInfo,
  ActivityCurrUserData,
  ActivityDetails,
  ActivityGroup,
  ActivityNotice,
  ActivityRemarkParam,
  getApplyInfo,
} from '@/api/activity'
import { PROMOTION } from '@/common/enums'
import { activityOf, organizingClub } from '../../access'
import type { Call, Operations, ReplyOf } from '../../call'
import { type Activity, activityTime } from '../../data/activities'
import { rivalsOf } from '../../data/entries'
import { countPromotion } from '../../data/promotions'
import { isQueueOpen } from '../../data/signUps'
import { activityDetails, currentUserData } from '../../records/activityDetails'
import { dateTimeText } from '../../time'

/** What the page of one activity shows, and its sign-up form. */
export function registerDetails({ open, signedIn }: Operations) {
  open('GET /vorti/activity/detail', (call): ActivityDetails => {
    const activity = activityOf(call)
    // Each fetch of the details counts as a click, with or without a user signed in. Looking up
    // the activity comes first, so a lookup that fails counts nothing.
    countPromotion(PROMOTION.activity, [activity.activityId], 'clickCount', call)
    return activityDetails(activity, call)
  })

  signedIn('GET /vorti/activity/detailCurrUserData', (call): ActivityCurrUserData =>
    currentUserData(activityOf(call), call),
  )

  open('GET /vorti/activity/actBaseInfo', (call): ActivityBaseInfo => baseInfo(activityOf(call), call))

  open('GET /vorti/activity/getApplyInfo', (call): ReplyOf<typeof getApplyInfo> => {
    const activity = activityOf(call)
    // applyNum is worked out for whoever asks, and is set after the spread so that it replaces a
    // field of that name in the group.
    const actGroups = activity.groups.map((group): ActivityGroup => ({
      ...group,
      applyNum: rivalsOf(activity, group.groupId, call.user?.userId).length,
    }))
    return { actGroups, actTime: activityTime(activity), isAllowQueue: isQueueOpen(activity, call.now) ? 1 : 0 }
  })

  open(
    'GET /vorti/activityRemark/getActRemark',
    (call): Partial<ActivityRemarkParam> => activityOf(call).settings.activityRemarkParamDto,
  )

  open('GET /vorti/activityNotify/getLastActivityNotify', (call): Partial<ActivityNotice> | undefined => {
    // Takes the first notice, so this relies on new ones being put at the front of the list. With
    // no notices the reply is undefined.
    const [latest] = activityOf(call).notices
    return latest && { id: latest.id, notifyContent: latest.notifyContent, createTime: dateTimeText(latest.time) }
  })
}

/**
 * Works without a user too: the level is then undefined, and curIsChangeSportLevel becomes 1.
 */
function baseInfo(activity: Activity, call: Call): ActivityBaseInfo {
  const { user, data } = call
  const details = activityDetails(activity, call)
  const { isClubMember, discount, discountLevel } = currentUserData(activity, call)
  const club = organizingClub(activity, data)
  const level = user?.levels[activity.settings.sportId]
  // The spread comes first and the fields below refine it. curIsChangeSportLevel is 0 only if the
  // club is pro, the caller is its member and his level is set; a level of 0 or none gives 1.
  // Without a club the three discount fields fall back to 0.
  return {
    ...details,
    organizerInfoDto: { ...details.organizerInfoDto, organizerName: details.organizerName },
    isOrganizer: details.isPublisher,
    isClubMember,
    discount,
    discountLevel,
    curSportLevel: level,
    // A pro club rates its members itself, once they have told it where they stand.
    curIsChangeSportLevel: club?.isPro && isClubMember && level ? 0 : 1,
    discountWay: club?.discountWay ?? 0,
    discountRange: club?.discountRange ?? 0,
    isHangDiscount: club?.isHangDiscount ?? 0,
    bondWay: activity.settings.bondWay,
  }
}
