/*
 * Answers map requests from a fixed list of landmarks instead of a real map. Both routes turn the
 * `location` parameter into a point and sort the landmarks from near to far; one then names a
 * single landmark, the other lists up to 20 that match a keyword.
 */
import { Hono } from 'hono'
import type { GeocodedAddress, MapPlace } from '@/platform/map'
import { LANDMARKS, type Landmark } from './data/landmarks'
import { distance, type Point } from './distance'
import { pick } from './pick'

/** Names of positions, and places to pick from. */
export function mapService() {
  const app = new Hono()

  app.get('/geocoder', ({ req, json }) => {
    const nearest = pick(byDistance(pointOf(req.query('location'))))
    const result: GeocodedAddress = {
      ad_info: { city: nearest.city },
      formatted_addresses: { recommend: nearest.name },
    }
    return json({ status: 0, result })
  })

  app.get('/places', ({ req, json }) => {
    // The keyword may stand anywhere in the name or the address; spaces around it do not count.
    const keyword = req.query('keyword')?.trim() ?? ''
    const found = byDistance(pointOf(req.query('location'))).filter(
      ({ name, address }) => name.includes(keyword) || address.includes(keyword),
    )
    return json({ status: 0, result: found.slice(0, 20).map(mapPlace) })
  })

  return app
}

function pointOf(location = ''): Point {
  // "39.9,116.4" gives both numbers. Without a comma the longitude is NaN, and the position of a
  // landmark is used instead.
  const [latitude = NaN, longitude = NaN] = location.split(',').map(Number)
  const isPoint = Number.isFinite(latitude) && Number.isFinite(longitude)
  return isPoint ? { latitude, longitude } : pick(LANDMARKS)
}

function byDistance(point: Point) {
  // `toSorted` makes a copy, so the shared list keeps its order between requests.
  return LANDMARKS.toSorted((a, b) => distance(point, a) - distance(point, b))
}

function mapPlace({ name, address, latitude, longitude }: Landmark): MapPlace {
  return { title: name, address, latitude, longitude }
}
