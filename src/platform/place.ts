import { fetchView } from '@/host'
import type { MapClient } from './map'
import type { Position } from './position'

/** Pages and the server also keep coordinates as texts. */
export interface Point {
  latitude: number | string
  longitude: number | string
}

export interface PickedPlace extends Position {
  name: string
  /** With province, city and district, as a rule. */
  address: string
}

const positionOf = ({ latitude, longitude }: Point): Position => ({
  latitude: Number(latitude),
  longitude: Number(longitude),
})

/** Lets the user pick a place on the map, first near the given point. Nothing when he leaves without one. */
export function pickPlace(map: Pick<MapClient, 'searchPlaces'>, near: Point) {
  const props = { searchPlaces: map.searchPlaces, near: positionOf(near) }
  return fetchView<PickedPlace>(() => import('./views/place-picker.vue'), props)
}

/** Shows one place on the map. Ends when the user leaves it. */
export async function openLocation({ name, address, ...point }: Point & { name?: string; address?: string }) {
  await fetchView(() => import('./views/place-view.vue'), { position: positionOf(point), name, address })
}
