import type { APPLICANT, Code, MEMBER_KIND } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import { type Done, get, type Id, type ListReply, type OpenRecord, post } from '@/common/request'

export interface InsurancePlan {
  id: number
  planName: string
  /** Yuan for one person. */
  unitPrice: number
  remark?: string
  buyDeadlineTips?: string
  /** 0: its documents come from the standard source. */
  planType?: number
}

export interface InsuranceProtocol {
  /** 1 a PDF file. */
  type: number
  protocolName: string
  protocolLink: string
}

/** 投保人 */
export interface InsuranceApplicant {
  insType: Code<typeof APPLICANT>
  insName: string
  /** The number of the identity card, or the company's credit code. */
  insCredentials: string
  insPhone: string
}

/** 被保人 */
export interface InsuredPerson {
  memberType: Code<typeof MEMBER_KIND>
  avatar?: string
  nickName?: string
  name?: string
  /** 男 or 女. */
  sex?: string
  /** "01" identity card, "02" passport. */
  certificateType?: string
  certificateContent?: string
  birthday?: string
  /** The user ticked him, and saw his papers masked. */
  checked?: boolean
  isEncryptionShow?: boolean
}

export interface WillInsuranceInfo {
  insuredList?: InsuredPerson[]
  /** The applicant's name, and the kind that is his `insType`. */
  applicant?: string
  type?: Code<typeof APPLICANT>
}

interface InsureOrder {
  activityId: Id
  planId: Id
  insureDto: { insuredList: InsuredPerson[] }
  payType: number
}

/** The server refused the order; the caller tells the user why. */
interface InsureRefusal {
  errorMsg: '提交投保error'
  msg: string
}

export interface InsurancePolicy {
  outBillId: string
  /** Its label. */
  index: number | string
  insuredCount: number
  time: string
}

export interface PolicyDocument {
  /** 1: a web page, else a file to download. */
  type: number
  policyUrl: string
}

type ActivityQuery = { activityId: Id }
type ProtocolQuery = { planId: Id; insureMerchant: Id }
type InsuredForm = ActivityQuery & { insuredInfoDtoList: InsuredPerson[] }

export const getPlanList = get<ListReply<InsurancePlan>, ActivityQuery>('/insurance/planList')
/** `type` 0 for an activity, 1 for a match. */
export const planListBySport = get<ListReply<InsurancePlan>, { type: Id; sportId: Id }>('/insurance/planListBySport')
export const getAllPlanList = get<ListReply<InsurancePlan>>('/insurance/allPlanList')
export const getProtocolByPlanId = get<ListReply<InsuranceProtocol>, ProtocolQuery>('/insurance/getProtocolByPlanId')
/** The plan that members buy with their sign-up, if any. */
export const getConfirmMemberInsure = get<{ planId?: Id; amount?: number }, ActivityQuery>(
  '/insurance/confirmMemberInsure',
)
export const getApplicantInfoDefault = get<Partial<InsuranceApplicant>>('/insurance/getApplicantInfoDefault')
export const getApplicantInfo = get<Partial<InsuranceApplicant>, Pick<InsuranceApplicant, 'insType'>>(
  '/insurance/getApplicantInfo',
)
export const saveApplicantInfo = post<Done, InsuranceApplicant>('/insurance/saveOrUpdateApplicantInfo')
export const getWillInsuranceInfo = get<WillInsuranceInfo, ActivityQuery>('/insurance/getWillInsuranceInfo')
export const getMemberInsureInfo = get<ListReply<InsuredPerson>, ActivityQuery>('/insurance/getMemberInsureInfo')
export const getOwnerInsureInfo = get<ListReply<InsuredPerson>, ActivityQuery>('/insurance/getOwnerInsureInfo')
export const updateInsuredInfo = post<Done, InsuredForm>('/insurance/updateInsuredInfo')

export const getPayInfo = get<{ unitAmount?: number }, ActivityQuery & { planId: Id }>('/insurance/getPayInfo')
export const createInsureOrder = post<PayOrderParams | InsureRefusal, InsureOrder>('/insurance/createInsureOrder')
export const getOrderStatus = get<OrderStatus, { orderNo: string }>('/insurance/getOrderStatus')
export const getInsuranceList = get<ListReply<InsurancePolicy>, ActivityQuery>('/insurance/getInsuranceList')
export const policyQuery = get<PolicyDocument, { outBillId: string; isNewPolicy?: 1 }>('/insurance/policyQuery')

export const getProductList = get<unknown, OpenRecord>('/insure/productList')
export const getProductListDetail = get<unknown, OpenRecord>('/insure/productDetail')
export const insureStatus = get<unknown, OpenRecord>('/insure/getStatus')
export const cpsInsurePay = post<unknown, OpenRecord>('/insure/cpsInsurePay')
export const simpleCpsInsure = post<unknown, OpenRecord>('/insure/simpleCpsInsure')
export const surrenderPolicy = post<unknown, OpenRecord>('/insure/surrenderPolicy')
