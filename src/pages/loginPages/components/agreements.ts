/** What somebody agrees to who opens an account, as its titles stand beside the box to tick. */
export const USER_AGREEMENT = { title: '《用户服务协议》', url: '/pages/systemSetting/userAgreement' } as const
export const PRIVACY = { title: '《隐私政策》', url: '/pages/systemSetting/zone' } as const
