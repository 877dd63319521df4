/*
 * Works out how much users move from the activities they joined, and serves the calendar, the
 * day's activities and the articles. No sport time is stored: the figures and the ranking are
 * added up from activities at each call. Both count an activity through isDone, so cancelled ones,
 * competitions and those still running add nothing.
 */
import type { HealthActivity, HealthArticle, HealthDay, HealthFigures, SportRanking } from '@/api/health'
import { ACTIVITY_STATUS } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { type Operations, pageOf, type SignedInCall } from '../../call'
import { type Activity, levelRange } from '../../data/activities'
import { joinedActivities, participants } from '../../data/entries'
import { healthArticles } from '../../data/healthArticles'
import { chinaTime, DAY, dateText, MINUTE, momentAt, timeText, weekday } from '../../time'

type Bar = NonNullable<SportRanking['sportDatas']>[number]

const DAYS = 30
/** Kilocalories for each kilogram in an hour of sport. */
const EXPENSE = 6
/** How many bars the ranking has. */
const BARS = 5

/** How much somebody moves, and what he reads about it. */
export function registerDashboard({ open, signedIn }: Operations) {
  signedIn('GET /vorti/health/healthData', (call): HealthFigures => {
    const { user, now, query } = call
    const past = joinedActivities(call).filter((activity) => isDone(activity, now))
    // Only the times and the energy are by sport; totalDays below runs over past activities of all
    // sports.
    const ofSport = past.filter(({ settings }) => settings.sportId === query.number('sportId'))
    const totalSportTime = minutesOf(ofSport)
    // An empty, zero or unreadable value becomes undefined, which keeps it out of the sums below.
    const [weight, height] = [Number(user.weight) || undefined, Number(user.height) || undefined]
    // The days count from the start of the first past activity, with today as one: 2.5 days ago
    // gives 3, and no activity gives 1. For the energy, 90 minutes at 70 kg make 1.5 * 6 * 70 =
    // 630, and 60 kg stand in for an unknown weight. The bmi has one decimal, 22.9 for 70 kg and
    // 175 cm, and needs both measures.
    return {
      totalDays: 1 + Math.floor((now - Math.min(now, ...past.map(({ start }) => start))) / DAY),
      totalSportTime,
      todaySportTime: minutesOf(ofSport.filter(({ start }) => dateText(start) === dateText(now))),
      totalExpend: Math.round((totalSportTime / 60) * EXPENSE * (weight ?? 60)),
      weight,
      height,
      bmi: weight && height && Math.round((weight / (height / 100) ** 2) * 10) / 10,
    }
  })

  signedIn('GET /vorti/health/sportDate', (call): SportRanking => ranking(call))

  signedIn('GET /vorti/health/getCalendar', ({ now }): HealthDay[] =>
    Array.from({ length: DAYS }, (_, index): HealthDay => {
      // Index 0 is today, so the list runs from today through the 29 days after it.
      const day = chinaTime(now + index * DAY)
      return { week: weekday(momentAt(day)), day: day.format('DD'), date: day.format('YYYY-MM-DD') }
    }),
  )

  signedIn('GET /vorti/health/activityList', (call): HealthActivity[] =>
    joinedActivities(call)
      .filter((activity) => isOn(activity) && dateText(activity.start) === call.query.text('date'))
      .toSorted((a, b) => a.start - b.start)
      .map((activity): HealthActivity => ({
        id: activity.activityId,
        activityTitle: activity.settings.activityTitle,
        activityAddress: activity.settings.placeDo.placeName,
        startTime: timeText(activity.start),
        endTime: timeText(activity.end),
        ...levelRange(activity),
      })),
  )

  open('GET /vorti/news/list', ({ query }): PageResult<HealthArticle> => pageOf(healthArticles, query))
}

const minutesOf = (activities: Activity[]) =>
  activities.reduce((sum, { start, end }) => sum + (end - start) / MINUTE, 0)

/** Competitions have a page of their own, which this list does not lead to. */
const isOn = ({ activityStatus, competition }: Activity) => activityStatus !== ACTIVITY_STATUS.cancelled && !competition
/**
 * An activity that ends at this very moment is done.
 */
const isDone = (activity: Activity, now: number) => isOn(activity) && activity.end <= now

/** The user between those next to him: the least first, though the app draws the most first and counts from there. */
function ranking({ user, data, now }: SignedInCall): SportRanking {
  // Everybody starts at 0, so users without any activity have a place in the ranking too.
  const minutes = new Map(data.users.map(({ userId }) => [userId, 0]))
  for (const activity of data.activities.filter((one) => isDone(one, now))) {
    // Somebody with several entries in one activity is counted once for it.
    for (const userId of new Set(participants(activity).map((entry) => entry.userId))) {
      minutes.set(userId, minutes.get(userId)! + minutesOf([activity]))
    }
  }
  const ranked = [...minutes].toSorted(([, a], [, b]) => b - a)
  const place = ranked.findIndex(([userId]) => userId === user.userId)
  // Tries for two users above the caller and moves the window to stay inside the list. Of 7 users,
  // place 5 gives first = min(3, 2) = 2, and place 0 gives 0. With fewer than five users it is 0
  // as well.
  const first = Math.max(0, Math.min(place - 2, ranked.length - BARS))
  const shown = ranked.slice(first, first + BARS).map(([, minute]) => minute)
  const own = minutes.get(user.userId)!
  // Only users with strictly less time are defeated: the first of 4 with no equal gets 75. Bars
  // are measured against the longest one shown, and the 1 avoids dividing by zero when nobody has
  // moved. The index counts before the reversal: place 5 with first 2 gives 3.
  return {
    defeatPercent: Math.round((ranked.filter(([, minute]) => minute < own).length / ranked.length) * 100),
    sportDatas: shown.map((minute): Bar => ({ minute, percent: minute / (shown[0] || 1) })).reverse(),
    loginUserIndex: place - first,
  }
}
