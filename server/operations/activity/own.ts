/*
 * Answers the signed-in user's own lists: activities he joined, published or has yet to evaluate,
 * and the clubs he manages. A handler picks the matching records, and the shared helpers ownPage
 * and waitingPage turn activities into rows and cut them into pages. Nothing here changes stored
 * data. The rule for what still awaits an evaluation sits in unEvaluated, which is exported so
 * that other code can apply the same one.
 */
import type { AdminClub, UserActivityItem } from '@/api/activity'
import type { ClubSport, UserClubItem } from '@/api/club'
import type { ActivityCard } from '@/api/common'
import type { UnEvaluatedActivity } from '@/api/evaluate'
import { ACTIVITY_STATUS } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { type Operations, pageOf, type SignedInCall } from '../../call'
import { type Activity, activityTime, isOn, nextFirst } from '../../data/activities'
import { type Club, managesClub } from '../../data/clubs'
import { hasJoined, pastActivities } from '../../data/entries'
import { EARLIER } from '../../data/clubLife'
import { sport, sportPicture } from '../../data/sports'
import { activityCard } from '../../records/activityCard'
import { organizerRecord } from '../../records/organizer'
import { ownActivity } from '../../records/ownActivity'
import { clubsOf, userClub } from '../../records/userClub'

/** What a user takes part in, publishes and runs. */
export function registerOwnActivities({ signedIn }: Operations) {
  // Sorting comes before the cut, so of eight matching activities the five that start soonest
  // remain. This list is a plain array without paging.
  signedIn('GET /vorti/activity/userWillStartActivityList', (call): ActivityCard[] =>
    call.data.activities
      .filter((activity) => hasJoined(activity, call.user.userId) && isOn(activity, call.now))
      .toSorted((a, b) => a.start - b.start)
      .slice(0, 5)
      .map((activity) => activityCard(activity, call)),
  )

  signedIn('GET /vorti/clubEvaluate/unEvaluateActList', (call): PageResult<UnEvaluatedActivity> => {
    const clubId = call.query.number('clubId')
    // A clubId that is absent or 0 lets all waiting activities through, those of coaches included.
    return waitingPage(call, ({ settings }) => !clubId || settings.clubId === clubId)
  })

  signedIn('GET /vorti/clubEvaluate/unCoachEvaluateActList', (call): PageResult<UnEvaluatedActivity> => {
    const coachId = call.query.number('coachId')
    // There is no way round the coachId here, unlike the club list: an activity counts only if its
    // coach is exactly the one asked for.
    return waitingPage(call, ({ settings }) => settings.coachId === coachId)
  })

  signedIn('GET /vorti/activity/userActivityList', (call): PageResult<UserActivityItem> =>
    ownPage(
      call.data.activities.filter((activity) => hasJoined(activity, call.user.userId)),
      call,
    ),
  )

  // Goes by who published, not by who plays, so an activity he published without joining shows up
  // here and not in userActivityList.
  signedIn('GET /vorti/activity/userPublishAct', (call): PageResult<UserActivityItem> =>
    ownPage(
      call.data.activities.filter(({ publisherId }) => publisherId === call.user.userId),
      call,
    ),
  )

  signedIn('GET /vorti/club/userAdminClubList', (call): PageResult<AdminClub> => {
    const { user, query } = call
    // clubsOf gives the clubs of the user, and managesClub narrows them to those he runs; mere
    // membership is not enough to see the contact data below.
    const managed = clubsOf(call).filter((club) => managesClub(club, user.userId))
    // The record of adminClub is spread first and the fields named after it win over any of the
    // same name. A club without an entry in data.risks gets an empty list.
    return pageOf(
      managed.map((club): AdminClub => ({
        ...adminClub(club, call),
        sportList: club.sportIds.map((sportId): ClubSport & { sportLogo: string } => ({
          sportId,
          sportName: sport(sportId).sportName,
          sportLogo: sportPicture(sportId),
        })),
        clubRiskControlDoList: call.data.risks[club.id] ?? [],
        phone: club.phone,
        contactPerson: club.contactPerson,
        wxCode: club.wxCode,
      })),
      query,
    )
  })
}

/** With its whole past, by which a club is admitted to the coaches. */
function adminClub(club: Club, call: SignedInCall): UserClubItem {
  const item = userClub(club, call)
  const { members, activities } = EARLIER[club.id] ?? { members: 0, activities: 0 }
  // Adds the earlier figures to the present ones: 12 members now and 30 in EARLIER make 42. A club
  // that EARLIER does not know adds 0, and a missing activityCount counts as 0. The copy leaves
  // the record from userClub unchanged.
  return { ...item, memberCount: item.memberCount + members, activityCount: (item.activityCount ?? 0) + activities }
}

function waitingPage(call: SignedInCall, isWanted: (activity: Activity) => boolean) {
  // The caller's condition only narrows the result of unEvaluated; it cannot bring back an
  // activity that was evaluated already.
  const waiting = unEvaluated(call).filter(isWanted)
  // clubName is filled with the organizer's name whatever the organizer is, so for a coach's
  // activity it may not be a club at all.
  return pageOf(
    waiting.map((activity): UnEvaluatedActivity => ({
      activityId: activity.activityId,
      activityTitle: activity.settings.activityTitle,
      activityAvatar: activity.settings.activityAvatar,
      activityTime: activityTime(activity),
      clubName: organizerRecord(activity, call.data).organizerName,
    })),
    call.query,
  )
}

function ownPage(activities: Activity[], call: SignedInCall): PageResult<UserActivityItem> {
  const { query, now } = call
  const keyWord = query.text('keyWord').trim()
  const sportId = query.number('sportId')
  // An empty keyWord matches all titles, because includes('') is true, and a sportId that is
  // absent or 0 matches all sports. Cancelled activities are dropped in both lists that use this
  // helper.
  const found = activities.filter(
    ({ settings, activityStatus }) =>
      settings.activityTitle.includes(keyWord) &&
      (!sportId || settings.sportId === sportId) &&
      activityStatus !== ACTIVITY_STATUS.cancelled,
  )
  // Ordering happens on the whole result before pageOf cuts it, so the order runs on from one page
  // to the next.
  return pageOf(
    nextFirst(found, now).map((activity) => ownActivity(activity, call)),
    query,
  )
}

/** What he took part in and has not evaluated. */
export const unEvaluated = (call: SignedInCall) =>
  pastActivities(call).filter(
    ({ activityId, settings }) =>
      (settings.clubId ?? settings.coachId) !== null &&
      !call.data.evaluations.some((one) => one.activityId === activityId && one.userId === call.user.userId),
  )
