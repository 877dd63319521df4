import { positionOf, type Query } from './call'
import { isSameCity, type Place } from './data/places'
import { distance } from './distance'

const HALF_KILOMETRE = 500

/** Whether a place lies where the list looks: city, district, and distance from the user. */
export function isNearby(place: Place, query: Query) {
  const area = query.text('area')
  const nearby = query.number('nearby')
  const position = positionOf(query)
  return (
    isSameCity(query.text('city'), place.city) &&
    (!area || place.region === area) &&
    (!nearby || !position || distance(position, place) <= metres(nearby))
  )
}

/** 500 stands for metres, all else for kilometres. */
const metres = (nearby: number) => (nearby === HALF_KILOMETRE ? nearby : nearby * 1000)

/** Sorts by distance from the user; without his position the order stays. */
export function byDistance<Item>(items: Item[], placeOf: (item: Item) => Place, query: Query) {
  const position = positionOf(query)
  if (!position) return items
  return items.toSorted((a, b) => distance(position, placeOf(a)) - distance(position, placeOf(b)))
}
