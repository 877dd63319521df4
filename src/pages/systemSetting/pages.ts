export {}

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
    '/pages/systemSetting/changeWechat': Plain
    '/pages/systemSetting/otherSetting': Plain
    '/pages/systemSetting/replenish': Plain
    '/pages/systemSetting/replenishMore': Plain
    '/pages/systemSetting/security': Plain
    '/pages/systemSetting/setPassword': Plain
    '/pages/systemSetting/userAgreement': Plain
    '/pages/systemSetting/zone': Plain
  }
}
