/*
 * Builds what the page of a club shows, from its details and sports to its albums and notices.
 * activitiesOf gives the sport counts and the albums the same set of activities, and clubDetails
 * joins the club's stored facts with what the asking user is in it. Most of it is open, so the
 * user may be undefined and the replies carry plain defaults for him. Only setInsuranceOpenNotice
 * changes anything.
 */
import type { ClubAlbumRecord, ClubDetails, ClubInsureNotice, ClubRiskControl, ClubSport } from '@/api/club'
import { ACTIVITY_STATUS, MEMBER_ROLE } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { clubOf, clubWith, isShown, managedClubOf, organizingClub } from '../../access'
import { type Call, fail, type Operations, pageOf } from '../../call'
import { freeMessages } from '../../data/clubMoney'
import { type Club, managesClub, membership } from '../../data/clubs'
import { scoreOf } from '../../data/evaluations'
import { sport } from '../../data/sports'
import { activityCard, avatarOf } from '../../records/activityCard'
import { activityCounts } from './members'

const SHOWN_MEMBERS = 7
type Shown = NonNullable<ClubDetails['clubMemberList']>[number]

/** A club as its page shows it. */
export function registerClubPage({ open, signedIn }: Operations) {
  open('GET /vorti/club/detail', (call): ClubDetails => clubDetails(clubOf(call), call))

  open('GET /vorti/club/clubSportList', (call): ClubSport[] => {
    const club = clubOf(call)
    const activities = activitiesOf(club, call)
    // Goes by the club's own sports: one without activities shows 0, and activities of a sport the
    // club does not list are not counted.
    return club.sportIds.map((sportId): ClubSport => ({
      sportId,
      sportName: sport(sportId).sportName,
      sportActCount: activities.filter(({ settings }) => settings.sportId === sportId).length,
    }))
  })

  open('GET /vorti/activityAlbum/clubAlbums', (call): PageResult<ClubAlbumRecord> => {
    const sportId = call.query.number('sportId')
    // An album counts once it has a picture or a link; activities with neither are left out.
    const found = activitiesOf(clubOf(call), call).filter(
      ({ album, settings }) => (album.pictures.length || album.link) && (!sportId || settings.sportId === sportId),
    )
    return pageOf(
      found
        .toSorted((a, b) => b.start - a.start)
        .map((activity): ClubAlbumRecord => {
          const {
            id: activityId,
            activityTitle,
            activityAddress,
            distance,
            activityTime,
          } = activityCard(activity, call)
          const { type: albumType, pictures } = activity.album
          return {
            activityId,
            activityTitle,
            activityAddress,
            distance,
            activityTime,
            albumType,
            albumImg: pictures.join(),
          }
        }),
      call.query,
    )
  })

  signedIn('GET /vorti/club/riskList', (call): ClubRiskControl[] => call.data.risks[managedClubOf(call).id] ?? [])

  open('GET /vorti/clubManagerInsurance/getInsuranceListByUser', (call): ClubInsureNotice => {
    const club = clubOf(call)
    const notice = call.data.insureNotices.get(club.id)
    // The operation is open, so anybody but a manager gets an empty object and not an error, the
    // same as a club without a notice.
    return notice && managesClub(club, call.user?.userId) ? { ...notice, clubName: club.clubName } : {}
  })

  signedIn('GET /vorti/clubManagerInsurance/setInsuranceOpenNotice', ({ user, data, query }): void => {
    // Keeping only the notices of clubs he manages before looking for the id makes another club's
    // notice fail just like an unknown one.
    const notices = [...data.insureNotices].filter(([clubId]) => managesClub(clubWith(clubId, data), user.userId))
    const [, notice] = notices.find(([, { id }]) => id === query.number('id')) ?? fail('保险不存在')
    // For insureType 3 each call counts one up, so 0 becomes 1 and then 2; other types go to 2 at
    // once and stay there.
    notice.openNotice = notice.insureType === 3 ? notice.openNotice + 1 : 2
  })
}

function clubDetails(club: Club, call: Call): ClubDetails {
  const { user, data, now } = call
  // Everything not named here lands in facts and goes out to whoever asks, so a new private field
  // of Club must be taken out in this line, as pro and former are.
  const { place, levels, members, sportIds, pro: _, former: __, ...facts } = club
  const member = membership(club, user?.userId)
  const isManager = managesClub(club, user?.userId)
  const { totalCount, usedCount } = freeMessages(data.smsRecords.get(club.id), now)
  // Later entries override the spread facts, so phone and sportIds must stay below them; moved
  // above, the stored phone would reach everybody. For someone who is no member amount and
  // thisPeriodActCount are -1, which tells him apart from a member with 0.
  return {
    ...facts,
    ...place,
    // The form of the club shows it, and nothing else.
    phone: isManager ? club.phone : undefined,
    sportIds: sportIds.join(),
    sportList: sportIds.map((sportId): ClubSport => ({ sportId, sportName: sport(sportId).sportName })),
    memberCount: members.length,
    clubMemberList: members
      .slice(0, SHOWN_MEMBERS)
      .map(({ userId }): Shown => ({ memberAvatar: avatarOf(userId, data) })),
    ...scoreOf(data.evaluations.filter(({ clubId }) => clubId === club.id)),
    isPro: club.isPro ? 1 : 0,
    isClubOwner: club.ownerId === user?.userId ? 1 : 0,
    isClubAdmin: member?.memberRole === MEMBER_ROLE.administrator ? 1 : 0,
    isJionClub: member ? 1 : 0,
    currMemberId: member?.memberId,
    amount: member?.amount ?? -1,
    thisPeriodActCount: member ? activityCounts(club, member.userId, call).thisPeriodActCount : -1,
    discountLevel: member?.discountLevel ?? 0,
    isSetedDiscount: levels.length ? 1 : 0,
    leftSmsCount: isManager ? totalCount - usedCount : undefined,
  }
}

/**
 * Compares clubs by identity, so it needs the stored club object; a copy with the same id would
 * match nothing.
 */
const activitiesOf = (club: Club, call: Call) =>
  call.data.activities.filter(
    (activity) =>
      organizingClub(activity, call.data) === club &&
      activity.activityStatus !== ACTIVITY_STATUS.cancelled &&
      isShown(activity, call),
  )
