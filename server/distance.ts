/**
 * Works out how far apart two positions on the earth are, in metres, and writes such a length as
 * short text in metres or kilometres.
 */
export interface Point {
  latitude: number
  longitude: number
}

const EARTH_RADIUS = 6_371_000

/** Metres between two points. */
export function distance(from: Point, to: Point) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const halfLatitude = Math.sin(radians(to.latitude - from.latitude) / 2)
  const halfLongitude = Math.sin(radians(to.longitude - from.longitude) / 2)
  // The haversine formula on a sphere: one degree of latitude comes to about 111.2 km.
  const part =
    halfLatitude ** 2 + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * halfLongitude ** 2
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(part))
}

/** "350m", "2.4km". */
export function distanceText(metres: number) {
  return metres < 1000 ? `${Math.round(metres)}m` : `${(metres / 1000).toFixed(1)}km`
}
