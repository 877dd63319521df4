/*
 * Leads the user on after a sign-in, by what the reply says of him: to the choice of an account,
 * to his profile, or home. The choice comes before the check of the token, so it opens without
 * one; the other two ways end in a toast when the token is missing or empty.
 */
import type { SignInReply } from '@/api/auth'
import { reLaunch, showToast } from '@/common/util'
import { acceptToken } from '@/libs/signIn'
import { setStorage } from '@/platform/storage'

const NEW_PROFILE = 0
const CHOOSE_ACCOUNT = 2

/** Opens what follows a sign-in by code or password. An older server answers with the bare token. */
export function openAfterSignIn(reply: Partial<SignInReply> | string) {
  // A bare token leaves `userType` undefined, so it leads straight home.
  const { userType, users, token } = typeof reply === 'string' ? { token: reply } : reply
  if (userType === CHOOSE_ACCOUNT) {
    setStorage('accountList', users)
    return reLaunch('/pages/loginPages/change_account')
  }
  if (typeof token !== 'string' || !token) return void showToast('登录失败，请稍后重试')
  if (userType === NEW_PROFILE) {
    setStorage('TOKEN', token)
    return reLaunch('/pages/systemSetting/replenish')
  }
  return openHome(token)
}

export function openHome(token: string) {
  acceptToken(token)
  return reLaunch('/pages/home/home')
}
