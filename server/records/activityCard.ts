/*
 * Flattens an activity into the record that lists show. Settings are copied, while times, costs,
 * counts and the promotion are worked out for the moment and the query in the call. Many yes-or-no
 * fields are 1 or 0, but hasEnd and isPromotion are booleans.
 */
import type { ActivityCard } from '@/api/common'
import { PROMOTION } from '@/common/enums'
import { clubWith, userWith } from '../access'
import { type Call, distanceTo } from '../call'
import type { World } from '../data'
import { type Activity, activityTime, isInEarlyDiscount, levelRange, showCost } from '../data/activities'
import { countTaken, groupOf, needMemberNum } from '../data/entries'
import { policyOf } from '../data/managerInsurances'
import { promotionMark } from '../data/promotions'
import { sportPicture } from '../data/sports'
import { dateText } from '../time'
import { organizerRecord } from './organizer'

/** An activity as the lists show it. */
export function activityCard(activity: Activity, call: Call): ActivityCard {
  const { data, query, now } = call
  const { activityId, settings, entries, end } = activity
  // A mark found through promotionMark comes before the one stored on the activity. With neither,
  // isPromotion is false and the spread at the end adds no fields.
  const promotion = promotionMark(PROMOTION.activity, activityId, call) ?? activity.promotion
  const { placeDo, type, sportId, paymentType } = settings
  return {
    id: activityId,
    type,
    sportId,
    paymentType,
    clubId: settings.clubId,
    sportEmoji: sportPicture(sportId),
    activityTitle: settings.activityTitle,
    activityAvatar: settings.activityAvatar,
    activityAddress: placeDo.placeName,
    distance: distanceTo(placeDo, query),
    activityDate: dateText(activity.start),
    activityTime: activityTime(activity),
    showCost: showCost(activity),
    totalCost: groupOf(activity).applyAmount,
    isEarlyDiscount: settings.isEarlyDiscount,
    isInEarlyDiscount: isInEarlyDiscount(activity, now) ? 1 : 0,
    earlyDiscountAmount: settings.earlyDiscountAmount,
    isFemaleDiscount: settings.isFemaleDiscount,
    isBuyInsure: settings.isBuyInsure,
    isOpenClubInsure: policyOf(activity, data) ? 1 : 0,
    isSupportFreePlay: settings.isSupportFreePlay,
    isFreeSixty: settings.trackActConfigDto?.isFreeSixty ?? 0,
    ...levelRange(activity),
    applyMemberNum: countTaken(activity),
    needMemberNum: needMemberNum(activity),
    isAllowQueue: settings.isAllowQueue,
    activityMemberDtos: entries
      .slice(0, 10)
      .map(({ userId }): { avatar: string } => ({ avatar: avatarOf(userId, data) })),
    randUser: interestedPeople(activity, data),
    hasEnd: end <= now,
    phone: settings.phone,
    ...organizerRecord(activity, data),
    isPromotion: Boolean(promotion),
    ...promotion,
  }
}

/**
 * Gives an empty text for an unknown user or one without a picture, so that callers can rely on a
 * string.
 */
export function avatarOf(userId: number, data: World) {
  return userWith(userId, data)?.avatar ?? ''
}

/** Shown while nobody has signed up: those who came to the organiser before. */
function interestedPeople({ settings, activityId }: Activity, data: World): ActivityCard['randUser'] {
  const club = clubWith(settings.clubId, data)
  // Without a club four fixed users stand in, and isClub tells the two cases apart.
  const people = club?.members.map(({ userId }) => userId) ?? [101, 102, 103, 104]
  // The id decides where the list starts, so activities of one club show different people, and
  // each the same ones every time. For a club without members this is NaN, which slice takes as 0,
  // and the list stays empty.
  const shift = activityId % people.length
  // Does not wrap round at the end: activity 10 with four people starts at 2 and shows two of
  // them. userCount is then 2 + 10 = 12, more than the list holds.
  const shown = people.slice(shift, shift + 6)
  return {
    isClub: Boolean(club),
    userCount: shown.length + (activityId % 40),
    randUserList: shown.map((userId) => avatarOf(userId, data)),
  }
}
