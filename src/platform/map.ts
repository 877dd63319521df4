/*
 * Asks a web map service about positions; both lookups share one helper that adds the key, limits
 * the time and unwraps the result.
 */
import type { Position } from './position'

export interface MapPlace {
  title: string
  address: string
  latitude: number
  longitude: number
}

export interface GeocodedAddress {
  ad_info: { city: string }
  formatted_addresses?: { recommend?: string }
}

interface MapReply<Result> {
  status: number
  message?: string
  result: Result
}

const TIME_LIMIT = 10_000

export type MapClient = ReturnType<typeof createMapClient>

/** The map service: names of positions and places to pick from. */
export function createMapClient({ url, key }: { url: string; key: string }) {
  async function ask<Result>(path: string, query: Record<string, string>): Promise<Result> {
    // The key is spread last, so no query entry can replace it. URLSearchParams also escapes the
    // values: "30.2,120.1" travels as "30.2%2C120.1".
    const response = await fetch(`${url}/${path}?${new URLSearchParams({ ...query, key })}`, {
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
    // The status inside the body decides, and 0 means success; a body that is not JSON already
    // rejects here.
    const reply = (await response.json()) as MapReply<Result>
    if (reply.status !== 0) throw new Error(reply.message ?? `map service status ${reply.status}`)
    return reply.result
  }

  return {
    // Latitude goes first in the text, unlike the longitude-first pairs that gcoord takes.
    reverseGeocoder: ({ latitude, longitude }: Position) =>
      ask<GeocodedAddress>('geocoder', { location: `${latitude},${longitude}` }),
    /** Places near a position, or those whose name holds the keyword. */
    searchPlaces: ({ latitude, longitude }: Position, keyword = '') =>
      ask<MapPlace[]>('places', { location: `${latitude},${longitude}`, keyword }),
  }
}
