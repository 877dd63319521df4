// The older sign-in operations, with field names of their own (see api/auth), and the release notes.

import { type Done, type Flag, get, type Id, type Paging, type PageResult, post } from '@/common/request'

export interface PhoneLoginReply {
  /** 3: the code is wrong or expired. */
  isRegister: number
  userId?: Id
  token?: string
  /** 1: the profile is complete. */
  whetherPerfect?: number
}

export interface ServerLogEntry {
  id: Id
  version: string
  releaseDate: string
  updateContent: string
}

/** The newest release note; an empty record when there is none. */
export interface VersionLog extends Partial<ServerLogEntry> {
  /** Truthy: to be shown to the user. */
  isShow?: Flag
}

export const getSms = get<Done, { mobile: string; smsMode: 0 }>('/auth/sms')
export const phoneLogin = post<PhoneLoginReply, { mobile: string; smsCode: string }>('/auth/phoneLogin')
export const passwordLogin = post<unknown, object>('/auth/passwordLogin')
export const verifyCode = post<unknown, object>('/auth/verify')
export const getwxLogin = post<unknown, object>('/auth/wxCredentialVerification')

export const savePassword = post<unknown, object>('/user/savePassword')

export const versionPop = get<VersionLog>('/serverLog/lastOne')
export const logList = get<PageResult<ServerLogEntry>, Paging>('/serverLog/list')
