import type { Sex } from '@/common/enums'
import { type Done, post } from '@/common/request'
import type { WxIds } from './auth'

/** `isBind` other than 0: that WeChat account is somebody else's. The same request again moves it here. */
export const accountBindWx = post<{ isBind: number }, WxIds>('/user/accountBindWx')
export const unbindWx = post<Done, { openId: string }>('/user/unbindWx')

export const updateBaseInfo = post<Done, { avatar: string; nickName: string }>('/user/updateBaseInfo')
export const updateInfoMore = post<Done, { sex: Sex; weight: number | string; height: number | string }>(
  '/user/updateExtraInfo',
)
