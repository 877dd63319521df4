/*
 * Keeps the value points of clubs and moves the clubs through levels and seasons. `createAlliance`
 * seeds a history, and `passSeasons` carries it on from one moment to another: it rates activities
 * up to the end of a quarter, begins the new season there, then repeats for the rest. New points
 * go through `addScore`, which also raises the level. A club's total is its start value plus its
 * scores since the quarter began, so old scores stay in the list and simply stop counting.
 */
import type { SeasonScore } from '@/api/club'
import { ACTIVITY_STATUS, PAYMENT } from '@/common/enums'
import type { World } from '.'
import { pick } from '../pick'
import { DAY, dateText, HOUR, momentOf, periodEnd, periodStart } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'
import { isHeldForMembers } from './earnings'
import { freeFees, participants } from './entries'
import { sumOf } from './payments'
import type { User } from './users'
import { PAID_BY } from './wallets'

/** Value points that a club was given. */
export interface Score {
  clubId: number
  scoreType: number
  recordTitle: string
  subTitle?: string
  /**
   * Includes the bonus of the pro edition already; sums must not add it again.
   */
  points: number
  time: number
}

/** Where each level begins: 青铜 V1 to V4, 白银 V1 ..., at last 王者. */
const LEVEL_STARTS = [
  ...[0, 2000, 3000, 4000],
  ...[5000, 7500, 10_000, 12_500],
  ...[15_000, 40_000, 70_000, 110_000],
  ...[150_000, 220_000, 280_000, 340_000],
  ...[400_000, 500_000, 600_000, 700_000],
  1_000_000,
]
/**
 * Has to match the rows of four in `LEVEL_STARTS`, since a level is found there by its position.
 */
const SUB_LEVELS = 4
const QUARTER = 2
/** What the pro edition adds, in percent. */
export const PRO_RATE = 10

/**
 * `points` is what a seeded record gets; real activities bring amounts of their own. `of` says
 * whether the subtitle names an activity or a member.
 */
interface Kind {
  scoreType: number
  field: keyof SeasonScore
  recordTitle: string
  points: number
  /** Rises with the level of the club: money that it takes in. */
  isIncome?: boolean
  of?: 'activity' | 'author'
}

const INCOME = 1

/**
 * Each `scoreType` and each `field` stands here once, so either of them identifies a kind.
 */
const KINDS: Kind[] = [
  {
    scoreType: INCOME,
    field: 'actIncomeScore',
    recordTitle: '活动收入加分',
    points: 300,
    isIncome: true,
    of: 'activity',
  },
  { scoreType: 6, field: 'applyCountScore', recordTitle: '活动报名加分', points: 60, of: 'activity' },
  { scoreType: 5, field: 'actNumScore', recordTitle: '组织活动加分', points: 50, of: 'activity' },
  { scoreType: 8, field: 'positiveCommentGrowthScore', recordTitle: '收到五星好评', points: 10, of: 'author' },
  { scoreType: 7, field: 'memberNumGrowthScore', recordTitle: '新成员加入', points: 15 },
  { scoreType: 3, field: 'insuranceScore', recordTitle: '活动保险加分', points: 96, of: 'activity' },
  { scoreType: 4, field: 'promotionScore', recordTitle: '推广活动加分', points: 150, isIncome: true, of: 'activity' },
  { scoreType: 2, field: 'freePlayScore', recordTitle: '免费玩报名加分', points: 90, of: 'activity' },
  { scoreType: 9, field: 'memberNumScore', recordTitle: '上赛季累计成员', points: 92 },
  { scoreType: 10, field: 'positiveCommentScore', recordTitle: '上赛季累计好评', points: 55 },
]
/** Stars. */
const BEST = 5
const RECORDS = 36
const OF_YESTERDAY = 3

interface Alliance {
  /** The newest first. */
  scores: Score[]
  /** By club: what its activities brought this season before those scores. */
  starts: Map<number, number>
  /** By activity: what of its income has brought points. */
  counted: Map<number, number>
}

/**
 * Clubs without a main level get neither scores nor a start value; they join with their first
 * points in `addScore`.
 */
export function createAlliance(clubs: Club[], activities: Activity[], users: User[], now: number): Alliance {
  const rated = clubs.filter(({ mainLevel }) => mainLevel)
  const scores = rated.flatMap((club) => createScores(club, activities, users, now)).toSorted((a, b) => b.time - a.time)
  const starts = new Map(
    rated.map((club) => {
      // The highest level has no next one, so a distance of 15 percent stands in for it.
      const { start, next = start * 1.15 } = levelBounds(club)
      // Chosen so that start value and seeded scores together reach 60 percent of the way to the
      // next level. Between 5000 and 7500 the total is 6500; with 900 points already in this
      // season's scores, the start value is 5600.
      return [club.id, start + Math.round((next - start) * 0.6) - sum(ofSeason(club, scores, now))]
    }),
  )
  return { scores, starts, counted: new Map() }
}

/** Three fell on yesterday. */
function createScores(club: Club, activities: Activity[], users: User[], now: number) {
  const today = momentOf(dateText(now))
  const past = activities.filter(({ settings, end }) => settings.clubId === club.id && end < now)
  return Array.from({ length: RECORDS }, (_, index): Score => {
    const { scoreType, recordTitle, points, isIncome, of } = pick(KINDS, index)
    const author = users.find(({ userId }) => userId === pick(club.members, index + 1).userId)
    // An income record of a club with id 3 on main level 2 brings 2 * 300 + 3 = 603 points, or 663
    // with the pro bonus.
    const earned = isIncome ? points * club.mainLevel + club.id : points
    return {
      clubId: club.id,
      scoreType,
      recordTitle,
      subTitle: of === 'author' ? author?.nickName : of && past[index % past.length]?.settings.activityTitle,
      points: withBonus(club, earned),
      time: today - 3 * HOUR * ((index % OF_YESTERDAY) + 1) - Math.floor(index / OF_YESTERDAY) * 6 * DAY,
    }
  })
}

const withBonus = ({ isPro }: Club, points: number) => (isPro ? Math.round(points * (1 + PRO_RATE / 100)) : points)

const sum = (scores: Score[]) => scores.reduce((total, { points }) => total + points, 0)

/** Since the quarter began. */
function ofSeason({ id }: Club, scores: Score[], now: number) {
  const since = periodStart(QUARTER, now)
  return scores.filter(({ clubId, time }) => clubId === id && time >= since)
}

/** What its points are made of. */
export function seasonScore(club: Club, { scores, starts }: Alliance, now: number) {
  const gained = ofSeason(club, scores, now)
  // The start value is shown as income, so that the fields add up to what `pointsOf` returns.
  const ofKind = (type: number) =>
    sum(gained.filter(({ scoreType }) => scoreType === type)) + (type === INCOME ? (starts.get(club.id) ?? 0) : 0)
  return Object.fromEntries(KINDS.map(({ field, scoreType }) => [field, ofKind(scoreType)])) as unknown as SeasonScore
}

export const pointsOf = (club: Club, { scores, starts }: Alliance, now: number) =>
  (starts.get(club.id) ?? 0) + sum(ofSeason(club, scores, now))

/** Where the level of a club begins, and the next one; the last has none. */
export function levelBounds({ mainLevel, subLevel }: Club) {
  // Main level 2, sub-level 3 is position 6, which begins at 10,000. Position 7 follows with
  // 12,500 and turns back into main level 2, sub-level 4.
  const level = (mainLevel - 1) * SUB_LEVELS + subLevel - 1
  const next = LEVEL_STARTS[level + 1]
  return {
    start: LEVEL_STARTS[level] ?? 0,
    next,
    nextMainLevel: next && Math.floor((level + 1) / SUB_LEVELS) + 1,
    nextSubLevel: next && ((level + 1) % SUB_LEVELS) + 1,
  }
}

export function gainedYesterday({ id }: Club, { scores }: Alliance, now: number) {
  const today = momentOf(dateText(now))
  // Midnight at the start of yesterday counts, the one at its end does not.
  return sum(scores.filter(({ clubId, time }) => clubId === id && time >= today - DAY && time < today))
}

type Known = Pick<World, 'clubs' | 'activities' | 'evaluations' | 'alliance'>
type Gain = Pick<Score, 'points' | 'time' | 'subTitle'>

/** With enough points a club reaches the next level. */
function addScore(club: Club, field: keyof SeasonScore, { points, ...gain }: Gain, alliance: Alliance) {
  // Leaving here first keeps a club without a level unrated until it really gains something.
  if (points <= 0) return
  if (!club.mainLevel) {
    Object.assign(club, { mainLevel: 1, subLevel: 1 })
    alliance.starts.set(club.id, 0)
  }
  const { scoreType, recordTitle } = KINDS.find((kind) => kind.field === field)!
  // Has to be in the list before the loop, which compares totals that include it.
  alliance.scores.unshift({ clubId: club.id, scoreType, recordTitle, points: withBonus(club, points), ...gain })
  // One large gain can lift a club by several levels. The total is taken at the time of the gain,
  // so a score from before a season's end is measured in its own season.
  for (let level = levelBounds(club); level.next; level = levelBounds(club)) {
    if (pointsOf(club, alliance, gain.time) < level.next) return
    Object.assign(club, { mainLevel: level.nextMainLevel, subLevel: level.nextSubLevel })
  }
}

const MOST_FOR_FREE_PLAY = 1000
/** How long what is collected after an activity still counts. */
const COLLECTED_WITHIN = 7 * DAY

/** An activity counts at its end, with what was paid in advance; what is collected later counts at midnight. */
function rateActivities({ clubs, activities, alliance }: Known, since: number, until: number) {
  // Later collections wait until the span crosses into another day, so they are not counted at
  // each call during the day.
  const isMidnight = dateText(since) !== dateText(until)
  for (const activity of activities) {
    const { activityId, end, settings, activityStatus, payments } = activity
    // The end of the span is left out, so spans that follow each other count an activity's end
    // once.
    const hasEnded = end >= since && end < until
    const isCollecting = isMidnight && end < until && end + COLLECTED_WITHIN >= since
    if (activityStatus === ACTIVITY_STATUS.cancelled || !(hasEnded || isCollecting)) continue
    const club = clubs.find(({ id }) => id === settings.clubId)
    if (!club) continue
    // The last millisecond before `until` keeps the score in the day and the season that are
    // closing.
    const time = hasEnded ? end : until - 1
    const add = (field: keyof SeasonScore, points: number) =>
      addScore(club, field, { points: Math.round(points), time, subTitle: settings.activityTitle }, alliance)
    if (hasEnded) {
      const people = participants(activity)
      const saved = freeFees(activity).reduce((total, fee) => total + fee, 0)
      // Fees of 300 that were waived bring 600 points; from 500 upwards it stays at 1000, before
      // any pro bonus.
      add('freePlayScore', Math.min(MOST_FOR_FREE_PLAY, 2 * saved))
      add('insuranceScore', 2 * people.reduce((total, { premium = 0 }) => total + premium, 0))
      // Friends help to make it more than one person but bring no points themselves: a member with
      // one friend gives 5 and 50.
      if (people.length > 1) {
        add('applyCountScore', 5 * people.filter(({ friend }) => !friend).length)
        add('actNumScore', 50)
      }
    }
    if (isHeldForMembers(activity) || (settings.paymentType === PAYMENT.prepaid && !hasEnded)) continue
    const income = sumOf(payments.filter(({ payType }) => payType !== PAID_BY.card))
    // Adds what has come in since the last count: 500 at the end and 620 in total a day later
    // bring 500, then 120.
    add('actIncomeScore', income - (alliance.counted.get(activityId) ?? 0))
    alliance.counted.set(activityId, income)
  }
}

/** Each club begins one main level lower, with points for its members and its best evaluations. */
function beginSeason({ clubs, evaluations, alliance }: Known, time: number) {
  for (const club of clubs.filter(({ mainLevel }) => mainLevel)) {
    // The sub-level stays: 3-2 becomes 2-2, which begins at 7500. The start value is read after
    // this step, and has to be set before `addScore` compares totals with it.
    club.mainLevel = Math.max(1, club.mainLevel - 1)
    alliance.starts.set(club.id, levelBounds(club).start)
    const praise = evaluations.filter(({ clubId, mainScore }) => clubId === club.id && mainScore === BEST)
    addScore(club, 'memberNumScore', { points: 2 * club.members.length, time }, alliance)
    addScore(club, 'positiveCommentScore', { points: 5 * praise.length, time }, alliance)
  }
}

/**
 * `since` should be the `now` of the previous call, so that no time is skipped or rated twice. The
 * old quarter is rated before the new season lowers the levels. The recursion ends once the
 * current quarter reaches beyond `now`, and handles several quarters that have passed at once.
 */
export function passSeasons(data: Known, since: number, now: number) {
  const end = periodEnd(QUARTER, since)
  rateActivities(data, since, Math.min(end, now))
  if (end > now) return
  beginSeason(data, end)
  passSeasons(data, end, now)
}
