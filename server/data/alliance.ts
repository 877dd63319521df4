import type { SeasonScore } from '@/api/club'
import { pick } from '../pick'
import { DAY, dateText, HOUR, momentOf, periodStart } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'
import type { User } from './users'

/** Value points that a club was given. */
export interface Score {
  clubId: number
  scoreType: number
  recordTitle: string
  subTitle?: string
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
const SUB_LEVELS = 4
const QUARTER = 2
/** What the pro edition adds, in percent. */
export const PRO_RATE = 10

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
const RECORDS = 36
const OF_YESTERDAY = 3

interface Alliance {
  /** The newest first. */
  scores: Score[]
  /** By club: what its activities brought this season before those scores. */
  starts: Map<number, number>
}

export function createAlliance(clubs: Club[], activities: Activity[], users: User[], now: number): Alliance {
  const rated = clubs.filter(({ mainLevel }) => mainLevel)
  const scores = rated.flatMap((club) => createScores(club, activities, users, now)).toSorted((a, b) => b.time - a.time)
  const starts = new Map(
    rated.map((club) => {
      const { start, next = start * 1.15 } = levelBounds(club)
      return [club.id, start + Math.round((next - start) * 0.6) - sum(ofSeason(club, scores, now))]
    }),
  )
  return { scores, starts }
}

/** Three fell on yesterday. */
function createScores(club: Club, activities: Activity[], users: User[], now: number) {
  const today = momentOf(dateText(now))
  const past = activities.filter(({ settings, end }) => settings.clubId === club.id && end < now)
  return Array.from({ length: RECORDS }, (_, index): Score => {
    const { scoreType, recordTitle, points, isIncome, of } = pick(KINDS, index)
    const author = users.find(({ userId }) => userId === pick(club.members, index + 1).userId)
    const earned = isIncome ? points * club.mainLevel + club.id : points
    return {
      clubId: club.id,
      scoreType,
      recordTitle,
      subTitle: of === 'author' ? author?.nickName : of && past[index % past.length]?.settings.activityTitle,
      points: club.isPro ? Math.round(earned * (1 + PRO_RATE / 100)) : earned,
      time: today - 3 * HOUR * ((index % OF_YESTERDAY) + 1) - Math.floor(index / OF_YESTERDAY) * 6 * DAY,
    }
  })
}

const sum = (scores: Score[]) => scores.reduce((total, { points }) => total + points, 0)

/** Since the quarter began. */
function ofSeason({ id }: Club, scores: Score[], now: number) {
  const since = periodStart(QUARTER, now)
  return scores.filter(({ clubId, time }) => clubId === id && time >= since)
}

/** What its points are made of. */
export function seasonScore(club: Club, { scores, starts }: Alliance, now: number) {
  const gained = ofSeason(club, scores, now)
  const ofKind = (type: number) =>
    sum(gained.filter(({ scoreType }) => scoreType === type)) + (type === INCOME ? (starts.get(club.id) ?? 0) : 0)
  return Object.fromEntries(KINDS.map(({ field, scoreType }) => [field, ofKind(scoreType)])) as unknown as SeasonScore
}

export const pointsOf = (club: Club, { scores, starts }: Alliance, now: number) =>
  (starts.get(club.id) ?? 0) + sum(ofSeason(club, scores, now))

/** Where the level of a club begins, and the next one; the last has none. */
export function levelBounds({ mainLevel, subLevel }: Club) {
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
  return sum(scores.filter(({ clubId, time }) => clubId === id && time >= today - DAY && time < today))
}
