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
  post,
} from '@/common/request'

/** Amounts are yuan. */
export interface WalletInfo {
  totalAmount: number
  frozenAmount: number
  /** What can be spent or withdrawn now. */
  availableAmount: number
  /** A withdrawal is under way: the order `orderNo`. */
  isWithdrawOrder?: Flag
  orderNo?: string
}

export interface RechargeOption {
  rechargeAmount: number
}

export interface FreezeItem {
  id: Id
  /** 1 AA活动保证金, 2 俱乐部会员卡充值, 3 未结束活动, 4 已结束活动, 5 个人活动, 6 邀请推广, 7 预付费用. */
  type: number
  amount: number
  activityTitle?: string
  activityTime?: string
  reason?: string
  /** When the amount can be withdrawn. */
  withdrawTime?: string
}

export interface WithdrawConfig {
  /** The most that one withdrawal to WeChat or to a bank card may take, if there is a limit. */
  wxMaxAmount?: number
  bankMaxAmount?: number
  /** The fee on recharged money: 1 1 %, 2 1.5 %, 3 3 %, else none. */
  userWithdrawLimitType?: number
  tips?: string
}

export interface BankCardInfo {
  id: Id
  bankName: string
  /** The card's number. */
  bankCode: string
  bankType?: number
  realName?: string
  subBankId?: Id
  bankEnName?: string
}

export interface BankCardForm {
  bankCode: string
  /** The holder, or the company. */
  realName: string
  subBankId: Id
  bankEnName: string
  /** 1 个人银行卡, 2 对公银行卡. */
  bankType: number
}

export interface Bank {
  id: Id
  bankName: string
  /** Its code. */
  enName: string
}

/** A branch of a bank. */
export type SubBank = Omit<Bank, 'enName'>

type SubBankQuery = Paging & { subBankName: string; pBankEnName: string }

export const userWallet = get<WalletInfo>('/wallet/userWallet')
export const getRechargeList = get<ListReply<RechargeOption>>('/wallet/rechargeList')
export const createRechargeOrder = get<PayOrderParams, { rechargeAmount: number; payType: number }>(
  '/wallet/createRechargeOrder',
)
export const getStatus = get<OrderStatus, { orderNo: string }>('/wallet/getStatus')
export const getUserRechargeLimit = get<unknown, OpenRecord>('/wallet/userRechargeLimit')
export const getFrozenList = get<ListReply<FreezeItem>, Paging>('/wallet/frozenList')
export const getWithdrawConfig = get<WithdrawConfig>('/withdraw/getWithdrawConfig')
export const getUserBankCardList = get<ListReply<BankCardInfo>>('/bankCard/getUserBankCardList')
export const getUserDefaultBankCard = get<{ bankInfo?: BankCardInfo | null }>('/bankCard/getUserDefaultBankCard')
export const bandBankCard = post<Done, BankCardForm>('/bankCard/bandBankCard')
export const deleteUserBankCard = post<Done, { bankId: Id }>('/bankCard/deleteUserBankCard')
export const getBankList = get<PageResult<Bank>, Paging & { bankName: string }>('/bankCard/bankList')
export const getSubBankList = get<PageResult<SubBank>, SubBankQuery>('/bankCard/subBankList')
export const aliPayTest = get<unknown, OpenRecord>('/auth/aliPayTest')
