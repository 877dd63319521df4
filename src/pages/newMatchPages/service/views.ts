// What the pages show of an event and of its players.

import type { Sex } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { labelOf, newMatchOptions } from './options'
import type { EventStatus, MatchEvent, MatchEventDetail, MatchSignup, MatchUser, SignupStatus } from './records'
import { dateText, dayParts, genderText, hoursText, ruleText, signupTimeText } from './texts'

export interface MatchStatusBadge {
  text: string
  type: 'signup' | 'playing' | 'ended'
}

/**
 * Partial, because a status without an entry is allowed: such an event simply has no badge.
 */
const STATUS_BADGES: Partial<Record<EventStatus, MatchStatusBadge>> = {
  SIGNUP_ING: { text: '报名中', type: 'signup' },
  SIGNUP_END: { text: '已截止', type: 'ended' },
  PLAYING: { text: '比赛中', type: 'playing' },
  FINISHED: { text: '已结束', type: 'ended' },
}

const MODES: Record<string, string> = {
  ROUND8: '八人转',
  ROUND_ROBIN: '循环赛',
  KNOCKOUT: '淘汰赛',
  SINGLE_ELIMINATION: '单淘汰赛',
  DOUBLE_ELIMINATION: '双淘汰赛',
}

const CHARGES: Record<string, string> = {
  FREE: '免费参与',
  free: '免费参与',
  BEFORE_MATCH: '赛前收款',
  AFTER_MATCH: '赛后收款',
}

const RANKINGS: Record<string, string> = {
  TOTAL_POINTS_FIRST: '按积分、净胜分从高到低',
  NET_POINTS_FIRST: '按净胜分、积分从高到低',
  WIN_LOSS_FIRST: '按胜率、积分从高到低',
}

/**
 * Undefined both for a missing status and for one that STATUS_BADGES does not list.
 */
const statusBadgeOf = ({ statusCode }: MatchEvent) => statusCode && STATUS_BADGES[statusCode]

/**
 * Uses || so that an empty name falls through to the next one. A person comes before the club
 * here; cardOf puts the club first.
 */
const organizerName = ({ organizerUser, organizerClub }: MatchEventDetail) =>
  organizerUser?.nickName || organizerUser?.realName || organizerClub?.clubName || '未知'

const organizerAvatar = ({ organizerUser, organizerClub }: MatchEventDetail) =>
  organizerUser?.avatar || organizerClub?.avatar || ''

/**
 * Cuts before it drops users without a picture, so the result can be shorter than count: if two of
 * the first five have none, three pictures are left, even when a sixth user has one.
 */
const avatarsOf = (users: MatchUser[], count: number) =>
  users.slice(0, count).flatMap(({ avatar }) => (avatar ? [avatar] : []))

/**
 * Compares through isSame because ids come as numbers or as texts: a user '42' is the viewer 42.
 */
const isAmong = (users: MatchUser[], viewer?: Id) => users.some(({ frontUserId }) => isSame(frontUserId, viewer))

/** A row of the event lists. */
export interface MatchEventCard {
  id: Id
  title: string
  statusBadge?: MatchStatusBadge
  timeText: string
  ruleText: string
  /** 报名中 5/8, 候补2人 8/8 while people wait, 已报 8/8 when nobody can sign up any more. */
  signupText: string
  organizerText: string
  organizerAvatar: string
  avatarList: string[]
  isSignedUp: boolean
}

/**
 * Reads each field with a fallback, so an empty detail still gives a complete card. The club's
 * name wins over the organizer's own name in organizerText, whereas the avatar is taken from the
 * person first.
 */
export function cardOf(detail: MatchEventDetail, viewer?: Id): MatchEventCard {
  const { matchEvent = {}, organizerClub, signupUsers = [], signupCount = 0, waitlistCount = 0 } = detail
  const date = dateText(matchEvent.eventDate)
  const hours = hoursText(matchEvent)
  // A missing status counts as open here, although statusBadgeOf gives no badge for it.
  const isOpen = (matchEvent.statusCode ?? 'SIGNUP_ING') === 'SIGNUP_ING'
  // Waiting people are told first, whatever the status: with 2 waiting and 8 of 8 places taken the
  // card reads 候补2人 8/8. Only without a waiting list does the status decide between 报名中 and 已报.
  const state = waitlistCount > 0 ? `候补${waitlistCount}人` : isOpen ? '报名中' : '已报'
  return {
    id: matchEvent.matchEventId ?? '',
    title: matchEvent.title ?? '',
    statusBadge: statusBadgeOf(matchEvent),
    timeText: [date, hours].filter(Boolean).join(' '),
    ruleText: `${genderText(matchEvent.genderLimitCode)}，${ruleText(matchEvent)}`,
    signupText: `${state} ${signupCount}/${matchEvent.maxParticipantCount ?? 0}`,
    organizerText: `${organizerClub?.clubName || organizerName(detail)} 组织`,
    organizerAvatar: organizerAvatar(detail),
    avatarList: avatarsOf(signupUsers, 5),
    isSignedUp: isAmong(signupUsers, viewer),
  }
}

/** A line about an event. A tap on the time shows the sign-up code, on the place the map. */
export interface MatchInfoItem {
  label: string
  /**
   * Up to three lines for the time, possibly none; exactly one for the other rows.
   */
  valueLines: string[]
  key?: 'time' | 'location'
}

/** An event as its pages show it. */
export interface MatchDetailView {
  id: Id
  title: string
  /** The picture of the sign-up code; "" until the server has made one. */
  shareQrCode: string
  isOrganizer: boolean
  isSignedUp: boolean
  matchEvent: MatchEvent
  signupCount: number
  waitlistCount: number
  statusBadge?: MatchStatusBadge
  infoItems: MatchInfoItem[]
  avatars: string[]
  organizer: { name: string; avatar: string }
  /** The club that organises it, if one does. */
  clubName: string
  tips: string[]
}

/**
 * Shares its helpers with cardOf but shows up to 8 avatars instead of 5. The viewer is the
 * organizer if the id of organizerUser matches, or, when that id is missing, the frontUserId of
 * the event. The matchEvent is handed on as it came, not copied.
 */
export function detailOf(detail: MatchEventDetail, viewer?: Id): MatchDetailView {
  const { matchEvent = {}, organizerUser, organizerClub, signupUsers = [], signupCount = 0, waitlistCount = 0 } = detail
  return {
    id: matchEvent.matchEventId ?? '',
    title: matchEvent.title ?? '',
    shareQrCode: matchEvent.shareQrCode ?? '',
    isOrganizer: isSame(organizerUser?.frontUserId ?? matchEvent.frontUserId, viewer),
    isSignedUp: isAmong(signupUsers, viewer),
    matchEvent,
    signupCount,
    waitlistCount,
    statusBadge: statusBadgeOf(matchEvent),
    infoItems: infoItemsOf(matchEvent, signupCount),
    avatars: avatarsOf(signupUsers, 8),
    organizer: { name: organizerName(detail), avatar: organizerAvatar(detail) },
    clubName: organizerClub?.clubName ?? '',
    tips: matchEvent.remark
      ? [matchEvent.remark]
      : ['报名完成后，由组织者开启比赛，系统将自动生成对阵序列。', '组织者可在比赛开始前调整比赛信息。'],
  }
}

/**
 * Builds the rows in the order in which they are shown, and leaves out those without a value.
 */
function infoItemsOf(event: MatchEvent, signupCount: number): MatchInfoItem[] {
  const { venueAddress, venueNo, chargesMethod, modeCode = '', rankingModeCode = '' } = event
  // Codes that the tables lack are treated differently: an unlisted charge is shown as its raw
  // code, an unlisted mode as 未知类型, and an unlisted ranking gives undefined, so its row
  // disappears. A missing charge means the event is free.
  const rows: [label: string, value: string | undefined, key?: MatchInfoItem['key']][] = [
    ['地点', venueAddress, 'location'],
    ['场地号', venueNo],
    ['报名费', chargesMethod ? (CHARGES[chargesMethod] ?? chargesMethod) : '免费参与'],
    ['类型', MODES[modeCode] ?? '未知类型'],
    ['排名', RANKINGS[rankingModeCode]],
    ['赛制', ruleText(event)],
    ['人数', countText(event, signupCount)],
  ]
  // The truth test drops undefined and empty texts alike; countText relies on this to hide its
  // row.
  const known = rows.flatMap(([label, value, key]) => (value ? [{ label, valueLines: [value], key }] : []))
  // The time is added outside the filter, so its row is there even when neither date nor hours are
  // known.
  return [{ label: '时间', valueLines: timeLines(event), key: 'time' }, ...known]
}

/** 2025.03.09, （周日） and 19:00-21:00. */
function timeLines(event: MatchEvent) {
  // If dayParts yields nothing, the date is shown as it was stored and the weekday is left out.
  const day = dayParts(event.eventDate, '周')
  // Empty parts are removed, so an event without a date has just the hours as its only line.
  return [day ? day.date : (event.eventDate ?? ''), day ? `（${day.weekday}）` : '', hoursText(event)].filter(Boolean)
}

/** 已报5人/8人，每人7场，共14场比赛 */
function countText({ maxParticipantCount: max = 0, gamesPerPerson = 0, totalGames = 0 }: MatchEvent, count: number) {
  // Without a limit there is nothing to count against; the empty text makes infoItemsOf drop the
  // row, along with the games per person and in total.
  if (max <= 0) return ''
  // The limit takes its label from the options, or is written as a number with 人 when they have
  // none. Games are mentioned only above 0, so a limit of 8 with 5 signed up and no games gives
  // 已报5人/8人.
  return [
    `已报${count}人/${labelOf(newMatchOptions.participants, max) ?? `${max}人`}`,
    ...(gamesPerPerson > 0 ? [`每人${gamesPerPerson}场`] : []),
    ...(totalGames > 0 ? [`共${totalGames}场比赛`] : []),
  ].join('，')
}

/** A position of an event: taken by a player, or free. */
export interface MatchPlayer {
  /**
   * The stored order number, or else the place in the list counted from 1.
   */
  positionNo: number
  /** Missing on a free position. */
  matchSignupId?: Id
  frontUserId?: Id
  name: string
  avatar: string
  gender?: Sex
  /**
   * Looks at the user's id first and at the sign-up's second, the reverse of frontUserId above.
   */
  isMe: boolean
  signupTime: string
  level: string
  signupStatusCode?: SignupStatus
  withdrawReason: string
}

/**
 * Gives one row for each sign-up and keeps the order of the input; it does not sort by positionNo.
 * A fallback position follows the index and not the numbers around it: an empty third entry gets 3
 * even after a row numbered 6. The name tries both real names before the nickname, and a
 * sportLevel that is missing or 0 reads 未自评.
 */
export function playersOf(signups: MatchSignup[], viewer?: Id): MatchPlayer[] {
  return signups.map(({ signup = {}, user = {}, sportLevel }, index) => ({
    positionNo: signup.signupOrderNo ?? index + 1,
    matchSignupId: signup.matchSignupId,
    frontUserId: signup.frontUserId ?? user.frontUserId,
    name: signup.realName || user.realName || user.nickName || '未知',
    avatar: user.avatar ?? '',
    gender: user.sex,
    isMe: isSame(user.frontUserId ?? signup.frontUserId, viewer),
    signupTime: signupTimeText(signup.createdTime),
    level: sportLevel ? `${sportLevel}级 自评` : '未自评',
    signupStatusCode: signup.signupStatusCode,
    withdrawReason: signup.withdrawReason ?? '',
  }))
}
