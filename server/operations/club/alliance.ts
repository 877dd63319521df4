/*
 * Reports where clubs stand in the alliance, worked out at the time of each call from the alliance
 * data and the clubs. The signed-in routes show a managed club its level, season scores and
 * records, while the open one ranks the rated clubs by what they gained yesterday. allianceInfo
 * gathers most of these figures into one reply and shares ratedClubs, isInsured and recordsOf with
 * the routes.
 */
import type {
  AllianceRankEntry,
  ClubAllianceInfo,
  getClubAllianceActiveList,
  getVortiValueDistribution,
  ScoreRecord,
} from '@/api/club'
import { MANAGER_INSURANCE } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { clubOf, managedClubOf } from '../../access'
import { type Call, type Operations, pageOf, type ReplyOf } from '../../call'
import { gainedYesterday, levelBounds, pointsOf, PRO_RATE, type Score, seasonScore } from '../../data/alliance'
import type { Club } from '../../data/clubs'
import { chinaTime, DAY, dateTimeText } from '../../time'

const NEWEST = 3

/**
 * Keeps the gain beside its club, so that sorting and building entries don't compute it again.
 */
interface Ranked {
  club: Club
  gain: number
}

/** Where the clubs stand in the alliance, season by season. */
export function registerAlliance({ open, signedIn }: Operations) {
  signedIn('GET /vorti/clubAlliance/clubLevel', (call): ClubAllianceInfo => allianceInfo(managedClubOf(call), call))

  open('GET /vorti/clubAlliance/activeList', (call): ReplyOf<typeof getClubAllianceActiveList> => {
    const { city } = clubOf(call).place
    const ranked = ratedClubs(call)
      .map((club): Ranked => ({ club, gain: gainedYesterday(club, call.data.alliance, call.now) }))
      .toSorted((a, b) => b.gain - a.gain)
    // vortiValue is yesterday's gain here, not the club's total. The city list is filtered from
    // the sorted clubs and so keeps their order.
    const entries = (all: Ranked[]) =>
      all.map(({ club, gain }): AllianceRankEntry => ({
        clubId: club.id,
        clubName: club.clubName,
        clubAvatar: club.clubAvatar,
        currMainLevel: club.mainLevel,
        currSubLevel: club.subLevel,
        vortiValue: gain,
      }))
    return {
      totalRankData: entries(ranked),
      cityRankData: entries(ranked.filter(({ club }) => club.place.city === city)),
    }
  })

  signedIn('GET /vorti/clubAlliance/vortiValueDistribution', (call): ReplyOf<typeof getVortiValueDistribution> => {
    const club = managedClubOf(call)
    // A jump of 1 marks something still to be done: evaluation that is off, shown to the owner
    // alone, or insurance that is not active. Another manager gets evalJump 0 even while
    // evaluation is off.
    return {
      seasonScoreDo: seasonScore(club, call.data.alliance, call.now),
      // The switch is the owner's.
      evalJump: club.isOpenEvaluate || club.ownerId !== call.user.userId ? 0 : 1,
      insureJump: isInsured(club, call) ? 0 : 1,
    }
  })

  signedIn('GET /vorti/clubAlliance/vortiValueRecordList', (call): PageResult<ScoreRecord> =>
    pageOf(recordsOf(managedClubOf(call), call), call.query),
  )
}

/**
 * A club with mainLevel 0 is unrated and takes no part in the rankings.
 */
const ratedClubs = ({ data }: Call) => data.clubs.filter(({ mainLevel }) => mainLevel)

/**
 * One active insurance is enough; entries of the club with another status don't count.
 */
const isInsured = ({ id }: Club, { data }: Call) =>
  data.managerInsurances.some(({ clubId, status }) => clubId === id && status === MANAGER_INSURANCE.active)

/**
 * Keeps the stored order. allianceInfo takes the first three as the latest, so scores have to be
 * stored newest first.
 */
const recordsOf = (club: Club, { data }: Call) =>
  data.alliance.scores.filter(({ clubId }) => clubId === club.id).map((score) => scoreRecord(score, club))

/**
 * The rate follows isPro as it is now, even for scores made before the club changed.
 */
const scoreRecord = ({ scoreType, recordTitle, subTitle, points, time }: Score, { isPro }: Club): ScoreRecord => ({
  scoreType,
  recordTitle,
  subTitle,
  vortiValue: points,
  accelerationRate: isPro ? PRO_RATE : 0,
  createTime: dateTimeText(time),
})

function allianceInfo(club: Club, call: Call): ClubAllianceInfo {
  const { alliance } = call.data
  const now = chinaTime(call.now)
  // month() counts from 0. In May it is 4, and floor(4 / 3) + 1 gives season 2, so the seasonId
  // for 2026 is 2026 * 10 + 2 = 20262.
  const season = Math.floor(now.month() / 3) + 1
  const score = seasonScore(club, alliance, call.now)
  // next falls back to the level's own start when levelBounds gives no upper bound.
  const { start, next = start, nextMainLevel, nextSubLevel } = levelBounds(club)
  const points = pointsOf(club, alliance, call.now)
  // A place is one more than the number of clubs with strictly more points, so equals share it:
  // 50, 40, 40 and 30 points give 1, 2, 2 and 4. An unrated club gets 0.
  const placeAmong = (clubs: Club[]) =>
    club.mainLevel ? clubs.filter((other) => pointsOf(other, alliance, call.now) > points).length + 1 : 0
  const rated = ratedClubs(call)
  // The season's scores are summed into three groups, revenue, traffic and service.
  // waitImproveList names a segment only while the insurance or evaluation behind it is missing.
  return {
    clubName: club.clubName,
    clubAvatar: club.clubAvatar,
    clubCity: club.place.city,
    isPro: club.isPro,
    seasonId: now.year() * 10 + season,
    seasonName: `${now.year()}年第${season}赛季`,
    currMainLevel: club.mainLevel,
    currSubLevel: club.subLevel,
    nextMainLevel,
    nextSubLevel,
    currVortiValue: points,
    currLevelTotalScore: club.mainLevel ? next : 0,
    revenueScore: score.actIncomeScore + score.insuranceScore + score.promotionScore + score.freePlayScore,
    trafficScore: score.applyCountScore + score.actNumScore + score.memberNumScore + score.memberNumGrowthScore,
    serviceScore: score.positiveCommentScore + score.positiveCommentGrowthScore,
    totalRank: placeAmong(rated),
    cityRank: placeAmong(rated.filter(({ place }) => place.city === club.place.city)),
    yesterdayDate: chinaTime(call.now - DAY).format('M月D日'),
    valueYesterdayAdd: gainedYesterday(club, alliance, call.now),
    waitImproveList: [
      ...(isInsured(club, call) ? [] : [{ segment: '营收', count: 1 }]),
      ...(club.isOpenEvaluate ? [] : [{ segment: '服务', count: 1 }]),
    ],
    latestThreeScoreRecord: recordsOf(club, call).slice(0, NEWEST),
  }
}
