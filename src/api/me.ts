// The personal area: profile, notices, money, organiser's bills, venue onboarding, welfare.

import type { Code, PAYMENT, REVIEW } from '@/common/enums'
import {
  type Done,
  get,
  type Id,
  type OpenRecord,
  type PageResult,
  type Paging,
  post,
  postQuery,
  type ValueReply,
} from '@/common/request'
import type { UserInfo } from './user'

export { getUserInfo } from './user'

export interface UserNotice {
  totalCount: number
  /** Likes received and not yet seen. */
  unreadLikeCount: number
}

export interface UserIssueQuery extends Paging {
  /** 0 posts, 1 videos, 2 appraisals. */
  type: 0 | 1 | 2
  /** Of posts and videos; `isRank` is the sort code: 1 and 0 by likes, 3 and 2 by time. */
  search?: string | null
  isRank?: number
}

/** What the user published: each kind has some of the fields. */
export interface UserIssueItem {
  avatar: string
  nickName?: string
  articleName: string
  createTime?: string
  createTimeStr?: string
  picture?: string
  /** The cover picture. */
  videoTumb?: string
  readCount?: number
  commentCount?: number
  likeCount?: number
  /** An appraisal's number, and its outcome: 0 fake, 1 genuine, 2 under examination. */
  authenticate?: Id
  genuine?: number
}

/** A change of the wallet's balance. */
export interface WalletFlowItem {
  cate?: number
  cateName: string
  /** True: money came in. */
  type: boolean
  amount: number
  /** The balance after it. */
  currAmount?: number
  /** A code of `PAY_EUMS`. */
  payType?: number | null
  /** The activity's name; the club's when `cate` is 25. */
  activityName?: string
  fromUserName?: string
  ticketsOrderNo?: string
  createTime: string
  remark?: string
}

interface WithdrawForm {
  amount: number | string
  /** 1 to WeChat, 2 to the bank card `bankId`. */
  type?: 1 | 2
  bankId?: Id
}

export interface WithdrawProgress {
  /** 0 in review, 1 paid out, 2 failed and given back. */
  status: number
  /** 1 WeChat, 2 a bank card. */
  transferType: number
  /** The bank that receives it, and the account's number. */
  incomeName?: string
  incomeAccount?: string
  orderNo: string
  createTime: string
  /** The three steps; the first names amount and receiver. */
  progress?: { createTime?: string; amount?: number; phone?: string; nickName?: string }[]
}

/** What an activity brought to its organiser, in yuan. */
export interface ActivityBill {
  activityId: Id
  activityTitle: string
  activityDate: string
  /** The weekday. */
  activityDateEE: string
  activityTime: string
  paymentType: Code<typeof PAYMENT>
  /** The prepaid price per person. */
  activityAmount?: number
  signCount: number
  incomeFlow: number
  canWithdrawAmount: number
}

type ActivityBillQuery = Paging & { paymentType?: Id; activityDate?: string }

export interface ActivityBillFlow {
  amount: number
  /** A code of `PAY_EUMS`. */
  payType?: number
  /** The member card's discount in tenths; 10 is none. */
  payDiscount?: number
  /** Who paid. */
  objectName?: string
  /** The kind of expense. */
  cateName?: string
  createTime: string
}

interface ActivityBillFlowQuery extends Paging {
  activityId: Id
  /** 1 income, 0 expense. */
  type: 0 | 1
  /** "" for all. */
  refundChannel?: number | ''
  refundType?: number | ''
}

/** The application of a venue's operator. */
export interface VenueApplication {
  id?: Id
  venueStatus?: Code<typeof REVIEW>
  placeName: string
  /** Joined by ",", as are the pictures of the album. */
  sportIds: string
  sportList?: { sportId: Id; sportName: string }[]
  /** 1 营业中, 2 未营业. */
  isBusiness: number
  address: string
  doorPics: string
  albumPics: string
  phone: string
  venueDetail: string
  businessLicense: string
  /** The two sides of the operator's identity card. */
  idCardStart: string
  idCardEnd: string
  latitude: number | string
  longitude: number | string
  city: string
  region: string
  /** Of the colleague who invited the operator. */
  staffPhone?: string | null
  placeBusinessTimeDoList?: BusinessPeriod[] | null
}

export interface BusinessPeriod {
  /** 1 Monday to 7 Sunday, joined by ",". */
  week: string
  startTime: string
  endTime: string
}

export interface FeedbackForm {
  content: string
  phone: string | null
  /** Joined by ",". */
  picture: string
}

export interface BenefitForm {
  clubId: Id
  benefitType: number
  otherText: string
  /** 0 male, 1 female: the other way round than everywhere else. */
  sex: number
  imgUrl: string
}

/** What a player earned; null where there is nothing. */
export interface YxsCertificate {
  joinCertificate?: MatchCertificate | null
  honorCertificate?: MatchCertificate | null
}

export interface MatchCertificate {
  matchName: string
  userName: string
  clubName: string
  matchTime: string
  matchProject: string
  userRank?: number
}

export const getUserInfoById = get<UserInfo, { userId: Id }>('/user/getUserInfoById')
export const getUserActivity = get<unknown, OpenRecord>('/user/getUserActivity')
export const getUserClub = get<unknown, OpenRecord>('/user/getUserClub')
export const getUserIssue = get<PageResult<UserIssueItem>, UserIssueQuery>('/user/getUserIssue')
export const getUserNotice = get<UserNotice>('/user/userNotice')
export const updateUserBgImg = post<Done, { imgUrl: string }>('/user/updateUserBgImg')

/** What WeChat tells about a sign-in code. */
export const wxLogin = get<{ session_key: string }, { code: string }>('/auth/wxCredentialVerification')
export const loginProgram = post<unknown, OpenRecord>('/auth/loginProgram')
export const wxRegister = post<unknown, OpenRecord>('/auth/wxRegister')

export const saveFeedback = post<Done, FeedbackForm>('/feedback/saveFeedback')

export const get_wallet_detail = get<PageResult<WalletFlowItem>, Paging>('/wallet/flow')
export const withdraw_apply = get<Done, WithdrawForm>('/withdraw/apply')
/** Of the last withdrawal. */
export const auditProgress = get<WithdrawProgress>('/withdraw/auditProgress')

export const actBillByUid = get<PageResult<ActivityBill>, ActivityBillQuery>('/activityBill/actBillByUid')
export const billInfoByActId = get<ActivityBill, { activityId: Id }>('/activityBill/billInfoByActId')
export const actBillFlow = get<PageResult<ActivityBillFlow>, ActivityBillFlowQuery>('/activityBill/actBillFlow')

/** Answers 2 when the address has no venue yet. */
export const venueIsBound = get<ValueReply<number>, { address: string }>('/api/venue/selectVenueByAddress')
export const findVenueById = get<VenueApplication, { id: Id }>('/api/venue/findVenueById')
/** `auditId`: the application's id. */
export const saveVenueInfo = post<{ auditId: Id }, VenueApplication>('/api/venue/saveVenueMessage')
export const updateVenue = post<Done, VenueApplication>('/api/venue/updateVenue')
export const getVenueList = post<unknown, OpenRecord>('/api/venue/selectVenueList')

export const addBenefit = postQuery<Done, BenefitForm>('/benefit/add')
/** The user's application; without `id` there is none. */
export const detailBenefit = postQuery<Partial<BenefitForm> & { id?: Id }, { type: 1 }>('/benefit/detail')

export const queryYxsCertificate = get<YxsCertificate, { phone: string }>('/asianTour/queryCertificate')
