import type { ActStatistics } from '@/api/common'
import type { PlatMemberInfo } from '@/api/platMember'
import type { UserActInfo } from '@/api/user'
import { type Operations, pageOf, type SignedInCall } from '../call'
import { type Activity, activityTime } from '../data/activities'
import { managesClub, membership } from '../data/clubs'
import { ownEntry } from '../data/entries'
import { cents } from '../data/wallets'
import { canBuyPack } from '../data/welfarePack'
import { activityCard } from '../records/activityCard'
import { clubOf, organizerRecord } from '../records/organizer'
import { MINUTE, timeText } from '../time'

/** The "me" tab. */
export function registerMe({ signedIn }: Operations) {
  signedIn('GET /vorti/user/getUserActInfo', (call): UserActInfo => {
    const { user, data } = call
    const past = activitiesOf(call).filter(({ end }) => end <= call.now)
    return {
      totalActCount: past.length,
      joinedClubCount: data.clubs.filter((club) => membership(club, user.userId)).length,
      totalSportTime: past.reduce((sum, { start, end }) => sum + (end - start) / MINUTE, 0),
      totalGetLikeCount: data.evaluations
        .filter(({ userId }) => userId === user.userId)
        .reduce((sum, { likes }) => sum + likes.length, 0),
    }
  })

  signedIn('GET /vorti/user/getActStatistics', (call): ActStatistics => {
    const past = activitiesOf(call).filter(({ end }) => end <= call.now)
    const [earliest] = past.toSorted((a, b) => timeText(a.start).localeCompare(timeText(b.start)))
    const [latest] = past.toSorted((a, b) => timeText(b.end).localeCompare(timeText(a.end)))
    const paid = past.map((activity) => ownEntry(activity, call.user.userId)?.payAmount ?? 0)
    return {
      activityCount: past.length,
      placeCount: new Set(past.map(({ settings }) => settings.placeDo.placeName)).size,
      earliestTimeActTitle: earliest?.settings.activityTitle ?? '',
      latestTime: latest ? timeText(latest.end).slice(0, 2) : '',
      latestTimeActTitle: latest?.settings.activityTitle ?? '',
      totalPayAmount: cents(paid.reduce((sum, amount) => sum + amount, 0)),
    }
  })

  signedIn('GET /vorti/platMember/userPlatMemberInfo', ({ user, now }): PlatMemberInfo => {
    const { leftCount = 0, savedAmount = 0 } = user.welfarePack ?? {}
    return { isOpened: Boolean(user.welfarePack), isCanBuy: canBuyPack(user, now), leftCount, savedAmount }
  })

  // Nobody can buy tickets yet.
  signedIn('GET /store/api/tickets/order/queryOrderCount', () => 0)

  signedIn('GET /vorti/activity/userWillStartActivityList', (call) =>
    activitiesOf(call)
      .filter(({ end, activityStatus }) => end > call.now && activityStatus !== 1)
      .toSorted((a, b) => a.start - b.start)
      .slice(0, 5)
      .map((activity) => activityCard(activity, call)),
  )

  signedIn('GET /vorti/clubEvaluate/unEvaluateActList', (call) => {
    const { user, data, now, query } = call
    const waiting = activitiesOf(call).filter(
      ({ activityId, end, settings }) =>
        end <= now &&
        settings.clubId !== null &&
        !data.evaluations.some((one) => one.activityId === activityId && one.userId === user.userId),
    )
    return pageOf(
      waiting.map((activity) => ({
        activityId: activity.activityId,
        activityTitle: activity.settings.activityTitle,
        activityAvatar: activity.settings.activityAvatar,
        activityTime: activityTime(activity),
        clubName: organizerRecord(activity, data).organizerName,
      })),
      query,
    )
  })

  signedIn('GET /vorti/club/userCreateClubList', ({ user, data }) =>
    data.clubs.filter(({ ownerId }) => ownerId === user.userId).map(({ id, clubName }) => ({ id, clubName })),
  )

  signedIn('GET /vorti/club/userLatestAdminClub', ({ user, data, query }) => {
    const asked = query.number('queryClubId')
    const club = data.clubs.find((one) => managesClub(one, user.userId))
    return { clubId: club?.id, isDel: asked !== undefined && !data.clubs.some(({ id }) => id === asked) }
  })

  signedIn('GET /vorti/club/userClubInfo', ({ user, data, query }) => {
    const mine = data.clubs.filter((club) => membership(club, user.userId))
    const club = mine.find(({ id }) => id === query.number('clubId')) ?? mine[0]
    return (
      club && {
        id: club.id,
        avatar: club.clubAvatar,
        clubName: club.clubName,
        province: club.place.city,
        region: club.place.region,
        memberCount: club.members.length,
        activityCount: data.activities.filter((activity) => clubOf(activity, data) === club).length,
        isJoin: true,
      }
    )
  })

  signedIn('GET /vorti/coach/isShow', ({ user, data }) => {
    const coach = data.coaches.find(({ userId }) => userId === user.userId)
    return {
      isCoachShow: coach ? 1 : 0,
      coachId: coach?.id,
      isInstitutionShow: data.institutions.some(({ userId }) => userId === user.userId) ? 1 : 0,
    }
  })
}

/** The activities that the user signed up for. */
function activitiesOf({ user, data }: SignedInCall): Activity[] {
  return data.activities.filter((activity) => ownEntry(activity, user.userId))
}
