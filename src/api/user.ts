import type { Code, ID_KIND, ORGANIZER, Sex } from '@/common/enums'
import { type Done, type Flag, get, type Id, type OpenRecord, post, requestData } from '@/common/request'
import { currentSportId } from '@/common/searchScope'

/** The signed-in user. */
export interface UserInfo {
  userId: Id
  id?: Id
  nickName?: string
  avatar?: string
  phone?: string
  sex?: Sex | null
  /** In the sport that was asked for. */
  level?: number
  height?: number | string
  weight?: number | string
  province?: string
  city?: string
  region?: string
  /** The cover picture of the "me" page. */
  bgImg?: string
  /** Of the bound WeChat account; empty when there is none. */
  openId?: string
  unionId?: string
  isSetPwd?: number
  /** Follows the official account. */
  isSubscribeOfficial?: Flag
  balance?: number
  /** The device that the server sends push messages to. */
  pushClientId?: string
  realName?: string
  idNumber?: string
  cardType?: Code<typeof ID_KIND>
  birthday?: string | null
  /** The sex as the identity document names it. */
  xbSex?: Sex | null
}

/** The counters of the "me" page. */
export interface UserActInfo {
  totalActCount: number
  joinedClubCount: number
  /** Minutes. */
  totalSportTime: number
  totalGetLikeCount: number
}

interface CreatorSportQuery {
  /** 1 发起者, 2 主理人. */
  type: 1 | 2
  /** 0 for all sports. */
  sportId: Id
  /** A code of `YEARLY_EUMS`. */
  period: number
  /** -1 for all clubs. */
  clubId: Id
  organizeType: Code<typeof ORGANIZER>
}

/** Hours, yuan and activities. */
export interface CreatorSportData {
  totalSportTime: number | string
  totalCollectFee: number | string
  yearCollectFee: number | string
  monthCollectFee: number | string
  totalActCount: number
  yearActCount: number
  monthActCount: number
  totalMemberCount: number
  monthMemberCount: number
  firstPubActTime?: string
}

/** Hours, yuan and activities. */
export interface UserSportData {
  totalSportTime: number | string
  totalPayFee: number | string
  yearPayFee: number | string
  monthPayFee: number | string
  totalActCount: number
  yearActCount: number
  monthActCount: number
  firstJoinActTime?: string
}

/** The annual summary. A user without activities lacks most of it. */
export interface UserYearData {
  avatar?: string
  nickName?: string
  joinTime?: string
  sportMin?: number
  actNum?: number
  cost?: number
  insuranceNum?: number
  friendNum?: number
  monthActData?: { month: number; count?: number; time?: number }[]
  /** Activities by the time of the day. */
  timeSlotData?: Partial<Record<'morningEarly' | 'morning' | 'afternoon' | 'night', number>>
  /** The remarkable times on court: an early morning, a late night. */
  dayData?: { morning: 'morning' | 'night'; timeStr: string }[]
  /** The main sport first. */
  myStyleData?: { sportName: string; pic: string; actNum?: number }[]
  /** The clubs that the user played with, and the one visited most. */
  clubActData?: YearClub & { clubNum?: number; newClubNum?: number }
  /** The clubs that the user runs. */
  clubData?: YearClubsRun
  topClubData?: YearClub & { attendanceList?: { nickName: string; actCount?: number }[] }
  friendData?: { nickName: string; avatar: string }[]
}

interface YearClub {
  clubName?: string
  avatar?: string
  mainLevel?: number
  subLevel?: number
}

interface YearClubsRun {
  adminClubCount?: number
  totalFeeFlow?: number
  totalActCount?: number
  totalClubActTime?: number
  totalMemberCount?: number
  buyInsureMemberCount?: number
  clubEvaluateCount?: number
  clubEvaluateGoodCount?: number
}

type CityPosition = { city: string; latitude: number | string; longitude: number | string }
type SportLevel = { sportId: Id; level: number | string; sex: Sex }

/** The record with a sport: its own, else the one that the user looks at. */
export function withSport<Sent extends { sportId?: Id | null }>(record?: Sent) {
  return { ...record, sportId: record?.sportId || currentSportId() }
}

export const getUserInfo = (record?: { sportId?: Id }) => requestData<UserInfo>('/user/getUserInfo', withSport(record))
export const updateUserPushClientId = get<Done, { pushClientId: string }>('/user/updateUserPushClientId')
export const updateUserLocationApi = post<Done, CityPosition>('/user/updateUserLocation')
export const updateSportLevel = post<Done, SportLevel>('/user/updateSportLevel')
export const updateNameAndIdNum = post<Done, OpenRecord>('/user/updateNameAndIdNum')
/** Files the request to cancel the account. */
export const destroyUser = () => requestData<Done>('/user/destroyUser', {}, 'post')

export const getUserActInfo = get<UserActInfo>('/user/getUserActInfo')
/** Whether the user has created a club. */
export const userCreateClub = get<{ isCreateClub: number | string }>('/user/userCreateClub')
export const creatorSportData = get<CreatorSportData, CreatorSportQuery>('/user/creatorSportData')
export const userSportData = get<UserSportData, Pick<CreatorSportQuery, 'sportId' | 'period'>>('/user/userSportData')
export const getUserYearData = get<UserYearData>('/user/userYearData')
export const userYearDataQrcode = post<{ qrCode: string }>('/user/userYearDataQrcode')
