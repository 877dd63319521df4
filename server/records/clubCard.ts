/*
 * Reduces a club to display fields: members become a count, sport ids become names and flags
 * become 1 or 0. `isJoin` is the caller's own, so a card made for one caller doesn't fit another.
 */
import type { ClubSearchItem } from '@/api/club'
import type { Call } from '../call'
import { type Club, membership } from '../data/clubs'
import { sport } from '../data/sports'

/** A club as the search shows it. */
export function clubCard(club: Club, { user }: Call): ClubSearchItem {
  const { id, clubName, clubAvatar, bgImg, synopsis, members, sportIds, isPro, mainLevel, subLevel } = club
  return {
    id,
    clubName,
    bgImg,
    synopsis,
    avatar: clubAvatar,
    memberCount: members.length,
    sportListName: sportIds.map((sportId) => sport(sportId).sportName),
    isPro: isPro ? 1 : 0,
    mainLevel,
    subLevel,
    isJoin: membership(club, user?.userId) ? 1 : 0,
  }
}
