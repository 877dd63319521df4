import type {
  COACH_OWNER,
  COACH_PART,
  Code,
  INVITED,
  LISTING_ORDER,
  PLACE_OWNER,
  REVIEW,
  REVIEW_STEP,
  Sex,
} from '@/common/enums'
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
  requestData,
  type ValueReply,
} from '@/common/request'
import type { PayOrderParams } from '@/common/pay'
import type { ActivityCard } from './common'
import type { UnEvaluatedActivity } from './evaluate'

/** A coach. What the application's third step asks for is missing until it was submitted. */
export interface CoachDetail {
  id: Id
  /** Whose coach he is; "coach": on his own. */
  type?: Code<typeof COACH_OWNER>
  status: Code<typeof REVIEW>
  /** The complete steps of the form, joined by ",". Coaches with 1 and 3 are listed under 找教练. */
  isShow?: string
  realName?: string
  nickName?: string
  sex?: Sex
  avatar?: string
  phone?: string
  idNumber?: string
  height?: number | string
  weight?: number | string
  sportId: Id
  sportName?: string
  /** 0 国际级运动健将 to 4 三级运动员. */
  athleteLevel?: number | string
  athleteLevelImg?: string
  qualificationCertificate?: string
  qualificationCertificateImg?: string
  honorCertificateList?: HonorCertificate[]
  /** Who is taught, joined by ",": 0 adults, 1 young people. */
  objects: string
  /** The year in which the coach began teaching. */
  employmentYear: number | string
  city: string
  /** Districts, joined by "、". */
  areas: string
  /** 0 上门服务, 1 双方协商, 2 教练指定. */
  addressSelectionType: number | string
  addressList?: TeachingPlace[]
  feeStandardsList?: FeeStandard[]
  /** The price of a lesson as the profile shows it. */
  cost?: number | string
  courseIntroduction?: string
  personalIntroduction?: string
  albumImgs?: string[]
  /** The institution or club settle-in that the coach belongs to. */
  institutionId?: Id
  institutionName?: string
  clubName?: string
  effectiveTime?: string
  expirationTime?: string
  evaluateCount?: number
  avgEvaluateScore?: number
}

/** A coach as the form sends him: places and album have other names on the way there. */
export interface CoachForm extends Partial<CoachDetail> {
  coachAddressDtos?: TeachingPlace[]
  /** Pictures, joined by ",". */
  album?: string
}

/** A coach as everybody sees him in the lists. */
export interface CoachListItem extends CoachDetail {
  nickName: string
  avatar: string
  sex: Sex
  trainList?: CoachTraining[]
  /** A paid promotion, with its order and its views. */
  isPromotion?: Flag
  promotionOid?: Id
  viewCount?: number
}

/** A training that he offers, with its lowest price. */
export interface CoachTraining {
  id: Id
  sportEmoji: string
  minAmount: number | string
  trainName: string
}

export interface TeachingPlace {
  id?: Id
  address: string
  /** As the map calls it. */
  name?: string
  placeName?: string
  city?: string
  region?: string
  latitude: number | string
  longitude: number | string
  /** With its unit, for display. */
  distance?: string
  targetId?: Id
  type?: Code<typeof PLACE_OWNER>
}

export interface FeeStandard {
  id?: Id
  coachId?: Id
  /** 0 1对1, 1 1对2, 2 1对多. */
  type: number
  /** Minutes of a lesson. */
  duration: number | string
  price: number | string
}

export interface HonorCertificate {
  id?: Id
  coachId?: Id
  /** 0 专业证书, 1 荣誉奖项. */
  type: number
  honorCertificateName: string
  honorCertificateImg: string
}

/** An institution, or with `clubId` and `clubName` a club, that is or wants to be listed under 找教练. */
export interface InstitutionDetail {
  id: Id
  status: Code<typeof REVIEW>
  institutionName?: string
  clubId?: Id
  clubName?: string
  /** Joined by ",", as are the other plurals. */
  sportIds: string
  sportNames?: string
  city: string
  areas: string
  addressSelectionTypes: string
  /** The first of them. */
  addressSelectionType?: number | string
  coachAddressDtos?: TeachingPlace[]
  phone: string
  managerPhone: string
  institutionImg: string
  businessLicense?: string
  idCardStart?: string
  idCardEnd?: string
  /** Coach places bought and taken. */
  coachCount?: number
  coachUsedCount?: number
  effectiveTime?: string
  expirationTime?: string
}

export interface ApproveDetail {
  status: Code<typeof REVIEW>
  resDetail?: string
  recordVoList?: ReviewStep[]
}

export interface ReviewStep {
  auditRecord: string
  auditStatus: Code<typeof REVIEW_STEP>
  createTime: string
}

/** The user's own application as a coach; `data` is its state. */
interface CoachCheck {
  data?: Code<typeof REVIEW>
  coachId?: Id
}

/** What the user has applied for; `status` -1 and no `id` when nothing. */
interface SettledCheck {
  status: Code<typeof REVIEW>
  id?: Id
}

export interface CoachShowInfo {
  isCoachShow?: number
  coachId?: Id
  isInstitutionShow?: number
}

export interface CoachListQuery extends Paging, PositionQuery {
  area: string
  /** With "市" at its end. */
  city: string
  nearby: number | string
  sportId: Id
  coachType: number
  employmentYearRange: string
  objects: string
  sexs: string
  teachType: string
  sortRule: number
  date: string
}

export interface FeeOrder {
  /** The record of the coach, institution or club settle-in. */
  targetId: Id
  payType: number
  /** Yuan. */
  payAmount: string
}

interface PlacesOrder extends FeeOrder {
  /** All places of the first year, or those added by an expansion. */
  coachCount: number
}

/** The answer to an invitation; `code` 2: the user already took somebody else's. */
export interface BindReply {
  code: number
  inviteName: string
}

export interface InvitedFriend {
  avatar: string
  nickName: string
  createTime: string
}

export interface RebateRecord {
  avatar: string
  name: string
  sex: Sex
  type: Code<typeof COACH_OWNER>
  /** The promoter, in the records of the user's friends. */
  parentName?: string
  orderType: Code<typeof LISTING_ORDER>
  payAmount: number
  rebateAmount: number
  operationTime: string
}

export type TrainRow = { id: Id; data: ActivityCard }

type ActivityQuery = PositionQuery & { activityId: Id }
type CoachQuery = PositionQuery & { coachId: Id }
type InstitutionQuery = PositionQuery & { id: Id }
type RosterQuery = PositionQuery & { institutionId: Id }

/** Stores the application; answers its id. */
export const saveCoachInfoApi = post<ValueReply<Id>, CoachForm>('/coach/settled')
export const savePersonalInfoApi = post<Done, CoachForm>('/coach/submitPersonalInfo')
/** Saves one step (1 to 3) of an approved coach's form. */
export const updateCoachInfoApi = post<Done, CoachForm & { step: number }>('/coach/editPersonalInfo')
/** Sends a rejected application again. */
export const modifyCoachInfoApi = post<Done, CoachForm>('/coach/edit')
export const checkCoachIsSettled = () => requestData<CoachCheck>('/coach/isSettled')
/** What the "me" tab offers to manage: 1 yes. */
export const getCoachAudit = get<CoachShowInfo>('/coach/isShow')
export const getCoachDetail = get<CoachDetail, CoachQuery>('/coach/detail')
export const getCoachAlbumImgs = get<{ albumImgs?: string[] }, { coachId: Id }>('/coach/getAlbumImgs')
/** Deletes a part of a coach's record: `type` 0 a teaching place, 1 a fee standard, 2 a certificate. */
export const deleteItem = get<Done, { id: Id; type: Code<typeof COACH_PART> }>('/coach/delAddress')
export const getUserAllCoach = () => requestData<ListReply<CoachDetail>>('/coach/getCoachListByUserId')
export const getCoachListByTypeApi = get<PageResult<CoachListItem>, CoachListQuery>('/coach/coachList')
export const getCoachTrainList = get<PageResult<TrainRow>, CoachListQuery>('/coach/trainList')
export const getTrainListByCid = get<PageResult<ActivityCard>, Paging & CoachQuery>('/coach/trainListByCid')
export const getCoachListByAct = get<PageResult<CoachListItem>, Paging & ActivityQuery>('/coach/coachListByAct')
export const getCoachListApi = get<unknown, OpenRecord>('/coach/list')
export const getUserCoachListApi = get<unknown, OpenRecord>('/coach/detailInfo')
export const payCoachRegistFee = post<PayOrderParams, FeeOrder & { type: 0 }>('/coach/prePay')
export const payCoacNewFee = post<PayOrderParams, FeeOrder>('/coach/renew')

export const getApproveDetail = get<ApproveDetail, { type: Code<typeof COACH_OWNER>; targetId: Id }>(
  '/coachApprove/detail',
)

export const checkInstitutionIsSettled = get<SettledCheck>('/institution/isCanAdd')
export const saveInstitutionInfoApi = post<ValueReply<Id>, Partial<InstitutionDetail>>('/institution/settled')
export const saveInstitutionImgInfoApi = post<ValueReply<Id>, Partial<InstitutionDetail>>('/institution/settledInfo')
export const getInstitutionDetailApi = get<InstitutionDetail, InstitutionQuery>('/institution/detail')
/** Also the user's club settle-ins. */
export const getInstitutionListApi = get<ListReply<InstitutionDetail>>('/institution/list')
export const getInstitutionCoachListApi = get<ListReply<CoachDetail>, RosterQuery>('/institution/coachList')
export const addInstitutionCoach = post<Done, CoachForm>('/institution/addCoach')
export const updateInstitutionCoach = post<Done, CoachForm>('/institution/updateCoach')
export const deleteInstitutionCoach = get<Done, { id: Id }>('/institution/delCoach')
export const payInstitutionFee = post<PayOrderParams, PlacesOrder>('/institution/prePay')
export const payInstitutionNewFee = post<PayOrderParams, FeeOrder>('/institution/renew')
export const expansionInstitution = post<PayOrderParams, PlacesOrder>('/institution/expansion')

export const checkClubIsSettledApi = get<SettledCheck>('/clubSettled/isCanAdd')
export const saveClubInfoApi = post<ValueReply<Id>, Partial<InstitutionDetail>>('/clubSettled/settled')
export const saveClubImgInfoApi = post<ValueReply<Id>, Partial<InstitutionDetail>>('/clubSettled/settledInfo')
export const getClubDetailApi = get<InstitutionDetail, InstitutionQuery>('/clubSettled/detail')
export const getClubCoachListApi = get<ListReply<CoachDetail>, RosterQuery>('/clubSettled/coachList')
export const getCoachListByClubIdApi = get<ListReply<CoachListItem>, PositionQuery & { clubId: Id }>(
  '/clubSettled/coachListByClubId',
)
export const addClubCoach = post<Done, CoachForm>('/clubSettled/addCoach')
export const updateClubCoach = post<Done, CoachForm>('/clubSettled/updateCoach')
export const deleteClubCoach = get<Done, { id: Id }>('/clubSettled/delCoach')
export const payClubFee = post<PayOrderParams, PlacesOrder>('/clubSettled/prePay')
export const payClubNewFee = post<PayOrderParams, FeeOrder>('/clubSettled/renew')
export const expansionClub = post<PayOrderParams, PlacesOrder>('/clubSettled/expansion')

/** Prepares an invitation. */
export const getPromotionCode = get<Done, { type: Code<typeof INVITED> }>('/coachPromotion/produceCode')
export const getPersonalPromotion = get<{ totalIncome: number; userPromotionCount: number }>(
  '/coachPromotion/getPersonalPromotion',
)
export const getMyInvitation = get<PageResult<InvitedFriend>, Paging>('/coachPromotion/myInvitation')
/** `type` 0 the user's own promotions, 1 those of his friends. */
export const getPromotionRecord = get<PageResult<RebateRecord>, Paging & { type: 0 | 1 }>(
  '/coachPromotion/promotionRecord',
)
export const bindFriend = get<BindReply, { parentPromotionUserId: Id }>('/coachPromotion/bindFriend')
export const bindCustomer = get<BindReply, { parentInvitationUserId: Id }>('/coachPromotion/bindCustomer')

export const getUnCoachEvaluateActList = get<PageResult<UnEvaluatedActivity>, Paging & { coachId: Id }>(
  '/clubEvaluate/unCoachEvaluateActList',
)
