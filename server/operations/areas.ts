/*
 * Serves the districts of a city, the hot and sorted cities, and a search by part of a name.
 */
import type { Operations } from '../call'
import { CITIES, CITIES_BY_LETTER, districtsOf, HOT_CITIES } from '../data/cities'

export function registerAreas({ open }: Operations) {
  open('GET /vorti/area/getSecondaryRegion', ({ query }) => districtsOf(query.text('city')))
  open('GET /vorti/area/getCitySort', () => ({ hotCity: HOT_CITIES, sRegion: CITIES_BY_LETTER }))
  open('GET /vorti/area/searchCity', ({ query }) => {
    const text = query.text('city').trim()
    // Every name includes the empty text, so a blank search needs its own answer.
    return text ? CITIES.filter(({ name }) => name.includes(text)) : []
  })
}
