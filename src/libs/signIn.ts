import { shallowRef } from 'vue'
import type { WxIds } from '@/api/auth'
import { getToken } from '@/common/auth'
import { showToast } from '@/common/util'
import { setStorage } from '@/platform/storage'
import { useUserStore } from '@/store/modules/user'
import { usePage } from './page'

const PHONE = /^1[3-9]\d{9}$/

/** Whether the text is a mobile number; else the user is told. */
export function checkPhone(phone: string) {
  const isPhone = PHONE.test(phone)
  if (!isPhone) void showToast('手机号输入错误')
  return isPhone
}

/** Keeps the token of a new sign-in; the user's record follows by itself. */
export function acceptToken(token: string) {
  setStorage('TOKEN', token)
  void useUserStore()._getuserinfo()
}

/** The WeChat user who must still bind a phone number. Handed over here, so that no address holds his ids. */
export const unboundWeChat = shallowRef<WxIds>()

/** Sign in, then go on here: true once the user is signed in, for every tap whose request needs that. */
export function useSignedIn() {
  const page = usePage()
  return async () => getToken() !== '' || (await page.open('/pages/loginPages/login', { goOn: 1 })) === true
}
