/*
 * Prepares what a club announces: a calendar to choose activities from, a text to send and the
 * data for two posters. All but the timeline poster rest on coming, which keeps the club's
 * activities that are still open and yet to start, the earliest first. chosen narrows these to the
 * ids in the query, so an id that has started, closed or belongs to another club drops out without
 * an error.
 */
import type { CalendarActivity, timeLinePoster } from '@/api/activity'
import type { ClubPosterData, PosterActivity } from '@/api/club'
import { ACTIVITY_STATUS } from '@/common/enums'
import { clubOf } from '../../access'
import { pageCode } from '../../assets'
import { type Call, type Operations, type ReplyOf } from '../../call'
import { type Activity, activityTime } from '../../data/activities'
import { chinaTime, DAY, dateText, momentOf, timeText, weekday } from '../../time'

/** What a club shares as pictures. */
export function registerPosters({ open, signedIn }: Operations) {
  open('GET /vorti/activity/activityCalendarList', (call): CalendarActivity[] =>
    coming(call).map((activity, index): CalendarActivity => {
      const { activityId: id, settings, start } = activity
      // Counts whole days from the start of today and not from this moment: 2 covers today and
      // tomorrow to their end.
      const isWithin = (days: number) => start < momentOf(dateText(call.now)) + days * DAY
      // The order matters, as each flag is sent as its position plus one. The fourth activity, if
      // it is tomorrow, has false, true, true, true and gets selectFlag 2, 3, 4.
      const flags = [index < 3, index < 5, isWithin(2), isWithin(3)]
      return {
        id,
        ...dayOf(activity),
        activityTitle: settings.activityTitle,
        activityTime: activityTime(activity),
        activityAddress: settings.placeDo.placeName,
        selectFlag: flags.flatMap((isOn, place) => (isOn ? [place + 1] : [])),
      }
    }),
  )

  // With nothing chosen the text is the heading line alone.
  signedIn('POST /vorti/club/getClubActivitiesInfo', (call): string =>
    [
      `【${clubOf(call).clubName}】活动预告`,
      ...chosen(call).map(
        (one) => `${activityTime(one)} ${one.settings.activityTitle} ${one.settings.placeDo.placeName}`,
      ),
    ].join('\n'),
  )

  signedIn('POST /vorti/club/clubPoster', (call): ClubPosterData => {
    const { id, clubName, clubAvatar, synopsis } = clubOf(call)
    const days = chosen(call)
    // The activities are in order of start, so the first and last bound the range: 3 May and 9 May
    // give 05.03-05.09. One activity gives the same day twice, and none gives today twice.
    const [first, last] = [days.at(0), days.at(-1)].map((one) => chinaTime(one?.start ?? call.now).format('MM.DD'))
    return {
      clubName,
      clubAvatar,
      synopsis,
      actTime: `${first}-${last}`,
      clubQrcode: pageCode(`pages/homePages/club_details?scene=${id}`),
      actInfoList: days.map((one): PosterActivity => ({
        title: one.settings.activityTitle,
        time: `${timeText(one.start)}-${timeText(one.end)}`,
        address: one.settings.placeDo.placeName,
        ...dayOf(one),
      })),
    }
  })

  open('GET /vorti/activityWeek/timeLinePoster', (call): ReplyOf<typeof timeLinePoster> => {
    const { id, clubName, clubAvatar } = clubOf(call)
    return { clubName, clubAvatar, qrcode: pageCode(`pages/homePages/club_details?scene=${id}`) }
  })
}

const dayOf = ({ start }: Activity): { week: string; date: string } => ({
  week: weekday(start),
  date: chinaTime(start).format('MM-DD'),
})

/** Whoever sees the picture is invited: as in the lists for everybody. */
function coming(call: Call) {
  // A start equal to the present moment is already too late, so nobody is invited to an activity
  // that has begun.
  const { id } = clubOf(call)
  return call.data.activities
    .filter(
      ({ settings, start, activityStatus }) =>
        settings.clubId === id &&
        start > call.now &&
        settings.isOpenSign &&
        activityStatus !== ACTIVITY_STATUS.cancelled,
    )
    .toSorted((a, b) => a.start - b.start)
}

/**
 * The result follows the order of start and not the order of the ids asked for, which the poster's
 * date range depends on.
 */
const chosen = (call: Call) =>
  coming(call).filter(({ activityId }) => call.query.numbers('actIds').includes(activityId))
