// Signing in, registering, a forgotten password.

import type { SignInAccount, WxIds } from '@/api/auth'

/** `goOn`: the user goes back to where he was asked to sign in. */
interface SignIn {
  keys: { goOn?: 1 }
  answer: true
}

declare module '@/common/pages' {
  interface Pages {
    '/pages/loginPages/login': SignIn
    '/pages/loginPages/agree': Plain
    /** `carried`: the WeChat user who has no phone number yet. */
    '/pages/loginPages/bingPhone': SignIn & { carried: WxIds }
    /** `carried`: the accounts that share a phone number. */
    '/pages/loginPages/change_account': SignIn & { carried: SignInAccount[] }
    /** Links alone lead there: they name the phone number that the code was sent to. */
    '/pages/loginPages/code': { keys: { goOn?: 1; phone?: string }; answer: true }
    '/pages/loginPages/forget_password': Plain
    '/pages/loginPages/register': SignIn
    /** `carried`: what proves that the phone number is the user's own. */
    '/pages/loginPages/set_password': { carried: { phone: string; verifyCode: string } }
  }
}
