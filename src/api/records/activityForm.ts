// What an organiser fills in to publish or edit an activity. Import it from api/activity.

import type { Code, GROUPING, KIND, ORGANIZER, PAYMENT } from '@/common/enums'
import type { Id } from '@/common/request'
import type { InsuranceApplicant, InsurancePlan } from '../insurance'
import type { MatchDo } from '../match'
import type { FixedMemberGroup } from './activity'

/** A number as a form holds it: "" until it was typed. */
export type TypedNumber = number | ''

/** What an organiser sets, as the forms and the activity itself hold it. Switches are 0 or 1. */
export interface ActivitySettings {
  activityTitle: string
  activityAvatar: string
  /** Pictures, joined by ",". */
  activityPics: string
  des: string
  organizeType: Code<typeof ORGANIZER> | null
  contactPerson: string
  phone: string
  wxCode: string
  placeDo: ActivityPlace
  /** The court or field. */
  placeNum: string
  isExtendNextDay: number
  paymentType: Code<typeof PAYMENT>
  isFemaleDiscount: number
  femaleDiscountAmount: TypedNumber
  isEarlyDiscount: number
  earlyDiscountAmount: TypedNumber
  /** The early-bird period ends so many days before the activity, at `earlyTime`. */
  earlyDay: number | null
  earlyTime: string
  /** Payments by member card get the member discount; the next one is the same for a collection. */
  isVipDiscount: number
  isAaOpenMemberDiscount: number
  isSupportCardPay: number
  /** 1: in a collection, members see what everybody pays. */
  openAaDetail: number
  /** Sign-up opens at `openSignTime`, `openAdvanceDay` days before the activity. */
  isOpenSignRegular: number
  openAdvanceDay: number
  openSignTime: string
  isAllowQueue: number
  isAllowExchange: number
  /** Members may sign up friends, at most `hangCount`; -1 is no limit. */
  isAllowHang: number
  hangCount: number
  isRealName: number
  isShowRealName: number
  /** Hours before the start until which members may cancel. */
  cancelApplyDeadline: number | null
  /** Called off when fewer than `autoCancelCount` have signed up, `autoCancelHours` before the start. */
  isAutoCancel: number
  autoCancelHours: number
  autoCancelCount: number
  isBuyInsure: number
  /** The organiser buys the insurance for everybody. */
  isUnifyBuyInsure: number
  isSupportFreePlay: number
  freePlayCount: TypedNumber
  isSupportRaffle: number
  /** Members may see who takes part in the raffle and who won. */
  isAllowRaffleList: number
  /** Added to the sign-up list when it is copied. */
  copyInfoRemark: string
  applyNotice: string
  /** What members are told once they have signed up. */
  reminderAfterText: string | null
  reminderAfterImgUrl: string | null
  activityRemarkParamDto: Partial<ActivityRemarkParam>
}

/** Empty until a place was picked. */
export interface ActivityPlace {
  city: string | null
  region: string | null
  placeName: string | null
  address: string | null
  latitude: number | string | null
  longitude: number | string | null
}

/** The extra questions of a sign-up. */
export interface ActivityRemarkParam {
  activityId?: Id | null
  /** Why the organiser asks. */
  remarkReason: string
  activityRemarkDtoList: ActivityRemarkItem[]
}

export interface ActivityRemarkItem {
  /** Given by the server. */
  id?: Id
  remarkName: string
  remarkExample: string
}

/** What the publish form and the edit form have in common. */
interface ActivityForm extends ActivitySettings {
  /** Listed on the home feed and the club page. */
  isOpenSign: number
  /** The texts of the time picker's columns; "" until chosen. */
  startTimeList: string[] | ''
  endTimeList: string[] | ''
  activityGroupDoList: ActivityGroupForm[]
  actInsuranceApplicantDo: Partial<InsuranceApplicant> | null
  trackActConfigDto: TrackActConfig
  activityProjectDtoList: ActivityProject[]
}

export interface ActivityPublishInfo extends ActivityForm {
  type: Code<typeof KIND>
  sportId: Id | null
  activityType: Code<typeof GROUPING>
  clubId: Id | null
  coachId: Id | null
  coachName: string
  city: string | null
  placeAddress: string
  /** "YYYY-MM-DD", in their order. */
  dateList: string[]
  isWeekPublish: number
  /** 1 Monday to 7 Sunday. */
  weekNumber: number
  isOwnerJoin: number
  /** The deposit of an AA activity. */
  bond: TypedNumber
  /** 1: the deposit is paid by member card only. */
  bondWay: number
  isOpenClubInsure: number
  insurePlanId: Id | null
  insurePlanName: string
  /** Of a match between teams. */
  maxMemberCount: TypedNumber
  maxTeamCount: TypedNumber
  maleLevelUpper?: number
  femaleLevelUpper?: number
  /** The fixed members of a weekly activity. */
  groupWithClubMemberDtoList: FixedMemberGroup[]
}

/** The form as the server gives it back. */
export interface FilledForm extends ActivityPublishInfo {
  insurancePlanDo?: InsurancePlan | null
}

/** What an edit sends of a published activity. */
export interface ActivityEditForm extends ActivityForm {
  isChangeTime: number
  isChangeCancel: number
  matchDo: Partial<MatchDo>
  insurancePlanDo: InsurancePlan | null
  /** This and what follows goes back as it came. */
  placeName: string
  placeId: Id | null
  placeList: unknown[]
  remark: string
  needMemberNum: number | null
}

/** A group in the forms. */
export interface ActivityGroupForm extends LevelBounds {
  /** Given by the server; a group that the form added has `key`, the time when it was made. */
  id?: Id
  key?: number
  activityId?: Id | null
  groupName: string | null
  needMemberNum: TypedNumber
  /** Its value before the edit. */
  oldNeedMemberNum?: TypedNumber
  applyAmount: TypedNumber
  placeNum: string
  /** The new position, from 1. */
  groupSort?: number
}

/** Levels of the activity's sport. */
export interface LevelBounds {
  maleLevelLower: number
  maleLevelUpper: number
  femaleLevelLower: number
  femaleLevelUpper: number
}

/** The rules of an athletics activity. */
export interface TrackActConfig {
  /** Free for people over 60. */
  isFreeSixty: number
  /** Who enters several projects pays less. */
  isMultiDiscount: number
  trackActConfigItemList: TrackDiscountItem[]
  maxProjectCount: TypedNumber
  needNum: TypedNumber
}

export interface TrackDiscountItem {
  projectCount: TypedNumber
  preferentialAmount: TypedNumber
}

/** A project of an athletics activity. */
export interface ActivityProject {
  sysProjectId: Id | null
  sysProjectName: string
  projectAmount: TypedNumber
  needMemberNum: TypedNumber
  placeNum: string
  /** 1 men, 0 women, 2 both. */
  limitSex: number | null
  /** The ids of the age groups that may enter. */
  limitGroupList: Id[]
}

/** A project that a member can choose at sign-up. */
export interface SignUpProject {
  sysProjectId: Id
  sysProjectName: string
  projectAmount: number
}

/** What is open to a person in an athletics activity. */
export interface OpenProjects {
  projectList?: SignUpProject[]
  maxProjectCount: number
  age: number
  ageGroup: { ageGroupName: string }
  actGroupId: Id
}

/** A project of the platform's list; `battleType` tells how many persons make one entry. */
export interface TrackProject {
  id: Id
  trackName: string
  battleType: number
}

export interface DateMonth {
  yyyy: number | string
  mm: number | string
  dateDays: DateDay[]
}

export interface DateDay {
  /** "YYYY-MM-DD" */
  yearToday: string
  timeStrToo: string
  weekE: string
}

/** An earlier publication that can be published again. */
export interface ActivityTemplate extends FilledForm {
  /** Of the activity it comes from. */
  id: Id
  activityTime: string
  showCost: string
  /** 1: one of the user's favourites. */
  isLike?: number
  templateId?: Id
  templateName?: string
  /** Whose template it is. */
  avatar?: string
}
