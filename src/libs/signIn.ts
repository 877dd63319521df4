import type { UserInfo } from '@/api/user'
import { getToken } from '@/common/auth'
import { reLaunch, showToast } from '@/common/util'
import { setStorage } from '@/platform/storage'
import { useUserStore } from '@/store/modules/user'
import { type PageHandle, usePage } from './page'
import { NO_REPLY } from './request'
import { isMobileNumber } from './tool'

/** Whether the text is a mobile number; else the user is told. */
export function checkPhone(phone: string, hint = '手机号输入错误') {
  const isPhone = isMobileNumber(phone)
  if (!isPhone) void showToast(hint)
  return isPhone
}

/** Keeps the token of a new sign-in; the user's record follows by itself. Without one nobody is signed in: the user is told. */
export function acceptToken(token: unknown) {
  if (typeof token !== 'string' || !token) {
    void showToast('登录失败，请稍后重试')
    return false
  }
  setStorage('TOKEN', token)
  void useUserStore()._getuserinfo()
  return true
}

/** Sign in, then go on here: true once the user is signed in, for every tap whose request needs that. */
export function useSignedIn() {
  const page = usePage()
  return async () => getToken() !== '' || (await page.open('/pages/loginPages/login', { goOn: 1 })) === true
}

/**
 * The record of the signed-in user, for a tap that is decided by it: signs him in, and asks for what has not come yet.
 * Null: he has been told why.
 */
export function useKnownUser() {
  const page = usePage()
  const signedIn = useSignedIn()
  const user = useUserStore()
  const known = () => (user.userinfo.userId ? (user.userinfo as UserInfo) : null)

  return async () => {
    if (!(await signedIn())) return null
    if (!known()) await page.wait(user._getuserinfo())
    // Who has no token any more has just been told so.
    if (!known() && getToken()) void showToast(NO_REPLY)
    return known()
  }
}

/** Where he tells what his profile lacks. Resolves when he is back. */
export const completeProfile = (page: PageHandle) => page.open('/pages/mePages/register_info', { isPerfect: true })

interface SignInPage {
  query: { goOn?: '1' }
  leave: (how: { answer: true }) => unknown
}

/** Where every way to sign in ends: at the page that asked for it, else on the home page. */
export async function endSignIn(page: SignInPage) {
  await (page.query.goOn ? page.leave({ answer: true }) : reLaunch('/pages/home/home'))
}
