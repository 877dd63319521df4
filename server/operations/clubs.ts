/*
 * Registers the club search, open to everybody, and one signed-in operation that toggles
 * membership.
 */
import { fail, type Operations, pageOf } from '../call'
import { joinClub, leaveClub, membership } from '../data/clubs'
import { isSameCity } from '../data/places'
import { clubCard } from '../records/clubCard'

/** Finding clubs, joining and leaving them. */
export function registerClubs({ open, signedIn }: Operations) {
  open('GET /vorti/club/search', (call) => {
    const { data, query } = call
    const keyWord = query.text('keyWord').trim()
    const sportId = query.number('sportId')
    // An empty keyword is contained in every name, and a sport that is absent or 0 isn't compared,
    // so both let clubs pass.
    const found = data.clubs.filter(
      ({ clubName, place, sportIds }) =>
        clubName.includes(keyWord) &&
        isSameCity(query.text('city'), place.city) &&
        (!sportId || sportIds.includes(sportId)),
    )
    // Bigger clubs come first; `toSorted` copies, leaving the stored order alone.
    const clubs = found.toSorted((a, b) => b.members.length - a.members.length)
    return pageOf(
      clubs.map((club) => clubCard(club, call)),
      query,
      16,
    )
  })

  // One operation for both ways: a member leaves.
  signedIn('POST /vorti/club/join', ({ data, user, query, now }) => {
    const club = data.clubs.find(({ id }) => id === query.number('clubId')) ?? fail('俱乐部不存在')
    if (club.ownerId === user.userId) fail('创建者不能退出俱乐部')
    // Leaving is tested first, so a member can leave whether or not `isAutoJoin` is set.
    if (membership(club, user.userId)) leaveClub(club, user.userId)
    else if (club.isAutoJoin) joinClub(club, user.userId, now)
    else fail('该俱乐部需要审核，请到俱乐部主页申请加入')
  })
}
