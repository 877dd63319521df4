import type { ActivityCard } from '@/api/common'
import type { UnEvaluatedActivity } from '@/api/evaluate'
import type { PageResult } from '@/common/request'
import { type Operations, pageOf } from '../../call'
import { activityTime } from '../../data/activities'
import { joinedActivities } from '../../data/entries'
import { activityCard } from '../../records/activityCard'
import { organizerRecord } from '../../records/organizer'

/** The activities that a user signed up for. */
export function registerOwnActivities({ signedIn }: Operations) {
  signedIn('GET /vorti/activity/userWillStartActivityList', (call): ActivityCard[] =>
    joinedActivities(call)
      .filter(({ end, activityStatus }) => end > call.now && activityStatus !== 1)
      .toSorted((a, b) => a.start - b.start)
      .slice(0, 5)
      .map((activity) => activityCard(activity, call)),
  )

  signedIn('GET /vorti/clubEvaluate/unEvaluateActList', (call): PageResult<UnEvaluatedActivity> => {
    const { user, data, now, query } = call
    const waiting = joinedActivities(call).filter(
      ({ activityId, end, settings }) =>
        end <= now &&
        settings.clubId !== null &&
        !data.evaluations.some((one) => one.activityId === activityId && one.userId === user.userId),
    )
    return pageOf(
      waiting.map((activity): UnEvaluatedActivity => ({
        activityId: activity.activityId,
        activityTitle: activity.settings.activityTitle,
        activityAvatar: activity.settings.activityAvatar,
        activityTime: activityTime(activity),
        clubName: organizerRecord(activity, data).organizerName,
      })),
      query,
    )
  })
}
