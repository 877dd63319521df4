import { type Landmark, LANDMARKS } from './landmarks'

/** A place as activities, clubs and venues keep it. */
export interface Place {
  placeName: string
  address: string
  city: string
  region: string
  latitude: number
  longitude: number
}

export function placeAt(name: string): Place {
  const found = LANDMARKS.find((one) => one.name === name)
  if (!found) throw new Error(`no landmark ${name}`)
  return placeOf(found)
}

export function placeOf({ name, address, city, latitude, longitude }: Landmark): Place {
  return { placeName: name, address, city, region: regionOf(address, city), latitude, longitude }
}

function regionOf(address: string, city: string) {
  return /^.+?[区县市]/.exec(address.slice(address.indexOf(city) + city.length))?.[0] ?? ''
}

/** Cities are sent with and without "市". An empty text means everywhere. */
export function isSameCity(asked: string, city: string) {
  const bare = (name: string) => name.replace(/市$/, '')
  return !asked || asked === '全国' || bare(asked) === bare(city)
}
