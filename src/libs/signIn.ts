import type { UserInfo } from '@/api/user'
import { getToken } from '@/common/auth'
import { showToast } from '@/common/util'
import { getCurrentPages, isLocked } from '@/host'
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

/**
 * Keeps the token of a new sign-in, and learns whose it is: only the same user finds again what lay open before. Without
 * a token nobody is signed in: the user is told.
 */
export async function acceptToken(token: unknown) {
  if (typeof token !== 'string' || !token) {
    void showToast('登录失败，请稍后重试')
    return false
  }
  const user = useUserStore()
  if (getToken()) user.endSession()
  setStorage('TOKEN', token)
  await user.loadInTime()
  return true
}

/** Sign in, then go on here: true once the user is signed in, for every tap whose request needs that. */
export function useSignedIn() {
  const page = usePage()
  return async () => {
    if (page.isLocked) return false
    if (getToken()) return true
    await page.open('/pages/loginPages/login', { goOn: 1 })
    // He is signed in even if he has left his profile for later. What one user began does not go on for another.
    return getToken() !== '' && page.isTop && !page.isLocked
  }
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
  replaceSeveral: (count: number, route: '/pages/home/home') => unknown
}

/**
 * Where every way to sign in ends: back where the user was asked to, else on the home page; there, too, when the page
 * below is somebody else's. Moves him only while he is on this page.
 */
export async function endSignIn(page: SignInPage, isBack = Boolean(page.query.goOn)) {
  const below = getCurrentPages().at(-2)
  const isForeign = below && isLocked(below) && useUserStore().userinfo.userId
  await (isBack && !isForeign ? page.leave({ answer: true }) : page.replaceSeveral(Infinity, '/pages/home/home'))
}
