// Campaigns of the platform that an ad announces and that clubs can take part in.

import { type Done, type Flag, get, type Id, type OpenRecord, post } from '@/common/request'

export interface PlatActInfo {
  /** The campaign's page, as one picture. */
  detailPic: string
  /** The club has to be in this province and city. */
  isCheckArea?: Flag
  province?: string
  city?: string
  /** The club has held `actCount` activities of at least `memberCount` persons. */
  isCheckActCount?: Flag
  actCount?: number
  memberCount?: number
  /**
   * What the form asks for, joined by ",": 1 微信社群人数, 2 小红书账号, 3 微信号, 4 电话, 5 收件人, 6 收货地址,
   * 7 小红书海报的截图.
   */
  infoList?: string
}

export interface PlatActCheck {
  /** -1 signed up now, 0 the form is needed, 1 signed up before, 2 and 3 not admitted. Text or number. */
  errType: number | string
  /** Who signed the club up before. */
  applyName?: string
  applyAvatar?: string
  applyTime?: string
}

/** What the campaign does not ask for stays "". */
export interface PlatActApplyForm {
  bannerId: Id
  clubId: Id
  wxGroupCount: string
  redBookAccount: string
  /** Pictures, joined by ",". */
  redBookPic: string
  wxAccount: string
  phone: string
  receiver: string
  receiveProvince: string
  receiveCity: string
  receiveRegion: string
  receiveAddress: string
  /** Province, city and district with blanks between. */
  modelAddressStr: string
}

export const platActInfo = get<PlatActInfo, { bannerId: Id }>('/banner/platActInfo')
/** Signs the club up at once when no form is needed. */
export const checkApply = get<PlatActCheck, { clubId: Id; bannerId: Id }>('/banner/checkApply')
export const applyPlatAct = post<Done, PlatActApplyForm>('/banner/applyPlatAct')
export const noticePics = post<unknown, OpenRecord>('/banner/noticePics')
