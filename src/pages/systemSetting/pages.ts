// Settings, security and the end of an account; the profile that a new user fills in.

import type { WeChatUser } from '@/platform/login'

/** `goOn`: the user completes his profile where he was asked to sign in, and goes back there. */
interface NewProfile {
  keys: { goOn?: 1 }
  answer: true
}

declare module '@/common/pages' {
  interface Pages {
    '/pages/systemSetting/systemSetting': Plain
    '/pages/systemSetting/about': Plain
    '/pages/systemSetting/accountCancelResult': Plain
    '/pages/systemSetting/accountCancelTips': Plain
    '/pages/systemSetting/accountCancellation': Plain
    '/pages/systemSetting/accountManage': Plain
    '/pages/systemSetting/changePassword': Plain
    '/pages/systemSetting/changePhone': Plain
    '/pages/systemSetting/changeWechat': { carried: WeChatUser }
    '/pages/systemSetting/otherSetting': Plain
    '/pages/systemSetting/replenish': NewProfile
    '/pages/systemSetting/replenishMore': NewProfile
    '/pages/systemSetting/security': Plain
    '/pages/systemSetting/setPassword': Plain
    '/pages/systemSetting/userAgreement': Plain
    '/pages/systemSetting/zone': Plain
  }
}
