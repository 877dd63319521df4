// Matches that stand on their own: doubles in turn, launched by an organiser, without an activity.

import {
  type Done,
  get,
  type Id,
  type OpenRecord,
  type PageResult,
  type Paging,
  post,
  type ValueReply,
} from '@/common/request'
import type {
  AssignStrategy,
  EventForm,
  EventStatus,
  GameDetail,
  GameResult,
  MatchEventDetail,
  MatchSignup,
  MatchupPreview,
  PreviewQuery,
  RankingEntry,
  RefereeRecord,
  ScheduleQuery,
  ScheduleRound,
  SignupOrder,
  StartQuery,
  UserMatchStatistics,
  UserScheduleQuery,
  UserScheduleRecord,
  YesNo,
} from './records'
import { viewerId } from './viewer'
import { cardOf, detailOf, type MatchDetailView, type MatchEventCard, type MatchPlayer, playersOf } from './views'

export type * from './records'
export type * from './views'

type EventQuery = { matchEventId: Id }
type SignupQuery = { matchSignupId: Id }
type RefereeQuery = { matchRefereeId: Id }
type GameQuery = { matchScheduleId: Id }
type Withdrawal = { withdrawReason: string }

/** In whose eyes the user's own matches are listed. */
const HISTORY_QUERIES = { all: 'ALL', launch: 'ORGANIZER', join: 'PARTICIPANT', judge: 'REFEREE_ONLY' } as const
export type HistoryRole = keyof typeof HISTORY_QUERIES

// Events.

interface EventListQuery extends Paging {
  queryType?: 'RECENT_7_DAYS' | (typeof HISTORY_QUERIES)[HistoryRole]
  statusCode?: EventStatus
  /** Or a part of it. */
  title?: string
}

const eventPage = post<PageResult<MatchEventDetail>, EventListQuery>('/match/api/match/events/page')
const eventDetail = post<MatchEventDetail, EventQuery>('/match/api/match/events/detail')

export async function fetchMatchEvents(query: EventListQuery): Promise<PageResult<MatchEventCard> | null> {
  const page = await eventPage(query)
  return page && { ...page, records: (page.records ?? []).map((event) => cardOf(event, viewerId())) }
}

export const fetchRecentMatches = (page: Paging) => fetchMatchEvents({ ...page, queryType: 'RECENT_7_DAYS' })

export const fetchHistoryMatches = ({ role, ...page }: Paging & { role: HistoryRole }) =>
  fetchMatchEvents({ ...page, queryType: HISTORY_QUERIES[role] })

export async function fetchMatchDetail(matchEventId: Id): Promise<MatchDetailView | null> {
  const event = await eventDetail({ matchEventId })
  return event && detailOf(event, viewerId())
}

/** In how many matches the user took part. */
export const fetchParticipantCount = post<ValueReply<number>>('/match/api/match/events/participant/count')
/** Answers the id of the new event. */
export const createMatch = post<{ matchEventId?: Id; id?: Id } | Id, EventForm>('/match/api/match/events/create')
export const updateMatch = post<Done, EventForm & EventQuery>('/match/api/match/events/update')
export const changeMatchEventStatus = post<Done, EventQuery & { targetStatusCode: EventStatus }>(
  '/match/api/match/events/status/change',
)
export const cancelMatch = post<Done, EventQuery>('/match/api/match/events/cancel')
export const updateAllowSelfReferee = post<Done, EventQuery & { allowSelfRefereeFlag: YesNo }>(
  '/match/api/match/events/allowSelfRefereeFlag/update',
)
export const getMatchQrcode = get<unknown, OpenRecord>('/match/api/match/events/qrcode')

// Sign-ups. Players stand on numbered positions.

export const fetchSignupList = post<PageResult<MatchSignup>, EventQuery & Paging>('/match/api/match/signups/page')

/** Lists that are shown as a whole come in one page. */
export const WHOLE = { pageNo: 1, pageSize: 999 }

export interface MatchPlayerLists {
  signup: MatchPlayer[]
  candidate: MatchPlayer[]
  withdrawn: MatchPlayer[]
}

export async function fetchAllPlayerList(matchEventId: Id): Promise<MatchPlayerLists | null> {
  const page = await fetchSignupList({ matchEventId, ...WHOLE })
  if (!page) return null
  const players = playersOf(page.records ?? [], viewerId())
  const inState = (state: MatchPlayer['signupStatusCode']) =>
    players.filter(({ signupStatusCode }) => signupStatusCode === state)
  return { signup: inState('CONFIRMED'), candidate: inState('WAITING'), withdrawn: inState('EXITED') }
}

/** Without a position the player waits for one. */
export const createMatchSignup = post<Done, EventQuery & { signupOrderNo?: number; realName?: string }>(
  '/match/api/match/signups/create',
)
export const selfWithdrawMatch = post<Done, EventQuery & Withdrawal>('/match/api/match/signups/selfWithdraw')
export const organizerWithdrawMatch = post<Done, SignupQuery & Withdrawal>('/match/api/match/signups/organizerWithdraw')
export const deleteSignupRecord = post<Done, SignupQuery>('/match/api/match/signups/delete')
export const updateSignupOrder = post<Done, { updates: SignupOrder[] }>('/match/api/match/signups/order/update')
export const swapSignupOrder = post<Done, EventQuery & { firstSignupId: Id; secondSignupId: Id }>(
  '/match/api/match/signups/order/swap',
)
/** Draws lots for the positions. */
export const drawSignupOrder = post<{ orderList?: SignupOrder[] }, EventQuery>('/match/api/match/signups/order/draw')

// Games.

/** The first record holds the event's rounds. */
export const fetchSchedules = post<PageResult<{ rounds?: ScheduleRound[] }>, ScheduleQuery>(
  '/match/api/match/schedules/page',
)

/** Each start makes new games. */
export async function fetchGameIds(matchEventId: Id) {
  const page = await fetchSchedules({ matchEventId, ...WHOLE })
  const rounds = page && (page.records ?? []).flatMap((record) => record.rounds ?? [])
  return rounds && rounds.flatMap(({ games = [] }) => games.flatMap((game) => game.matchScheduleId ?? []))
}
export const fetchScheduleDetail = post<GameDetail, GameQuery>('/match/api/match/schedules/detail')
/** The server keeps the latest preview for the start. */
export const previewMatchup = post<MatchupPreview, PreviewQuery>('/match/api/match/schedules/preview')
/** Makes the games and starts the match. */
export const generateSchedules = post<Done, StartQuery>('/match/api/match/schedules/generate')
export const recordScheduleScore = post<GameDetail, GameResult>('/match/api/match/schedules/recordScore')
export const updateSchedule = post<unknown, OpenRecord>('/match/api/match/schedules/update')

// Referees: of the whole event by application, of a single game by taking its seat.

export const fetchRefereeList = post<PageResult<RefereeRecord>, EventQuery & Paging>('/match/api/match/referees/page')
export const applyReferee = post<Done, EventQuery>('/match/api/match/referees/apply')
export const cancelRefereeApply = post<Done, RefereeQuery>('/match/api/match/referees/exit')
export const approveReferee = post<Done, RefereeQuery>('/match/api/match/referees/approve')
export const rejectReferee = post<Done, RefereeQuery>('/match/api/match/referees/reject')
export const removeReferee = post<Done, RefereeQuery>('/match/api/match/referees/remove')
export const assignReferees = post<Done, EventQuery & { assignStrategy: AssignStrategy }>(
  '/match/api/match/referees/assign',
)
export const applyForScheduleReferee = post<{ matchRefereeId?: Id }, GameQuery>(
  '/match/api/match/referees/applyForSchedule',
)
export const cancelForScheduleReferee = post<Done, GameQuery>('/match/api/match/referees/cancelForSchedule')

// Results.

/** In the order of the mode; "" is the event's own. */
export const fetchRanking = post<{ rankings?: RankingEntry[] }, EventQuery & { rankingModeCode: string }>(
  '/match/api/match/results/ranking',
)
export const fetchUserStatistics = post<UserMatchStatistics, { frontUserId: Id }>(
  '/match/api/match/results/userStatistics',
)

export interface UserSchedules extends PageResult<UserScheduleRecord> {
  statistics?: { totalCount?: number; winRate?: number }
}

export const fetchUserSchedules = post<UserSchedules, UserScheduleQuery>('/match/api/match/results/userSchedules')
export const fetchUserRefereeSchedules = post<UserSchedules, UserScheduleQuery>(
  '/match/api/match/results/userRefereeSchedules',
)
