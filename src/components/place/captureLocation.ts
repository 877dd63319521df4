import type { PickedPlace } from '@/platform/place'

/** An address by its administrative parts; null where it names none. */
export interface CapturedLocation {
  province: string | null
  /** The district: a 区, a 市 of its own within the city, or a 县. */
  country: string | null
  city: string | null
  /** What follows the district, and the place's name. */
  address: string | null
}

/** These are province and city in one. */
const MUNICIPALITY = /^(?:北京市|天津市|重庆市|上海市|香港特别行政区|澳门特别行政区)/
const PROVINCE = /^.+?(?:省|自治区)/
/** In the order of their weight. Only what a district follows is the city: 康定市 lies in 甘孜藏族自治州. */
const CITIES = ['市', '州', '地区', '特别行政区'].map((ending) => new RegExp(`^.+?${ending}(?=.*[区市县])`))
const DISTRICTS = [/^.*?区/, /^.*?市/, /^.*?县/]

/** Splits the address of a place picked on the map. */
export function captureLocation({ address, name }: Pick<PickedPlace, 'address' | 'name'>): CapturedLocation {
  const municipality = firstMatch([MUNICIPALITY], address)
  const province = municipality || firstMatch([PROVINCE], address)
  const rest = municipality ? address : address.slice(province.length)
  const city = province && firstMatch(CITIES, rest)
  if (!city) return { province: province || null, country: null, city: null, address: null }
  const district = firstMatch(DISTRICTS, rest.slice(city.length))
  const street = rest.slice(city.length + district.length)
  return { province, country: district, city, address: `${street}(${name})` }
}

function firstMatch(patterns: RegExp[], text: string) {
  return patterns.map((pattern) => pattern.exec(text)?.[0]).find(Boolean) ?? ''
}
