import type { Operations } from '../call'
import { CITIES, CITIES_BY_LETTER, districtsOf, HOT_CITIES } from '../data/cities'

export function registerAreas({ open }: Operations) {
  open('/area/getSecondaryRegion', ({ query }) => districtsOf(query.text('city')))
  open('/area/getCitySort', () => ({ hotCity: HOT_CITIES, sRegion: CITIES_BY_LETTER }))
  open('/area/searchCity', ({ query }) => {
    const text = query.text('city').trim()
    return text ? CITIES.filter(({ name }) => name.includes(text)) : []
  })
}
