import { type ClubDetails, club_detail } from '@/api/club'
import { join_club } from '@/api/common'
import { getUserInfo } from '@/api/user'
import type { Id } from '@/common/request'
import { useToggle } from '@/libs/change'

/** The owner and his administrators run a club. */
export const managesClub = ({ isClubOwner, isClubAdmin }: ClubDetails) => Boolean(isClubOwner || isClubAdmin)

/** The club as its user sees it: alone, it would take whose session has ended for a stranger. */
export async function ownViewOf(clubId: Id) {
  const [club, user] = await Promise.all([club_detail({ clubId }), getUserInfo()])
  return user && club
}

/** `setMembership(true, clubId)` joins, false leaves. The server only turns it over: who asked twice would be out again. */
export function useMembership(onRefused?: () => unknown) {
  return useToggle({
    async read(clubId: Id) {
      const club = await club_detail({ clubId })
      return club && Boolean(club.isJionClub)
    },
    toggle: (clubId) => join_club({ clubId }),
    onRefused,
  })
}
