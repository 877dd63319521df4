import { getStorage, setStorage } from '@/platform/storage'
import { SPORT } from './enums'
import type { Id } from './request'

declare module '@/platform/storage' {
  interface Stored {
    userLocationInfo: LocationInfo
  }
}

// Where the user looks for things, and of which sport. Whoever lets him choose writes it here; everybody reads it here.

/** A place in gcj02 coordinates; both are "" when no position is known. */
export interface LocationInfo {
  latitude: number | ''
  longitude: number | ''
  city: string
  name: string
}

/** Where the app looks while no place is known. */
export const DEFAULT_PLACE: LocationInfo = { latitude: 39.9042, longitude: 116.4074, city: '北京市', name: '' }

/** Where lists of a city look while none is known. */
export const DEFAULT_CITY = '北京'

/** Found or chosen at an earlier start. The default one stands for none: the phone may be allowed to find him since. */
export function storedPlace(): LocationInfo | undefined {
  const place = getStorage('userLocationInfo')
  if (!place || typeof place !== 'object' || !Object.keys(place).length) return undefined
  return place.latitude === DEFAULT_PLACE.latitude ? undefined : place
}

/** Of the place that the user store found or was given last. Who must not miss it awaits `getUserChooseLocation`. */
export function currentPosition(): Pick<LocationInfo, 'latitude' | 'longitude'> {
  return { latitude: getStorage('latitude') || '', longitude: getStorage('longitude') || '' }
}

/** Of the same place, until another city is chosen. */
export function currentCity() {
  return getStorage('city') || DEFAULT_CITY
}

export function setCurrentCity(city: string) {
  setStorage('city', city)
}

export function setCurrentPlace({ latitude, longitude, city }: LocationInfo) {
  setStorage('latitude', latitude)
  setStorage('longitude', longitude)
  setCurrentCity(city)
}

/** What lists are filtered by: 0 for all sports. */
export function chosenSportId(): Id {
  return getStorage('sportId') || 0
}

/** The same where there must be a sport, as for levels. */
export function currentSportId(): Id {
  return chosenSportId() || SPORT.badminton
}

export function setCurrentSport(sportId: Id) {
  setStorage('sportId', sportId)
}
