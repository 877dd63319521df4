import { type CodeEntry, valueToText } from '@/common/enums'
import type { CoachListItem } from '@/api/coach'
import config from '@/common/config'
import { knownDistance } from '@/components/place/distance'

export const ATHLETE_LEVELS: CodeEntry[] = [
  { name: '国际级运动健将', value: 0 },
  { name: '运动健将', value: 1 },
  { name: '一级运动员', value: 2 },
  { name: '二级运动员', value: 3 },
  { name: '三级运动员', value: 4 },
]

/** Where a coach's ad stands: it fills a banner, is a row that tells its views, or fills an ad among others. */
export const AD_PLACE = { banner: 1, list: 2, ad: 3 } as const

/** Who is taught. */
export const PUPILS: CodeEntry[] = [
  { name: '成人', value: 0 },
  { name: '青少', value: 1 },
]

/** Where lessons take place, and what pupils are told of it. */
export const PLACE_MODES: (CodeEntry & { hint: string })[] = [
  { name: '上门服务', value: 0, hint: '教练在以上地点附近提供上门服务' },
  { name: '双方协商', value: 1, hint: '教练也提供上门服务，授课地点可协商' },
  { name: '教练指定', value: 2, hint: '教练指定需在以上地点上课哦。' },
]

export const FEE_MODES: CodeEntry[] = [
  { name: '1对1', value: 0 },
  { name: '1对2', value: 1 },
  { name: '1对多', value: 2 },
]

/** The names of codes that a record holds joined by ",". */
export function codesToText(list: readonly CodeEntry[], codes: string | undefined, separator: string) {
  if (!codes) return ''
  return codes
    .split(',')
    .map((code) => valueToText(list, code) ?? '')
    .join(separator)
}

/** The districts that a record joined by "," or "、". */
export const districtsFrom = (areas = '') => areas.split(/[,，、]/).filter(Boolean)

/** Whole years since a coach began; 0 when the year is unknown. */
export function yearsSince(year: number | string | undefined) {
  return Number(year) ? Math.max(0, new Date().getFullYear() - Number(year)) : 0
}

/** The address of a coach's picture: the server may name it by its path alone. */
export function coachPicture(avatar = '') {
  return !avatar || avatar.includes('http') ? avatar : config.con_static + avatar
}

/** Of the first of his places. */
export function distanceOf({ addressList }: Partial<CoachListItem>) {
  return knownDistance(addressList?.[0]?.distance)
}

/** Whether he has filled in what the list of coaches needs. */
export const isProfileComplete = ({ isShow = '' }: Partial<CoachListItem>) =>
  ['1', '3'].every((step) => isShow.split(',').includes(step))
