// An activity as the server shows it, its groups and its people. Import these records from api/activity.

import type {
  ACTIVITY_ROLE,
  ACTIVITY_STATUS,
  ALBUM,
  Code,
  DISCOUNT_WAY,
  GROUPING,
  KIND,
  MEMBER_KIND,
  ORGANIZER,
  OWN_ACTIVITY,
  PAY_STATUS,
  PAYMENT,
  Sex,
  SIGNED_UP_BY,
} from '@/common/enums'
import type { Flag, Id } from '@/common/request'
import type { ClubMember, ClubRiskControl, ClubSport, UserClubItem } from '../club'
import type {
  ActivityCard,
  ActivityCosts,
  HangPerson,
  OrganizerInfo,
  RemarkAnswer,
  SignUpRequestParams,
} from '../common'
import type { InsuranceApplicant, InsurancePlan } from '../insurance'
import type { MatchDo } from '../match'
import type { ActivityProject, ActivitySettings, LevelBounds, TrackActConfig } from './activityForm'

/** An activity, with the viewer's own standing in it. */
export interface ActivityDetails
  extends Omit<ActivitySettings, 'femaleDiscountAmount' | 'earlyDiscountAmount' | 'freePlayCount'>, LevelBounds {
  activityId: Id
  /** 52 the cat-and-mouse game, 55 and 56 athletics. */
  sportId: number
  type: Code<typeof KIND>
  activityType: Code<typeof GROUPING>
  activityStatus: Code<typeof ACTIVITY_STATUS>
  activityQrcode: string
  /** How it was published; 0 has a description. */
  pubChannel?: number
  precautions?: string
  matchDo?: Partial<MatchDo> | null

  organizeType: Code<typeof ORGANIZER>
  organizerName: string
  organizerAvatar: string
  organizerSex?: Sex
  organizerInfoDto: OrganizerInfo
  clubId?: Id | null
  coachId?: Id | null
  coachType?: number
  publisherName: string
  publisherAvatar: string

  /** Three parts with blanks between, the last one from start to end. */
  activityTime: string
  /** "YYYY-MM-DD", and "HH:mm" below. */
  activityDate: string
  startTime: string
  endDate: string
  endTime: string
  /** Seconds. */
  actStartTimeTamp: number
  /** Day, hour and minute as the edit form's picker shows them. */
  startTimeList?: string[]
  endTimeList?: string[]
  isOver: Flag
  isLiving: Flag

  placeName: string | null
  activityAddress: string | null
  latitude: number | string | null
  longitude: number | string | null
  /** With its unit. */
  distance?: string

  /** An amount without its currency sign, or "免费". */
  showCost: string
  totalCost?: number
  /** Held at sign-up: the deposit of an AA activity, or the prepayment of one that is settled afterwards. */
  bond?: number | null
  femaleDiscountAmount: number | null
  earlyDiscountAmount: number | null
  isInEarlyDiscount?: Flag
  trackActConfigDto?: Partial<TrackActConfig> | null
  activityProjectDtoList?: ActivityProject[]

  /** The costs of a finished AA activity are known: `aaActivityCostDo`. */
  isNotify?: Flag
  aaActivityCostDo?: ActivityCosts | null
  /** The organiser has asked everybody to pay. */
  isSendPayNotify?: number
  /** 0 not started, 1 under way, 2 everybody has paid. */
  receiveStatus?: number
  /** What the viewer owes of the costs, and whether he has paid it. */
  unitCost?: number
  isPay?: Flag

  /** Missing counts as 1: open to everybody, not only to those it was shared with. */
  isOpenSign?: number | null
  isInOpenSignTime?: Flag
  /** When sign-up opens, as text. */
  openSignTimeS?: string
  needMemberNum: number
  applyMemberNum: number
  /** Who shares the costs. */
  costMemberNum?: number
  groupCount: number
  maleCount: number
  femaleCount: number
  allApplyerAvatarList?: { avatar: string }[]
  freePlayCount: number | null
  freePlayApplyCount?: number
  /** Signing up joins the club, too. */
  isAutoJoin?: Flag
  /** Who signs up now has to wait for a place. */
  isSubstitute?: Flag

  isPublisher: Flag
  currentUserIsAdmin?: Flag
  isClubMember?: Flag
  isSign: Flag
  curIsSubstitute?: Flag
  curUserApplyGroupId?: Id | null
  currUserHangCount?: number | string
  /** Only 0 means something: the sign-up is still to be paid, until `payExpirationTime` (seconds). */
  curWxPayStatus?: Code<typeof PAY_STATUS>
  payExpirationTime?: number
  /** See `ActivityMember.payType`. */
  curPayType?: number | null
  isCanCancel?: Flag
  isCurrBuyedInsure?: Flag

  insurePlanId?: Id | null
  insurancePlanDo?: InsurancePlan | null
  actInsuranceApplicantDo?: Partial<InsuranceApplicant> | null
  isOpenClubInsure?: Flag
  /** 1: an organiser insurance for this activity alone. */
  clubInsureType?: number

  albumStatus?: Code<typeof ALBUM>
  isOpenEvaluate?: Flag
  /** The raffle was drawn. */
  isRaffle?: Flag
}

/** The viewer's role and prices in an activity. */
export interface ActivityCurrUserData {
  userRole?: Code<typeof ACTIVITY_ROLE>
  isPublisher?: Flag
  /** See `ActivityMember.payType`. */
  curPayType?: number | null
  isClubMember?: Flag
  /** Tenths of the price, or yuan off, as the activity's `discountWay` says. */
  discount?: number | null
  discountLevel?: number
  currUserJoinClubActCount?: number
  /** His sign-ups for an athletics activity. */
  currUserApplyList?: AthleticsSignUp[]
}

export interface AthleticsSignUp {
  avatar: string
  groupName: string
  trackProjectNames: string
}

/** The rules and prices of an activity. */
export interface ActivityBaseInfo extends Pick<
  ActivityDetails,
  | 'activityTitle'
  | 'activityAvatar'
  | 'sportId'
  | 'activityType'
  | 'paymentType'
  | 'organizeType'
  | 'organizerName'
  | 'clubId'
  | 'applyNotice'
  | 'actStartTimeTamp'
  | 'cancelApplyDeadline'
  | 'groupCount'
  | 'applyMemberNum'
  | 'isPublisher'
  | 'isSign'
  | 'isClubMember'
  | 'isSubstitute'
  | 'curUserApplyGroupId'
  | 'isRealName'
  | 'isShowRealName'
  | 'isBuyInsure'
  | 'insurePlanId'
  | 'isUnifyBuyInsure'
  | 'isAllowHang'
  | 'hangCount'
  | 'currUserHangCount'
  | 'isFemaleDiscount'
  | 'femaleDiscountAmount'
  | 'isEarlyDiscount'
  | 'isInEarlyDiscount'
  | 'earlyDiscountAmount'
  | 'isVipDiscount'
  | 'isAaOpenMemberDiscount'
  | 'isSupportCardPay'
  | 'openAaDetail'
  | 'bond'
  | 'isSupportFreePlay'
  | 'isRaffle'
  | 'trackActConfigDto'
> {
  organizerInfoDto: OrganizerInfo & { organizerName?: string; insureSubBadge?: number }
  isOrganizer?: Flag
  /** In the activity's sport; the club may have fixed it. */
  curSportLevel?: number
  curIsChangeSportLevel?: Flag
  discountWay: Code<typeof DISCOUNT_WAY>
  /** The viewer's own. */
  discount?: number | null
  discountLevel?: number
  /** Only payments by member card get the discount. */
  discountRange?: Flag
  /** Friends whom a member signs up get it, too. */
  isHangDiscount?: Flag
  /** The deposit is paid by member card only. */
  bondWay?: Flag
}

/** A group that people sign up into; an activity without groups has one. */
export interface ActivityGroup extends LevelBounds {
  groupId: Id
  groupName: string
  needMemberNum: number
  applyNum: number
  /** Yuan for one person. */
  applyAmount: number
  placeNum?: string
}

/** A group with its people, those who wait for a place last. */
export interface ActivityMemberGroup {
  groupId: Id
  groupName: string
  placeNum?: string
  applyNum: number
  needNum: number
  memberList?: ActivityMember[]
}

/** One signed-up person. */
export interface ActivityMember {
  /** The sign-up of this person. */
  targetId: Id
  memberId: Id
  /** Of a friend: who signed him up. */
  userId: Id
  /** Missing for somebody who is not in the club. */
  clubMemberId?: Id
  memberType: Code<typeof MEMBER_KIND>
  isHangPeople?: Flag
  hangPeopleList?: ActivityMember[]
  groupId: Id
  nickname: string
  realname?: string
  avatar: string
  phone?: string
  sex: Sex
  level: number
  /** Rated by the platform. */
  isVortiRank?: Flag
  clubDiscountLevel?: number
  isSubstitute?: Flag
  isFirstJoin?: Flag
  /** Wants to stay unknown to the other members. */
  isHitInfo?: Flag
  payStatus: Code<typeof PAY_STATUS>
  /** 0 WeChat, 1 club card, 2 marked by an administrator, 3 wallet, 5 free play, 8 union pay. */
  payType?: number | null
  payAmount?: number
  isReplace?: Code<typeof SIGNED_UP_BY>
  replaceUserAvatar?: string
  isCurrBuyedInsure?: Flag
  /** 1: came through the partner's map app. */
  enrollChannel?: number
  /** -1 takes part in the platform's series, above 0 his rank there. */
  yxsRank?: number
  /** The projects of an athletics activity. */
  trackProjectNames?: string
  actApplyRemarkDtoList?: Pick<RemarkAnswer, 'key' | 'value'>[]
  createTimeS?: string
}

/** The sign-ups of an activity as its managers see them. */
export interface ApplyMemberOverview {
  applyMemberList?: ActivityMemberGroup[]
  totalPayAmount: number
  onlinePayAmount: number
  vipPayAmount: number
  offlinePayAmount: number
  totalUnPayAmount: number
}

export interface RollCall {
  reportCount?: number
  applyCount?: number
  normalList?: { groupName: string; memberList?: RollCallMember[] }[]
}

export interface RollCallMember extends Pick<
  ActivityMember,
  'memberId' | 'isHangPeople' | 'avatar' | 'nickname' | 'realname' | 'sex' | 'phone'
> {
  /** 1: has arrived. */
  isReport: number
}

export interface CancelledMember {
  avatar: string
  sex?: Sex
  nickName: string
  phone?: string
  memberType: Code<typeof MEMBER_KIND>
  discountLevel?: number
  sportLevel?: number
  payStatus: Code<typeof PAY_STATUS>
  /** See `ActivityMember`. */
  payType?: number | null
  isReplace?: Code<typeof SIGNED_UP_BY>
  groupName?: string
  /** When he cancelled. */
  createTime: string
}

/** A friend whom the user signed up before. */
export interface HangRecord {
  id: Id
  nickName: string
  sex: Sex
  sportLevel: number
}

/** A club member whom a manager can choose, with his answers to the questions of the sign-up. */
export interface WeekActMember extends Pick<
  ClubMember,
  'memberId' | 'userId' | 'memberName' | 'memberAvatar' | 'sex' | 'phone' | 'level' | 'activityNumber'
> {
  /** 1: chosen. */
  isCheck?: number
  /** 1: has signed up already. */
  isApplyed?: number
  memberRemarkList?: MemberRemark[]
}

export type MemberRemark = RemarkAnswer & { remarkExample?: string }

/** The fixed members of a group of a weekly activity. */
export interface FixedMemberGroup {
  groupId: Id
  groupName: string
  applyAmount: number
  clubMemberDtoList?: WeekActMember[]
}

export interface SignUpClubMember extends WeekActMember {
  /** By member card; see `ActivityCurrUserData`. */
  discount?: number | null
  discountLevel?: number
  remarkDesc?: string
  remarkExample?: string
  applyRemark?: string
}

/** A manager signs up club members, each with friends of his own. */
export interface ClubMemberSignUpParams extends SignUpRequestParams {
  helpClubMemberSignupList: ChosenClubMember[]
  /** 1 takes the fee from the member cards, 2 leaves it unpaid. */
  debitType: number
}

export interface ChosenClubMember extends SignUpClubMember {
  clubMemberId: Id
  nickName: string
  groupId: Id | null
  /** The group's fee per person. */
  groupMany: number
  hangMemberInfo: { maleCount: number; femaleCount: number; level: number }
  hangPeopleVoList: HangPerson[]
}

/** An activity of the user: one that he signed up for, or that he published. */
export interface UserActivityItem extends Pick<
  ActivityCard,
  | 'id'
  | 'type'
  | 'sportId'
  | 'activityTitle'
  | 'activityAvatar'
  | 'activityAddress'
  | 'distance'
  | 'activityTime'
  | 'paymentType'
  | 'showCost'
  | 'isSupportFreePlay'
  | 'organizeType'
> {
  /** Stands for an empty `activityAddress`. */
  placeAddress?: string
  activityStatus: Code<typeof OWN_ACTIVITY>
  /** 0: he has still to pay. */
  payStatus?: Code<typeof PAY_STATUS>
  /** 0 not started, 1 under way, 2 everybody has paid. */
  receiveStatus?: number
  /** 0: he has not evaluated it yet. */
  evaluateStatus?: number
  isOpenEvaluate?: Flag
  isOpenSign?: Flag
  isUploadAlbum?: Flag
  isPublisher?: Flag
}

export interface ClubActivityRecord extends Pick<
  ActivityCard,
  | 'id'
  | 'type'
  | 'activityTitle'
  | 'activityAddress'
  | 'distance'
  | 'activityTime'
  | 'applyMemberNum'
  | 'needMemberNum'
  | 'paymentType'
  | 'showCost'
  | 'isSupportFreePlay'
> {
  /** -1 未开始, 0 活动中, 1 已结束, 2 活动取消. */
  activityStats: number
  /** 0 not started, 1 under way, 2 everybody has paid. */
  receiveStatus?: number
}

export interface CalendarActivity {
  id: Id
  week: string
  date: string
  activityTitle: string
  activityTime: string
  activityAddress: string
  /** The quick choices that it belongs to: 1 最近3个, 2 最近5个, 3 近2天, 4 近3天. */
  selectFlag?: number[]
}

/** An activity that a club holds every week. */
export interface ActivityWeek {
  id: Id
  week: string
  activityTime: string
  placeName: string
  /** 1: paused. */
  cancelStatus: number
  isBuyInsure?: Flag
}

export interface ActivityWeekInfo {
  activityTitle: string
  activityTime: string
  activityAddress: string
  needMemberNum: number
  totalCost: number
  paymentType: Code<typeof PAYMENT>
  /** Of the publisher. */
  avatar: string
  nickName: string
}

/** A club that the user created or manages. */
export interface AdminClub extends UserClubItem {
  /** 1 to 4: one of four badges. */
  isBadge?: number
  sportList?: (ClubSport & { sportLogo?: string })[]
  phone?: string
  contactPerson?: string
  wxCode?: string
  clubRiskControlDoList?: ClubRiskControl[]
}

/** A notice to the members. */
export interface ActivityNotice {
  id: Id
  notifyContent: string
  /** JSON text of the court numbers. */
  placeArr: string
  /** JSON text of the pictures' addresses. */
  imgUrlsJsonStr: string
  createTime: string
  groupList?: { id: Id; name: string }[]
}

export interface NoticeSendParams extends Pick<ActivityNotice, 'notifyContent' | 'placeArr' | 'imgUrlsJsonStr'> {
  activityId: Id
  /** 3 also as a text message, 1 without. */
  notifyWay: number
  /** Joined by ",". */
  groupIds: string
  /** 1 the activity has several groups, 2 one. */
  type?: number
}

export interface ActivityStatData {
  memberCount: number
  totalAmount: number
  exposureCount?: number
  clickCount: number
  incomeFlowDataList?: { nickName: string; amount: number; payTime: string }[]
}

export interface ActivityOperationEntry {
  avatar: string
  nickName: string
  createTime: string
  /** What he did. */
  keyContent: string
}

/** Members who owe the same amount: of one sex, of one group or of one discount level. */
export interface MemberAmountClass {
  key: Id
  value: string
  amount: number | string
  memberList?: { avatar: string; sex?: Sex; nickName: string }[]
}
