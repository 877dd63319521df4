import { get, type Id, requestData } from '@/common/request'
import { withSport } from './user'

export interface SportEntry {
  id: Id
  sportId?: Id
  sportName: string
  /** Pictures under `config_static`. */
  emojiPic: string
  customPic?: string
  isNew?: boolean | number
  /** The picture of share cards. */
  sharePic?: string
}

/** The sports on offer, in the user's order, and the others. */
export interface SportCatalogue {
  openingList: SportEntry[]
  unOpenList?: SportEntry[]
}

export interface ProfileForm {
  sportId?: Id
  avatar?: string
  nickName?: string
  phone?: string
  /** 1 male, 0 female. */
  sex?: number | null
  level?: number | string
  province?: string
  city?: string
  region?: string
  height?: number | string
  weight?: number | string
  isNotSavaPhone?: 1
}

/** `isMerge` 1: the server merged the account into another one. */
export const saveFrontUser = (form: ProfileForm) =>
  requestData<{ isMerge?: number }>('/user/saveFrontUser', withSport(form), 'post')

export const getCustomization = get<SportCatalogue>('/sport/sortList')
