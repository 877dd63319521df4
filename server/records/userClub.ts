import type { UserClubItem } from '@/api/club'
import { ACTIVITY_STATUS } from '@/common/enums'
import { isShown } from '../access'
import type { SignedInCall } from '../call'
import { type Club, membership } from '../data/clubs'

/** The clubs that the user belongs to. */
export const clubsOf = ({ user, data }: SignedInCall) => data.clubs.filter((club) => membership(club, user.userId))

/** A club with what the user is and has in it. */
export function userClub(club: Club, call: SignedInCall): UserClubItem {
  const { user, data } = call
  const { id, clubName, clubAvatar: avatar, place, members, isPro, mainLevel, subLevel } = club
  const { memberRole: role, amount } = membership(club, user.userId)!
  return {
    id,
    clubName,
    avatar,
    isPro: isPro ? 1 : 0,
    mainLevel,
    subLevel,
    role,
    amount,
    province: place.address.slice(0, place.address.indexOf(place.city)) || place.city,
    city: place.city,
    region: place.region,
    memberCount: members.length,
    // As its page lists them.
    activityCount: data.activities.filter(
      (activity) =>
        activity.settings.clubId === id &&
        activity.activityStatus !== ACTIVITY_STATUS.cancelled &&
        isShown(activity, call),
    ).length,
  }
}
