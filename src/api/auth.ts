import { type Done, type Id, post, requestData } from '@/common/request'

export interface SignInReply {
  /** 0 the profile must still be completed, 1 signed in, 2 one of `users` must be chosen. */
  userType: number
  token?: string
  users?: SignInAccount[]
}

/** One of several accounts that share a phone number. */
export interface SignInAccount {
  userId: Id
  phone: string
  avatar?: string
  nickName?: string
}

/** The user as the WeChat authorisation names him. */
export interface WxIds {
  openId: string
  unionId: string
}

export interface WxSignInReply {
  /** 1 registered; only together with `isBindPhone` 1 is the user signed in. */
  isRegister: number
  isBindPhone: number
  token?: string
}

export interface TokenReply {
  token: string
}

interface PhoneWithCode {
  phone: string
  verifyCode: string
}

export const loginUniverify = post<TokenReply, { openId: string; accessToken: string }>('/auth/oneKeyLogin')
export const loginBySms = post<SignInReply, PhoneWithCode>('/auth/loginBySms')
export const loginByPwd = post<SignInReply, { phone: string; pwd: string }>('/auth/loginByPwd')
export const getCode = post<Done, { phone: string; smsMode: '0' }>('/auth/verificationCode')
export const getCheckPhone = post<Done, PhoneWithCode>('/auth/checkVerifyCode')
export const registerWithPwd = post<TokenReply, PhoneWithCode & { pwd: string }>('/auth/registerWithPwd')
export const savePwd = registerWithPwd
export const forgetPwd = post<Done, PhoneWithCode & { newPwd: string }>('/auth/forgetPwd')
export const wxAuthLogin = post<WxSignInReply, WxIds>('/auth/wxAuthLogin')
export const wxBindPhone = post<TokenReply, WxIds & PhoneWithCode>('/auth/wxBindPhone')
export const saveBindAccount = post<TokenReply, { userId: Id; phone: string }>('/auth/chooseBindAccount')

export const changePwd = post<Done, { newPwd: string; oldPwd: string }>('/user/changePwd')
export const saveFirstPwd = post<Done, { pwd: string }>('/user/setPwd')
export const saveUserNewPhone = post<Done, { oldPhone: string; newPhone: string; verifyCode: string }>(
  '/user/changePhone',
)
export const getLoginOut = () => requestData<Done>('/user/logout', {}, 'post')
