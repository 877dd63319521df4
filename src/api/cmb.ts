import { type Done, get, type ListReply, post } from '@/common/request'
import type { SportEntry } from './common'

/** The user as a member of the partner bank's staff. */
export interface CmbUserInfo {
  avatar?: string
  staffName?: string
  staffCode?: string
  phone?: string
}

export interface CmbWalletInfo {
  /** Sport points, which pay in the checkouts as pay type 6. */
  amount?: number
}

/** `user` is missing or empty while the user is not bound to a staff record. */
type CmbReply = { user?: CmbUserInfo; wallet?: CmbWalletInfo }

export const getCmbUserInfo = get<CmbReply>('/cmb/user/info')
export const bindCmbUser = post<Done, Pick<Required<CmbUserInfo>, 'staffName' | 'staffCode'>>('/cmb/user/bindStaff')
export const getCmbStadiumSport = get<ListReply<SportEntry>>('/cmb/sport/list')
