// What many screens ask for: activity lists and their search, sign-up orders, profile, sports and cities.

import type {
  Code,
  FEED_ROW,
  ID_KIND,
  KIND,
  ORGANIZER,
  PAY_STATUS,
  PAYMENT,
  SETTLEMENT,
  Sex,
  SIGN_UP,
} from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  type Flag,
  get,
  type Id,
  type ListReply,
  type OpenRecord,
  type Paging,
  type PageResult,
  type PositionQuery,
  post,
  requestData,
} from '@/common/request'
import type { TicketItem } from './ticketsRecommend'
import { withSport } from './user'

export { phoneLogin } from './login'

/** An activity as the lists show it. The server forms its texts. */
export interface ActivityCard {
  id: Id
  type?: Code<typeof KIND>
  sportId: Id
  /** A picture under `config_static`. */
  sportEmoji?: string
  activityTitle: string
  activityAvatar: string
  activityAddress: string
  /** With its unit; may be empty. */
  distance?: string
  /** The day of its start: "YYYY-MM-DD". */
  activityDate: string
  activityTime: string
  paymentType: Code<typeof PAYMENT>
  /** An amount without its currency sign, or a word such as "免费". */
  showCost: string
  totalCost?: number
  isEarlyDiscount?: Flag
  /** The early-bird period is running. */
  isInEarlyDiscount?: Flag
  earlyDiscountAmount?: number | null
  isFemaleDiscount?: Flag
  isBuyInsure?: Flag
  isOpenClubInsure?: Flag
  isSupportFreePlay?: Flag
  /** Free for people over 60. */
  isFreeSixty?: Flag
  levelLower?: number
  levelUpper?: number
  /** Only `levelLower` counts. */
  grade?: Flag
  applyMemberNum: number
  needMemberNum: number
  /** A waiting list takes those who come when all places are taken. */
  isAllowQueue?: Flag
  activityMemberDtos?: { avatar: string }[]
  /** Shown while nobody has signed up. */
  randUser?: { randUserList?: string[]; isClub: Flag; userCount: number }
  hasEnd?: Flag
  publisherUid?: Id
  organizeType: Code<typeof ORGANIZER>
  clubId?: Id | null
  organizerName: string
  organizerAvatar: string
  organizerInfoDto?: OrganizerInfo
  phone?: string
  isPromotion?: Flag
  promotionOid?: Id
  viewCount?: number
}

/** The standing of an activity's organiser. */
export interface OrganizerInfo {
  clubId?: Id
  isPro?: Flag
  mainLevel?: number
  subLevel?: number
  /** The class of its organiser insurance: 0 none, 1 to 4. */
  insureBadge?: number
  isHaveYxs?: Flag
  evaluateCount?: number
  avgEvaluateScore?: number
}

/** A row of the home feed: an activity, a ticket, or a block of hot activities nearby. */
export type ActivityListEntry = (
  | { type: typeof FEED_ROW.activity; data: ActivityCard }
  | { type: typeof FEED_ROW.ticket; data: TicketItem }
  | { type: typeof FEED_ROW.hot; data?: ActivityCard[] }
) & { id?: Id; resultType?: number }

export interface ActivityListQuery extends Paging, PositionQuery {
  city?: string
  /** 0 recommended, -1 followed. */
  sportId?: Id
  /** 0 智能排序, 1 距离优先, 2 时间优先. */
  sortRule?: number
  area?: string
  /** 500 metres, or kilometres. */
  nearby?: number | string
  date?: string
  levelLower?: number
  levelUpper?: number
  paymentType?: Code<typeof PAYMENT>
  isQueryFreePlayAct?: number
}

interface ActivitySearchQuery extends Paging, PositionQuery {
  keyWord: string
  city: string
  sportId: Id
  /** 1: only the user's own. */
  isLimitPublisher: number
}

/** A friend whom a user signs up with himself. */
export interface HangPerson extends InsuredIdentity {
  nick_name: string
  /** Stands for an empty nickname. */
  placeName?: string
  sex: Sex
  level: number
  groupId: Id
  /** The group's fee per person. */
  groupMany: number
  memberRemarkList?: RemarkAnswer[]
}

export interface InsuredIdentity {
  cardType?: Code<typeof ID_KIND>
  realName?: string
  idNumber?: string
  birthday?: string | null
  xbSex?: Sex | null
}

/** What somebody entered for a remark item of the activity. */
export interface RemarkAnswer {
  keyId: Id
  key: string
  value: string
}

export interface SignUpRequestParams extends InsuredIdentity {
  activityId: Id
  /** With two decimals, or 0. */
  payAmount: string | number
  /** 0 club card, 1 WeChat, 3 wallet, 4 Alipay, 6 bank points, 8 union pay. */
  payType: number | null
  /** Of the friends. */
  maleCount: number
  femaleCount: number
  hangPeopleDetails?: HangPerson[]
  groupId: Id | null
  applyRemark: string
  teamName?: string
  memberRemarkList?: RemarkAnswer[]
  /** The chosen projects of an athletics activity. */
  trackActMemberProjectDoList?: { sysProjectId: Id; sysProjectName: string; projectAmount?: number }[]
  isBuyNewCard?: 0 | 1
  isUseFreePlayEquity?: 0 | 1
  city: string
  signupType: Code<typeof SIGN_UP> | null
  /** Anonymous. */
  isHitInfo?: 0 | 1
}

/** The collection of an activity's costs. */
export interface FantasyPaymentInfo {
  isSendPayNotify?: number
  peopleCount?: number
  aaActivityCostDo?: ActivityCosts
  /** By group. */
  groupPayInfoList?: { groupName: string; groupPayInfoList?: PayPeopleInfo[] }[]
  payPeopleInfos?: PayPeopleInfo[]
}

/** Yuan. */
export interface ActivityCosts {
  placeCount?: number
  unitPlaceCost?: number
  applianceCount?: number
  unitApplianceCost?: number
  otherCost?: number
  otherCostRemark?: string
  totalCost?: number
  totalMemberCount?: number
  /** Before and after the club's member discount. */
  totalReceivable?: number
  totalReceivableDiscount?: number
  unitPayAmount?: number
  totalReceived?: number
  /** The organiser's note to a settlement. */
  remark?: string
  /** Of a settlement. */
  payMode?: Code<typeof SETTLEMENT>
}

/** What one sign-up, a member with friends, owes and has paid. */
export interface PayPeopleInfo {
  userId: Id
  nickName: string
  realName?: string
  avatar: string
  phone?: string
  sex?: Sex
  applyCount: number
  /** Owed before the member discount: of an AA activity, of a settlement. */
  originalAmount?: number
  realAmount?: number
  /** 5: free play, owes nothing. */
  payType?: number | null
  payStatus: Code<typeof PAY_STATUS>
  payAmount?: number
  /** 1: paid in one piece; else `autoPayAmount` was taken by itself and `subPayAmount` is the rest. */
  isAllAutoPay?: number
  autoPayAmount?: number
  subPayAmount?: number
  subPayType?: number | null
  clubMemberDiscountLevel?: number
  /** Tenths of the price, or yuan off, as the club's `discountWay` says. */
  clubMemberDiscount?: number
  /** 5: signed up through the partner platform. */
  enrollChannel?: number
  isSelf?: Flag
}

/** A sign-up that the user has still to pay. */
export interface UnpaidOrder {
  activityId: Id
  activityTitle: string
  unitCost: number
}

/** The user's figures of the year. */
export interface ActStatistics {
  activityCount: number
  placeCount: number
  earliestTimeActTitle?: string
  latestTime?: string
  latestTimeActTitle?: string
  totalPayAmount: number
}

export interface ProfileForm {
  sportId?: Id
  avatar?: string
  nickName?: string
  phone?: string
  sex?: Sex | null
  level?: number | string
  province?: string
  city?: string
  region?: string
  height?: number | string
  weight?: number | string
  isNotSavaPhone?: 1
}

export interface SportEntry {
  id: Id
  sportId?: Id
  sportName: string
  /** Pictures under `config_static`. */
  emojiPic?: string
  customPic?: string
  isNew?: Flag
  /** The picture of share cards. */
  sharePic?: string
}

/** The sports on offer, in the user's order, and the others. */
export interface SportCatalogue {
  openingList?: SportEntry[]
  unOpenList?: SportEntry[]
}

/** The cities by their first letter. */
export interface CityIndex {
  hotCity?: { name: string }[]
  sRegion?: { firstLetter: string; provinceList?: { name: string }[] }[]
}

type PhoneSteps = { sportId: Id } | { iv: string; encryptedData: string; sessionKey: string }

export const getActivityList = get<PageResult<ActivityListEntry>, ActivityListQuery>('/activity/list')
/** What to show when `getActivityList` finds nothing. */
export const supplementActivities = get<PageResult<ActivityListEntry>, ActivityListQuery>('/activity/listSubstitute')
export const searchActivityList = get<PageResult<ActivityCard>, ActivitySearchQuery>('/activity/searchList')
/** The words searched before, among activities. */
export const getActivityRecordList = () =>
  requestData<ListReply<{ keyWord: string }>>('/activity/recordList', { type: 1 })
export const deleteActivityRecord = () => requestData<Done>('/activity/deleteRecord', { type: 1 })
export const getActivity = get<unknown, OpenRecord>('/activity/getActivity')
export const getDateMonthDay = get<unknown, OpenRecord>('/activity/getDateMonthDay')
export const saveActivity = post<unknown, OpenRecord>('/activity/saveActivity')
export const getClub = get<unknown, OpenRecord>('/activity/saveActivityGetClub')
export const activityEcho = get<unknown, OpenRecord>('/activity/activityEcho')

/** Creates the order of the user's own sign-up. */
export const activityOrder = post<PayOrderParams, SignUpRequestParams>('/activity/applyActivity')
export const activityApply = post<unknown, OpenRecord>('/activity/saveActivityApply')
export const payNotify = post<unknown, OpenRecord>('/activity/payNotify')
/** Of a sign-up order. */
export const getStatus = get<OrderStatus, { orderNo: string }>('/activity/getStatus')
/** Pays the user's share of an AA activity: at once with the club card (1) or the wallet (3). */
export const aaPay = get<PayOrderParams, { activityId: Id; payType: number }>('/actMember/aaPay')
export const getReceivePaymentInfo = get<FantasyPaymentInfo, { activityId: Id }>('/activity/getReceivePaymentInfo')
/** `isFilterReplace` 1 leaves out what an organiser ordered for the user. */
export const getWaitPayList = get<ListReply<UnpaidOrder>, { isFilterReplace: 0 | 1 }>('/user/getWaitPayList')

/** `isMerge` 1: the server merged the account into another one. */
export const saveFrontUser = (form: ProfileForm) =>
  requestData<{ isMerge?: number }>('/user/saveFrontUser', withSport(form), 'post')
export const updateCustomization = post<unknown, OpenRecord>('/user/updateCustomization')
export const getUserHealth = get<unknown, OpenRecord>('/user/getUserHealth')
/** Hands over the steps that the phone counted. */
export const healthData = get<Done, PhoneSteps>('/health/updateHealthData')
export const getActStatistics = get<ActStatistics>('/user/getActStatistics')

/** Joins the club; somebody who is a member leaves it. */
export const join_club = post<Done, { clubId: Id }>('/club/join')

export const getCustomization = get<SportCatalogue>('/sport/sortList')

export const getProvinceRegion = get<unknown, OpenRecord>('/area/getProvinceRegion')
/** The districts of a city. */
export const getSecondary = get<ListReply<{ name: string; value?: Id }>, { city: string }>('/area/getSecondaryRegion')
export const getCitySort = get<CityIndex>('/area/getCitySort')
export const getNearByKm = get<unknown, OpenRecord>('/area/getNearByKm')
export const search_place = get<unknown, OpenRecord>('/place/search')
