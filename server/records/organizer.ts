/*
 * Settles who stands as the organiser of an activity and lays that out as flat fields, with a
 * nested block about the club alone. The club, coach and publisher are looked up first, and each
 * field then takes the first of them that has a value, down to an empty string or 0.
 */
import type { ActivityCard, ActivityDetails } from '@/api/activity'
import type { OrganizerInfo } from '@/api/common'
import { SPORT } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import type { World } from '../data'
import type { Activity } from '../data/activities'
import { scoreOf } from '../data/evaluations'

/** Who organises an activity: a club, a coach or a person. */
export function organizerRecord(activity: Activity, data: World) {
  const club = organizingClub(activity, data)
  const coach = data.coaches.find(({ id }) => id === activity.settings.coachId)
  const publisher = userWith(activity.publisherId, data)
  // A coach goes before the publisher, so a coached activity without a club shows the coach's name
  // and picture, while the publisher fields still tell who published it.
  const person = coach ?? publisher
  return {
    organizeType: activity.settings.organizeType,
    organizerName: club?.clubName ?? person?.nickName ?? '',
    organizerAvatar: club?.clubAvatar ?? person?.avatar ?? '',
    organizerSex: person?.sex ?? 0,
    publisherUid: activity.publisherId,
    publisherName: publisher?.nickName ?? '',
    publisherAvatar: publisher?.avatar ?? '',
    organizerInfoDto: {
      clubId: club?.id,
      isPro: club?.isPro ?? 0,
      mainLevel: club?.mainLevel ?? 0,
      subLevel: club?.subLevel ?? 0,
      insureBadge: club?.insureBadge ?? 0,
      isHaveYxs: club?.sportIds.includes(SPORT.tour) ? 1 : 0,
      ...scoreOf(data.evaluations.filter(({ clubId }) => club && clubId === club.id)),
    } satisfies OrganizerInfo,
  } satisfies Partial<ActivityDetails & ActivityCard>
}
