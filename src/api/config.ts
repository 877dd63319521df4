import type { CERTIFICATION, Code } from '@/common/enums'
import { type Done, get, type Id, type ListReply, type OpenRecord, post, type ValueReply } from '@/common/request'

/** The colours of a sport and the names of its pictures, which lie under `config_static`. */
export interface ThemeConfig {
  id: Id
  sportId: Id
  backgroundColor: string
  textColor: string
  version?: number
  delFlag?: number | null
  createTime?: string
  updateTime?: string
  healthAddUrl: string
  healthCardBgUrl: string
  healthSportUrl: string
  healthTopUrl: string
  healthUserUrl: string
  homePubUrl: string
  homeTopUrl: string
  selectedUrlTab1: string
  selectedUrlTab2: string
  selectedUrlTab3: string
  unSelectedUrlTab1: string
  unSelectedUrlTab2: string
  unSelectedUrlTab3: string
  userActivityUrl: string
  userClubUrl: string
  userDownloadUrl: string
  userFeedbackUrl: string
  userLinkUrl: string
  userTopUrl: string
  userWalletUrl: string
  /** The mark of somebody who is there, at the roll call. */
  actRollCallSelected?: string
  /** The phone icon. */
  dial?: string
}

/** The identity card with its two pictures, and a picture of its holder. */
export interface PersonalAuthForm {
  name: string
  idNumber: string
  frontImg: string
  backImg: string
  img: string
}

export const themeConfig = get<ListReply<ThemeConfig>, { sportId: Id }>('/config/themeConfig')
/** The club page sends it on every show; nobody reads the answer. */
export const temp = get<unknown, OpenRecord>('/sport/temp')
/** The address of the page for following the official account. */
export const getSubscribeLink = get<ValueReply<string>>('/auth/getSubscribeLink')

export const personalAuth = post<Done, PersonalAuthForm>('/certification/personalAuth')
export const getCheckAuthStatus = get<{ status: boolean }, { certificationType: Code<typeof CERTIFICATION> }>(
  '/certification/checkAuthStatus',
)

/** The phone number that the user has just allowed to be shared. */
export const uncoilphone = post<{ phone: string }>('/user/miniProEncryptedData')
export const updateMpOpenId = post<Done, OpenRecord>('/user/updateMpOpenId')
