// A club, its people, and its standing in the alliance. Import these records from api/club.

import type { ALBUM_KIND, Code, DISCOUNT_WAY, MEMBER_ROLE, Sex } from '@/common/enums'
import type { Flag, Id, Paging, PageResult } from '@/common/request'

/** A club as the viewer sees it. */
export interface ClubDetails {
  id: Id
  clubName: string
  clubAvatar: string
  bgImg?: string
  synopsis?: string
  pics?: string[]
  /** Joined by ",". */
  sportIds: string
  sportList?: ClubSport[]
  placeId?: Id
  province?: string
  city?: string
  region?: string
  address?: string
  longitude?: number | string
  latitude?: number | string
  contactPerson?: string
  phone?: string
  wxCode?: string
  memberCount: number
  clubMemberList?: { memberAvatar: string }[]
  /** 1, 2 or 4: one of three badges. */
  isBadge?: number
  isPro?: Flag
  mainLevel?: number
  subLevel?: number
  /** The class of the organiser insurance; 2 and above have a badge. */
  insureBadge?: number
  /** 1: the company is attested. */
  certificationType?: number
  isOpenEvaluate?: number
  avgEvaluateScore?: number
  evaluateCount?: number
  /** 0: the owner decides who may join. */
  isAutoJoin: number
  /** 1: member cards cannot be recharged. */
  isCloseRecharge?: number
  /** 1: friends whom a member signed up are listed one by one. */
  isExpandHang?: number
  settlementPeriod?: SettlementPeriod
  isClubOwner?: Flag
  isClubAdmin?: Flag
  /** The viewer is a member. */
  isJionClub?: Flag
  currMemberId?: Id
  /** The balance of the viewer's member card, and his activities in this period; -1 does not apply. */
  amount?: number
  thisPeriodActCount?: number
  discountLevel?: number
  isSetedDiscount?: Flag
  leftSmsCount?: number
}

/** 0 week, 1 month, 2 quarter, 3 year. */
export type SettlementPeriod = number

export interface ClubSport {
  sportId: Id
  sportName: string
  sportActCount?: number
}

export interface ClubForm {
  clubName: string
  bgImg: string
  /** The club's picture. */
  avatar: string
  placeId?: Id
  province?: string
  city: string
  region: string
  longitude: number | string
  latitude: number | string
  address: string
  synopsis: string
  contactPerson: string
  phone: string
  wxCode: string
  pics: string[]
  sportIds: string
}

/** What the cards of the club lists have in common. */
interface ClubListItem {
  id: Id
  avatar: string
  clubName: string
  isPro?: Flag
  mainLevel?: number
  subLevel?: number
  memberCount: number
}

export interface ClubSearchItem extends ClubListItem {
  bgImg?: string
  synopsis?: string
  sportListName?: string[]
  isJoin?: Flag
}

/** A club of the user. */
export interface UserClubItem extends ClubListItem {
  role?: Code<typeof MEMBER_ROLE>
  province?: string
  city?: string
  region?: string
  activityCount?: number
  /** The balance of his member card. */
  amount?: number
}

/** The club that the user visited last; empty when there is none. */
export type LastClubCard = Partial<UserClubItem & Pick<ClubSearchItem, 'isJoin'>>

/** A restriction that the platform put on a club. */
export interface ClubRiskControl {
  /** 1 no free play, 2 and 3 not on the home page, 4 activities hidden, 5 no publishing. */
  type: number
  endDate?: string
}

/** A member as lists show him. */
export interface ClubMember {
  memberId: Id
  userId: Id
  /** The managers' remark name when there is one. */
  memberName: string
  memberAvatar: string
  sex?: Sex | null
  phone?: string
  memberRole: Code<typeof MEMBER_ROLE>
  /** In the sport that was asked for. */
  level?: number
  discountLevel?: number
  amount?: number
  activityNumber?: number
  /** 1: on the club's black list. */
  blackStatus?: number
}

/** A member on his own page. */
export interface ClubMemberInfo extends ClubMemberCard {
  memberId?: Id
  userId: Id
  /** The managers' remark name when there is one; then `originalNickName` is his own. */
  nickName: string
  originalNickName?: string
  avatar: string
  sex?: Sex | null
  /** Coded: read it with `decryptPhone`. */
  phone?: string
  memberRole: Code<typeof MEMBER_ROLE>
  sportLevel?: number
  blackStatus?: number
}

/** Somebody's member card in a club, and his activities by settlement period. */
export interface ClubMemberCard {
  amount?: number
  frozenAmount?: number
  discountLevel?: number
  thisPeriodActCount?: number
  prePeriodActCount?: number
  totalActCount?: number
}

export interface MemberQuery extends Paging {
  clubId: Id
  /** Part of a name or of a phone number. */
  keyword: string
  sportId: Id
  /** 1 加入时间, 2 活动场次, 3 会员卡余额, 4 运动等级. */
  sortCate?: number
  /** 1 ascending, 2 descending. */
  sortWay?: number
}

export interface AttendanceRanking {
  /** Without the first three, whom its `total` counts all the same. */
  list: PageResult<AttendanceEntry>
  currMember?: Partial<AttendanceEntry>
  topThreeList?: AttendanceEntry[]
}

export interface AttendanceEntry {
  /** The rank, from 1. */
  index: number
  avatar: string
  nickName: string
  originalNickName?: string
  discountLevel?: number
  actCount: number
}

export interface JoinClubRequest {
  id: Id
  avatar: string
  nickName: string
  sex?: Sex
  clubName: string
  remark?: string
  createTime: string
}

export interface UserNotifyMsg {
  msg: string
  /** Of an organiser's reminder. */
  imgUrl?: string
  createTime: string
}

/** A club's standing in the season of the alliance. */
export interface ClubAllianceInfo {
  clubName: string
  clubAvatar: string
  clubCity?: string
  isPro?: Flag
  seasonId: Id
  seasonName: string
  currMainLevel: number
  currSubLevel: number
  nextMainLevel?: number
  nextSubLevel?: number
  /** The value points now, and where the next level begins. */
  currVortiValue: number
  currLevelTotalScore: number
  revenueScore: number
  trafficScore: number
  serviceScore: number
  /** 0 or missing: not ranked. */
  cityRank?: number
  totalRank?: number
  valueYesterdayAdd?: number
  yesterdayDate?: string
  waitImproveList?: { segment: string; count: number }[]
  latestThreeScoreRecord?: ScoreRecord[]
}

/** An award of value points. */
export interface ScoreRecord {
  recordTitle: string
  vortiValue: number
  /**
   * 1 活动收入, 2 免费玩, 3 保险, 4 推广, 5 活动数, 6 报名人次, 7 成员数增长, 8 好评增长,
   * 9 累计成员数, 10 累计好评, 11 其他.
   */
  scoreType: number
  /** The activity, or who wrote the evaluation. */
  subTitle?: string
  /** What the pro edition added, in percent. */
  accelerationRate?: number
  createTime: string
}

/** The value points of a season by their source. */
export interface SeasonScore {
  actIncomeScore: number
  freePlayScore: number
  insuranceScore: number
  promotionScore: number
  actNumScore: number
  applyCountScore: number
  memberNumGrowthScore: number
  positiveCommentGrowthScore: number
  memberNumScore: number
  positiveCommentScore: number
}

export interface AllianceRankEntry {
  clubId: Id
  clubName: string
  clubAvatar: string
  currMainLevel: number
  currSubLevel: number
  /** Gained on the day before. */
  vortiValue: number
}

/** A change of a member card or of a promotion wallet. */
export interface BalanceFlowItem {
  cateName: string
  /** Truthy: money came in. */
  type?: Flag
  amount: number
  currBalance: number
  createTime: string
  /** 0: a manager's adjustment, which `remark` explains. */
  flowCate?: number
  remark?: string
  activityId?: Id
  activityTitle?: string
}

export interface ClubRechargeOption {
  rechargeId: Id
  rechargeAmount: number
  /** The discount that this recharge brings; see `ClubDiscountLevel`. */
  discount?: number | null
}

/** A member reaches the level by either of its conditions, each within a settlement period. */
export interface ClubDiscountLevel {
  id: Id
  clubId?: Id
  /** 0 the level without a discount, 1 to 6: V1 to V6. */
  discountLevel: number
  actCount?: number
  rechargeAmount?: number
  /** Tenths of the fee to pay, or yuan off: see `discountWay`. */
  discount?: number
}

/** A condition that is not used stays "". */
export interface ClubLevelForm {
  clubId: Id
  actCount: number | string
  rechargeAmount: number | string
  discount: number | string
}

export interface ClubDiscountConfig {
  period: SettlementPeriod
  discountWay: Code<typeof DISCOUNT_WAY>
}

export interface ClubPaymentConfig {
  /** 1 the owner receives the payments, 0 who published the activity. */
  amountPath: number
  /** 1 only payments by member card get the discount, 0 all. */
  discountRange: number
  /** 1 friends whom a member signs up get it too. */
  isHangDiscount: number
}

export interface ClubProInfo {
  isPro?: Flag
  isAutoRenewal?: Flag
  expirationDate?: string
  clubName?: string
  clubAvatar?: string
  /** Who bought it. */
  openNickName?: string
}

export interface ClubPromotionWallet {
  totalAmount: number
  /** What can be spent now. */
  availableAmount: number
}

/** The group messages of this month. */
export interface ClubSmsPacket {
  smsSendStatus: Flag
  totalCount: number
  usedCount: number
}

export interface ClubSmsSendRecord {
  /** 1 an activity begins, else an AA fee is due. */
  type: number
  /** -1: free. */
  payType: number
  sendCount: number
  operatorName: string
  activityTitle: string
  createTime: string
}

export interface ClubExportTask {
  dataTypeStr: string
  dataTimeRange?: string
  createTime: string
  /** 0 running, 2 failed, else done. */
  status: number
  filePath?: string
}

/** That an organiser insurance ends soon; without `id` there is nothing to tell. */
export interface ClubInsureNotice {
  id?: Id
  insureType?: number
  /** 0 tell 30 days ahead, 1 five days, 2 never. */
  openNotice?: number
  expirationDate?: string
  clubName?: string
}

export interface ClubManagerInsurance {
  id: Id
  planName?: string
  /** 1 生效中, 2 已过期, 3 已退保, 4 待生效, 5 已失效. */
  status: number
  activityTitle?: string
  effectiveDate: string
  expirationDate: string
  createTime?: string
  policyUrl?: string
  /** 1 covers one activity, else a time. */
  selectType?: number
  /** 0: an older kind, with sports of its own. */
  isNew?: number
}

export interface ClubManagerInsureInfo {
  id: Id
  applicant: string
  clubName: string
  activityTitle?: string
}

export interface ClubAlbumRecord {
  activityId: Id
  activityTitle: string
  activityAddress?: string
  distance?: string
  activityTime?: string
  /** Joined by ",". */
  albumImg?: string
  /** 0 pictures uploaded here, 1 an album elsewhere. */
  albumType: Code<typeof ALBUM_KIND>
}

export interface ClubPosterData {
  clubName: string
  clubAvatar: string
  bgImg?: string
  synopsis?: string
  actTime: string
  clubQrcode: string
  actInfoList?: PosterActivity[]
}

export interface PosterActivity {
  title: string
  time: string
  address: string
  date: string
  week: string
}
