// What the server sends and is sent. Fields that only a match in a certain state has may be missing.

import type { Sex } from '@/common/enums'
import type { Id, Paging } from '@/common/request'

export type YesNo = 'Y' | 'N'

export type EventStatus = 'SIGNUP_ING' | 'SIGNUP_END' | 'PLAYING' | 'FINISHED' | 'CANCELLED'

/** How many sets decide a game. */
export type SetRule = 'SINGLE_SET' | 'BEST_OF_THREE' | 'BEST_OF_FIVE'

/** "HH:mm", "HH:mm:ss", or its parts. */
export type ClockTime = string | { hour?: number; minute?: number }

/** What an organiser sets. Texts and numbers that he leaves empty are not sent. */
export interface EventForm {
  title: string
  modeCode: 'ROUND8'
  /** Signed up for in the app before, or organised on the spot. */
  organizeTypeCode: 'PRE_SIGNUP' | 'ON_SITE'
  organizerType: 'PERSON' | 'CLUB'
  clubId?: Id
  /** "YYYY-MM-DD" */
  eventDate: string
  startTime: string
  endTime: string
  venueAddress?: string
  venueLatitude?: number
  venueLongitude?: number
  /** The court: free text. */
  venueNo?: string
  remark?: string
  genderLimitCode: 'ALL' | 'MALE_ONLY' | 'FEMALE_ONLY'
  maxParticipantCount: number
  ruleCode: SetRule
  /** "POINT_" and the points of a set. */
  rulePointsCode: string
  realnameRequiredFlag: YesNo
  phoneRequiredFlag: YesNo
  maleLevelLimitFlag: YesNo
  maleLevelMinCode?: string
  maleLevelMaxCode?: string
  femaleLevelLimitFlag: YesNo
  femaleLevelMinCode?: string
  femaleLevelMaxCode?: string
  shareScopeCode: 'ALL' | 'ORGANIZER_ONLY'
  withdrawLimitType: 'NONE' | 'TIME_LIMIT'
  withdrawLimitHours?: number
}

/** An event: its form, and what the server keeps of it. Some codes are older than the form. */
export interface MatchEvent extends Partial<
  Omit<EventForm, 'modeCode' | 'startTime' | 'endTime' | 'ruleCode' | `${'male' | 'female'}Level${'Min' | 'Max'}Code`>
> {
  matchEventId?: Id
  /** The organiser. */
  frontUserId?: Id
  statusCode?: EventStatus
  modeCode?: string
  startTime?: ClockTime
  endTime?: ClockTime
  ruleCode?: string
  venueMapPoiName?: string
  maleLevelMinCode?: Id
  maleLevelMaxCode?: Id
  femaleLevelMinCode?: Id
  femaleLevelMaxCode?: Id
  chargesMethod?: string
  rankingModeCode?: string
  /** Set when the match starts. */
  gamesPerPerson?: number
  totalGames?: number
  courtCount?: number
  /** Whether players may referee without having applied. */
  allowSelfRefereeFlag?: YesNo
  /** The picture of the code that opens the event. */
  shareQrCode?: string
}

export interface MatchUser {
  frontUserId?: Id
  nickName?: string
  realName?: string
  avatar?: string
}

/** An event with the people of it; also a row of the event lists. */
export interface MatchEventDetail {
  matchEvent?: MatchEvent
  organizerUser?: MatchUser
  organizerClub?: { clubName?: string; avatar?: string }
  signupUsers?: MatchUser[]
  signupCount?: number
  waitlistCount?: number
}

export type SignupStatus = 'CONFIRMED' | 'WAITING' | 'EXITED'

export interface MatchSignup {
  signup?: {
    matchSignupId?: Id
    frontUserId?: Id
    /** The number of the position. */
    signupOrderNo?: number
    signupStatusCode?: SignupStatus
    realName?: string
    createdTime?: string
    withdrawReason?: string
  }
  user?: MatchUser & { sex?: Sex }
  sportLevel?: Id
}

/** Which sign-up takes which position. */
export interface SignupOrder {
  matchSignupId: Id
  signupOrderNo: number
}

export type GameStatus = 'PENDING' | 'PLAYING' | 'COMPLETED' | 'FINISHED' | 'CANCELLED'

/** The points of one set. Its number has several names. */
export interface SetScore {
  gameNo?: number
  roundNo?: number
  round?: number
  scoreA?: number
  scoreB?: number
}

export interface GamePlayer {
  frontUserId?: Id
  userId?: Id
  matchSignupId?: Id
  signupOrderNo?: number
  orderNo?: number
  realName?: string
  name?: string
  displayName?: string
  userName?: string
  avatar?: string
  /** "MALE" or "FEMALE". */
  gender?: string
  sportLevel?: Id
}

export interface GameTeam {
  members?: GamePlayer[]
}

export interface GameReferee {
  frontUserId?: Id
  userId?: Id
  refereeUserId?: Id
  id?: Id
  userName?: string
  realName?: string
  nickName?: string
  avatar?: string
  matchRefereeId?: Id
  /** He referees this match no more: what he has decided is not his to correct. */
  hasLeft?: boolean
}

/** A game of two teams, played in sets. */
export interface ScheduledGame {
  matchScheduleId?: Id
  scheduleId?: Id
  id?: Id
  gameNo?: number
  scheduleStatusCode?: GameStatus
  /** The sets; older games have them as `rounds`. */
  gameScores?: SetScore[]
  rounds?: SetScore[]
  /** Sets won. */
  winsA?: number
  winsB?: number
  scoreA?: number
  scoreB?: number
  teamA?: GameTeam
  teamB?: GameTeam
  referee?: GameReferee
}

/** The games that are played at the same time, one on each court. */
export interface ScheduleRound {
  roundNo?: number
  games?: ScheduledGame[]
}

/** One game, with the rule of its event. Its referee may also stand in flat fields. */
export interface GameDetail extends ScheduledGame {
  matchEventId?: Id
  ruleCode?: string
  rulePointsCode?: string
  currentRound?: number
  isOrganizer?: boolean
  refereeFrontUserId?: Id
  refereeUserId?: Id
  refereeId?: Id
  refereeName?: string
  refereeUserName?: string
  refereeAvatar?: string
  matchRefereeId?: Id
}

export type PairingRule = 'SIGNUP_ORDER' | 'RANDOM' | 'BALANCED'
export type MatchMode = 'STANDARD' | 'NO_MIXED_GENDER' | 'LEVEL_BEST'

export interface GamesConfig {
  gamesPerPerson: number
  totalGames: number
}

export interface PreviewQuery extends GamesConfig {
  matchEventId: Id
  courtCount: number
  pairingRule: PairingRule
  matchMode: MatchMode
  /** The moment in milliseconds, for the rules that draw. */
  requestId?: number
}

export interface MatchupPreview extends Partial<GamesConfig> {
  rounds?: ScheduleRound[]
}

/** With `usePreviewResult` the match gets the games that were previewed last, else those of the settings. */
export interface StartQuery extends Partial<PreviewQuery> {
  matchEventId: Id
  courtCount: number
  usePreviewResult: boolean
  autoChangeStatus: true
}

export interface ScheduleQuery extends Paging {
  matchEventId: Id
  participantUserIds?: Id[]
  scheduleStatusCode?: GameStatus
}

/** A result; `rounds` and `gameScoresJson` are its second form. */
export interface GameResult {
  matchScheduleId: Id
  scheduleStatusCode: 'FINISHED'
  gameScores: Required<Pick<SetScore, 'gameNo' | 'scoreA' | 'scoreB'>>[]
  scoreA: number
  scoreB: number
  refereeUserId?: Id
  refereeFrontUserId?: Id
  matchRefereeId?: Id
  rounds?: Required<Pick<SetScore, 'roundNo' | 'scoreA' | 'scoreB'>>[]
  gameScoresJson?: string
}

export type RefereeStatus = 'PENDING' | 'APPROVED' | 'REJECTED'

export interface RefereeRecord {
  matchRefereeId: Id
  frontUserId?: Id
  matchEventId?: Id
  avatar?: string
  realName?: string
  userName?: string
  refereeStatusCode?: RefereeStatus
  /** How many games he has refereed. */
  refereeCount?: number
  applyTime?: string
  approveTime?: string
}

export type AssignStrategy = 'AVERAGE_IDLE_PLAYERS' | 'SEQUENCE_EXISTING_REFEREES' | 'REMOVE_PENDING_REFEREES'

export interface RankingEntry {
  ranking?: number
  frontUserId?: Id
  userId?: Id
  matchSignupId?: Id
  realName?: string
  userName?: string
  avatar?: string
  netScore?: number
}

export interface UserMatchStatistics {
  singlesMatchCount?: number
  /** A part of 1, or a percentage. */
  singlesWinRate?: number
  singlesRefereeCount?: number
  doublesMatchCount?: number
  doublesWinRate?: number
  doublesRefereeCount?: number
}

export interface UserScheduleQuery extends Paging {
  frontUserId: Id
  matchType: 'SINGLES' | 'DOUBLES'
  dateFilter?: 'CUSTOM'
  /** "YYYY-MM-DD HH:mm:ss" */
  startTime?: string
  endTime?: string
}

/** A game that somebody played or refereed. */
export interface UserScheduleRecord extends Omit<ScheduledGame, 'teamA' | 'teamB'> {
  matchEventId?: Id
  roundNo?: number
  startTime?: string
  endTime?: string
  teamA?: GamePlayer[]
  teamB?: GamePlayer[]
  /** A percentage. */
  winRate?: number
}
