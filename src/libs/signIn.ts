import { shallowRef } from 'vue'
import type { WxIds } from '@/api/auth'
import { setStorage } from '@/platform/storage'
import { useUserStore } from '@/store/modules/user'

/** Keeps the token of a new sign-in; the user's record follows by itself. */
export function acceptToken(token: string) {
  setStorage('TOKEN', token)
  void useUserStore()._getuserinfo()
}

/** The WeChat user who must still bind a phone number. Handed over here, so that no address holds his ids. */
export const unboundWeChat = shallowRef<WxIds>()
