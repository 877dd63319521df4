/*
 * Finds the cities whose name contains the trimmed text; a blank text finds none.
 */
import type { Operations } from '../call'
import { CITIES } from '../data/cities'

export function registerArea({ open }: Operations) {
  open('GET /vorti/area/searchCity', ({ query }): { name: string }[] => {
    const text = query.text('city').trim()
    return text ? CITIES.filter(({ name }) => name.includes(text)) : []
  })
}
