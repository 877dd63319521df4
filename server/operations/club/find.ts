/*
 * Answers searches for clubs and activities and tells a signed-in user which clubs are his. Each
 * handler filters the shared data and turns the matches into cards or short records, and the
 * longer lists go out in pages. The two searches are open to everybody; the operations on the
 * user's own clubs need a sign-in.
 */
import type { ClubSearchItem, LastClubCard, UserClubItem } from '@/api/club'
import type { ActivityCard } from '@/api/common'
import type { userLatestAdminClub } from '@/api/ownClubs'
import { ACTIVITY_STATUS } from '@/common/enums'
import type { Id, PageResult } from '@/common/request'
import { isShown } from '../../access'
import { type Operations, pageOf, type ReplyOf } from '../../call'
import { nextFirst } from '../../data/activities'
import { managesClub } from '../../data/clubs'
import { isSameCity } from '../../data/places'
import { activityCard } from '../../records/activityCard'
import { clubCard } from '../../records/clubCard'
import { clubsOf, userClub } from '../../records/userClub'
import { dateText } from '../../time'

/** Finding clubs, and what the user is in them. */
export function registerFinding({ open, signedIn }: Operations) {
  open('GET /vorti/club/search', (call): PageResult<ClubSearchItem> => {
    const { data, query } = call
    const keyWord = query.text('keyWord').trim()
    const sportId = query.number('sportId')
    // An empty keyword matches every name, and a missing or zero sportId leaves the sport out of
    // the test.
    const found = data.clubs.filter(
      ({ clubName, place, sportIds }) =>
        clubName.includes(keyWord) &&
        isSameCity(query.text('city'), place.city) &&
        (!sportId || sportIds.includes(sportId)),
    )
    const clubs = found.toSorted((a, b) => b.members.length - a.members.length)
    return pageOf(
      clubs.map((club) => clubCard(club, call)),
      query,
      16,
    )
  })

  open('GET /vorti/activity/filterList', (call): PageResult<ActivityCard> => {
    const { data, query, now } = call
    // The same id names a club when type is 1 and a venue otherwise. An unknown venue gives an
    // empty list.
    const id = query.number('id')
    const venue = data.venues.find((one) => one.id === id)
    const isOfClub = query.number('type') === 1
    const date = query.text('searchDate')
    const sportId = query.number('sportId')
    // A venue matches by the beginning of the place name, so a longer name that starts with the
    // venue's counts too. Ended activities stay in a club's list but drop out of a venue's.
    const found = data.activities
      .filter(
        ({ settings, start, activityStatus }) =>
          (isOfClub ? settings.clubId === id : venue && settings.placeDo.placeName.startsWith(venue.place.placeName)) &&
          (!date || dateText(start) === date) &&
          (!sportId || settings.sportId === sportId) &&
          activityStatus !== ACTIVITY_STATUS.cancelled,
      )
      .filter((activity) => (isOfClub || activity.end > now) && isShown(activity, call))
    return pageOf(
      nextFirst(found, now).map((activity) => activityCard(activity, call)),
      query,
    )
  })

  signedIn('GET /vorti/club/userClubInfo', (call): LastClubCard | undefined => {
    const mine = clubsOf(call)
    // A clubId that is missing or not among his clubs falls back to his first club; a user without
    // clubs gets undefined.
    const club = mine.find(({ id }) => id === call.query.number('clubId')) ?? mine[0]
    return club && { ...userClub(club, call), isJoin: true }
  })

  signedIn('GET /vorti/club/userClubList', (call): PageResult<UserClubItem> => {
    const found = clubsOf(call).filter(({ clubName }) => clubName.includes(call.query.text('keyWord').trim()))
    return pageOf(
      found.map((club) => userClub(club, call)),
      call.query,
    )
  })

  signedIn('GET /vorti/club/userCreateClubList', ({ user, data }): { id: Id }[] =>
    data.clubs.filter(({ ownerId }) => ownerId === user.userId).map(({ id, clubName }) => ({ id, clubName })),
  )

  signedIn('GET /vorti/club/userLatestAdminClub', ({ user, data, query }): ReplyOf<typeof userLatestAdminClub> => {
    const asked = query.number('queryClubId')
    const club = data.clubs.find((one) => managesClub(one, user.userId))
    // isDel is true only for an id that was asked for and that no club has. Without queryClubId it
    // is false.
    return { clubId: club?.id, isDel: asked !== undefined && !data.clubs.some(({ id }) => id === asked) }
  })
}
