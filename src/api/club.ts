// Clubs: their page and settings, members, alliance level, member cards and what a club buys.

import type { Code, DISCOUNT_WAY, MEMBER_ROLE } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  type Flag,
  get,
  type Id,
  type ListReply,
  type OpenRecord,
  type PageResult,
  type Paging,
  type PositionQuery,
  post,
  postQuery,
  type ValueReply,
} from '@/common/request'
import type { ActivityCard } from './common'
import type {
  AllianceRankEntry,
  AttendanceRanking,
  BalanceFlowItem,
  ClubAlbumRecord,
  ClubAllianceInfo,
  ClubDetails,
  ClubDiscountConfig,
  ClubDiscountLevel,
  ClubExportTask,
  ClubForm,
  ClubInsureNotice,
  ClubLevelForm,
  ClubManagerInsurance,
  ClubManagerInsureInfo,
  ClubMember,
  ClubMemberCard,
  ClubMemberInfo,
  ClubPaymentConfig,
  ClubPosterData,
  ClubProInfo,
  ClubPromotionWallet,
  ClubRechargeOption,
  ClubRiskControl,
  ClubSearchItem,
  ClubSmsPacket,
  ClubSmsSendRecord,
  ClubSport,
  JoinClubRequest,
  LastClubCard,
  MemberQuery,
  ScoreRecord,
  SeasonScore,
  SettlementPeriod,
  UserClubItem,
  UserNotifyMsg,
} from './records/club'

export type * from './records/club'
export * from './ownClubs'

interface Period {
  clubId: Id
  /** 1 this one, 0 the one before. */
  period: number
  periodDimension?: SettlementPeriod
}

type AttendanceQuery = Paging & Period & { sportIds: string }

export interface VortiValueDistribution {
  seasonScoreDo: SeasonScore
  /** Whether to offer the way to evaluations, and to the organiser insurance. */
  evalJump?: Flag
  insureJump?: Flag
}

interface PlaceOrClubQuery extends Paging, PositionQuery {
  /** 0 the activities at the place `id`, 1 those of the club `id`. */
  type: 0 | 1
  id: Id
  searchDate?: string
  sportId?: Id
}

interface CardAdjustment {
  clubId: Id
  reChargeAmount: number | string
  /** 1 adds the amount, 0 takes it off. */
  type?: 0 | 1
  memberId?: Id
  remark?: string
  /** The member list names the member by these. */
  userId?: Id
  phone?: string
}

interface LevelValidity {
  /** 1 until the end of this period, 2 of the next one, 3 for good, 4 until `endDate`. */
  type: number
  endDate?: string
}

type MemberLevelForm = LevelValidity & { memberId: Id; discountLevelId: Id }

interface ClubProOrder {
  clubId: Id
  /** 1 monthly with renewal, 2 one month, 3 twelve months. */
  type: number
  /** 0 WeChat; 3 the wallet, which pays at once. */
  payType: number
}

type ClubSearchQuery = Paging & { city: string; sportId: Id; keyWord: string }
type ClubQuery = { clubId: Id }
type ClubPage = Paging & ClubQuery
type ActivityChoice = ClubQuery & { actIds: Id[] }
type OrderNoQuery = { orderNo: string }

export const club_detail = get<ClubDetails, ClubQuery>('/club/detail')
export const getClubList = get<unknown, OpenRecord>('/club/list')
export const getSportList = getClubList
export const submitSelect = postQuery<unknown, OpenRecord>('/club/select')
export const searchClub = get<PageResult<ClubSearchItem>, ClubSearchQuery>('/club/search')
export const userClubList = get<PageResult<UserClubItem>, Paging & { keyWord?: string }>('/club/userClubList')
export const getLastUseClubInfo = get<LastClubCard, ClubQuery>('/club/userClubInfo')
export const getClubSportList = get<ListReply<ClubSport>, ClubQuery>('/club/clubSportList')
export const getClubRiskList = get<ListReply<ClubRiskControl>, ClubQuery>('/club/riskList')
/** The activities of a club or at a place. */
export const club_act = get<PageResult<ActivityCard>, PlaceOrClubQuery>('/activity/filterList')

export const setClubInfo = post<Done, ClubForm & ClubQuery>('/club/setClubInfo')
export const clubAuth = post<Done, ClubQuery & { name: string; img: string }>('/certification/auth')
export const transferenceClub = post<Done, ClubQuery & { newMemberId: Id }>('/club/transferenceClub')
/** `reason` 0: the club may be dissolved; else `reasonTips` says why not. */
export const checkDelClub = post<{ reason: number; reasonTips?: string }, ClubQuery>('/club/checkDelClub')
export const delClub = post<Done, ClubQuery>('/club/delClub')
export const deleteClub = get<Done, ClubQuery>('/club/delete')
export const setLevel = get<unknown, OpenRecord>('/club/setLevel')

// These turn a setting over: on when it is off, off when it is on.
export const setIsAutoJoin = post<Done, ClubQuery>('/club/setIsAutoJoin')
export const updateIsOpenEvaluate = post<Done, ClubQuery>('/club/updateIsOpenEvaluate')
export const updateIsExpandHang = post<Done, ClubQuery>('/club/updateIsExpandHang')
export const updateRechargeStatus = post<Done, ClubQuery>('/club/updateRechargeStatus')
export const updateSmsSendStatus = post<Done, ClubQuery>('/club/updateSmsSendStatus')
export const updateAutoRenewalStatus = post<Done, ClubQuery>('/clubPro/updateAutoRenewalStatus')
export const updateBlackStatus = get<Done, { memberId: Id }>('/clubMember/updateBlackStatus')

export const searchMember = get<PageResult<ClubMember>, MemberQuery>('/clubMember/searchMember')
export const memberInfo = get<ClubMemberInfo, { memberId: Id; sportId: Id }>('/clubMember/memberInfo')
/** Makes the member an administrator, or an ordinary member again. */
export const setAdmin = get<
  Done,
  { role: typeof MEMBER_ROLE.administrator | typeof MEMBER_ROLE.ordinary; memberId: Id }
>('/clubMember/setAdmin')
export const setMemberName = post<Done, ClubQuery & { userId: Id; remarkName: string }>('/clubMember/setMemberName')
export const delMemberByMid = post<Done, { memberId: Id }>('/clubMember/delMemberByMid')
/** Of the member `memberId`, or the user's own in the club `clubId`. */
export const updateMemberSportLevel = post<
  Done,
  { level: number | string; sportId: Id } & ({ memberId: Id } | ClubQuery)
>('/clubMember/updateMemberSportLevel')
export const attendanceList = get<AttendanceRanking, AttendanceQuery>('/clubMember/attendanceList')
export const attendancePoster = get<{ time: string; qrcode: string }, Period & { sportId: Id }>(
  '/clubMember/attendancePoster',
)

/** Asks the owner; a club with `isAutoJoin` is joined with `join_club` of api/common. */
export const applyClub = post<Done, ClubQuery & { remark: string }>('/joinClub/apply')
export const getJoinClubList = get<ListReply<JoinClubRequest>>('/joinClub/list')
/** `auditStatus` 1 同意, 2 拒绝. */
export const auditJoinClub = post<Done, { id: Id; auditStatus: 1 | 2 }>('/joinClub/audit')
export const getWillJoinCount = get<unknown, OpenRecord>('/joinClub/willJoinCount')
export const joinClubresultCount = get<unknown, OpenRecord>('/joinClub/resultCount')
export const joinClubResultList = get<ListReply<UserNotifyMsg>>('/userNotifyMsg/list')
export const joinClubUpdateRead = post('/userNotifyMsg/updateRead')

export const getClubAllianceInfo = get<ClubAllianceInfo, ClubQuery>('/clubAlliance/clubLevel')
export const getClubAllianceActiveList = get<
  { cityRankData?: AllianceRankEntry[]; totalRankData?: AllianceRankEntry[] },
  ClubQuery
>('/clubAlliance/activeList')
export const getVortiValueRecordList = get<PageResult<ScoreRecord>, ClubPage>('/clubAlliance/vortiValueRecordList')
export const getVortiValueDistribution = get<VortiValueDistribution, ClubQuery & { seasonId: Id }>(
  '/clubAlliance/vortiValueDistribution',
)

/** The balance of the user's member card. */
export const memberCardAmount = get<ValueReply<number>, ClubQuery>('/club/memberCardAmount')
export const currMemberInfo = get<ClubMemberCard, ClubQuery>('/clubMember/currMemberInfo')
export const balanceFlow = get<PageResult<BalanceFlowItem>, Paging & { clubId?: Id; memberId?: Id }>(
  '/clubMember/balanceFlow',
)
export const adminRecharge = get<Done, CardAdjustment>('/clubMember/adminRecharge')
export const getRechargeList = get<ListReply<ClubRechargeOption>, ClubQuery>('/clubLevel/rechargeList')
export const createRechargeOrder = get<PayOrderParams, ClubQuery & { rechargeId: Id; payType: number }>(
  '/clubMember/createRechargeOrder',
)
export const createRechargeOrderByAmount = get<
  PayOrderParams,
  ClubQuery & { amount: number | string; payType: number }
>('/clubMember/createRechargeOrderByAmount')
/** Of a recharge of the member card. */
export const getStatus = get<OrderStatus, OrderNoQuery>('/clubMember/getStatus')

export const getClubLevel = get<ListReply<ClubDiscountLevel>, ClubQuery>('/clubLevel/list')
export const getByIdClubLevel = get<ClubDiscountLevel, { id: Id }>('/clubLevel/getById')
export const createClubLevel = post<Done, ClubLevelForm>('/clubLevel/create')
export const updateClubLevel = post<Done, ClubLevelForm & { id: Id }>('/clubLevel/update')
export const delClubLevel = get<Done, { id: Id }>('/clubLevel/del')
export const getSetDiscountLevel = get<Partial<LevelValidity> & { discountLevel?: number }, { memberId: Id }>(
  '/clubMember/getSetDiscountLevel',
)
export const changeDiscountLevel = post<Done, MemberLevelForm>('/clubMember/changeDiscountLevel')

export const getClubDiscountInfo = get<ClubDiscountConfig, ClubQuery>('/club/getClubDiscountInfo')
export const setSettlementPeriod = get<Done, ClubQuery & { period: SettlementPeriod }>('/club/setSettlementPeriod')
/** Sets every member back to level 0. */
export const updateDiscountWay = post<Done, ClubQuery & { discountWay: Code<typeof DISCOUNT_WAY> }>(
  '/club/updateDiscountWay',
)
export const setClubDiscount = get<unknown, OpenRecord>('/club/setClubDiscount')
export const getAmountPath = get<ClubPaymentConfig, ClubQuery>('/club/getAmountPath')
export const setAmountPath = get<Done, ClubQuery & { amountPath: number }>('/club/setAmountPath')
export const setDiscountRange = post<Done, ClubQuery & { discountRange: number }>('/club/setDiscountRange')
export const setHangDiscount = post<Done, ClubQuery & { isHangDiscount: number }>('/club/setHangDiscount')

export const getClubProInfo = get<ClubProInfo, ClubQuery>('/clubPro/proInfo')
export const createClubProOrder = post<PayOrderParams, ClubProOrder>('/clubPro/createOrder')
export const getClubProOrderStatus = get<{ orderStatus: OrderStatus }, OrderNoQuery>('/order/getOrderStatus')

export const getClubPromotionWallet = get<ClubPromotionWallet, ClubQuery>('/clubPromotionWallet/walletInfo')
export const getClubPromotionWalletFlow = get<PageResult<BalanceFlowItem>, ClubPage>('/clubPromotionWallet/flow')
export const createClubProRechargeOrder = post<
  PayOrderParams,
  ClubQuery & { rechargeAmount: number | string; payType: number }
>('/clubPromotionWallet/createRechargeOrder')
export const getClubProRechargeOrderStaus = get<OrderStatus, OrderNoQuery>('/clubPromotionWallet/getStatus')

export const getSmsSendStatus = get<Pick<ClubSmsPacket, 'smsSendStatus'>, ClubQuery>('/club/getSmsSendStatus')
export const getSmsPacket = get<ClubSmsPacket, ClubQuery>('/clubSms/getSmsPacket')
export const getSmsSendFlow = get<PageResult<ClubSmsSendRecord>, ClubPage>('/clubSms/smsSendFlow')

/** Starts the export; `getClubExportList` names the file once it is written. */
export const exportClubActRecord = post<Done, ClubQuery & { startDate: string; endDate: string }>(
  '/clubDataExport/exportClubActRecord',
)
export const exportClubMember = post<unknown, OpenRecord>('/clubDataExport/exportClubMember')
export const getClubExportList = get<PageResult<ClubExportTask>, ClubPage>('/clubDataExport/exportList')

export const getInsuranceListByUser = get<ClubInsureNotice, ClubQuery>('/clubManagerInsurance/getInsuranceListByUser')
/** The user closed the notice. */
export const setInsuranceOpenNotice = get<Done, { id: Id }>('/clubManagerInsurance/setInsuranceOpenNotice')
/** `status` 0: all. */
export const getClubManagerInsuranceList = get<PageResult<ClubManagerInsurance>, ClubPage & { status: number }>(
  '/clubManagerInsurance/list',
)
export const getCheckClubValidInsurance = get<{ validInsuranceList?: ClubManagerInsurance[] }, ClubQuery>(
  '/clubManagerInsurance/checkClubValidInsurance',
)
export const getClubManagerInsureInfo = get<ClubManagerInsureInfo, { id: Id; activityId: Id }>(
  '/clubManagerInsurance/getInsureInfo',
)
export const getMangerInsApplicantInfo = get<{ applicant: string; insCredentials: string; phone: string }, { id: Id }>(
  '/clubManagerInsurance/getApplicantInfo',
)

export const clubAlbums = get<PageResult<ClubAlbumRecord>, ClubPage & PositionQuery & { sportId: Id }>(
  '/activityAlbum/clubAlbums',
)
export const clubPoster = post<ClubPosterData, ActivityChoice & { sportId: Id }>('/club/clubPoster')
/** Answers a text about the activities, to copy. */
export const getClubActivitiesInfo = post<ValueReply<string>, ActivityChoice>('/club/getClubActivitiesInfo')
