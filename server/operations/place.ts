/*
 * Answers a search among the fixed landmarks and the detail page of one venue. The search narrows
 * LANDMARKS by city and keyword, orders the hits by distance when the caller sent a position, and
 * pages them. The detail looks a venue up by id and hands it to `placeDetail`, which joins the
 * stored fields with opening state, pictures and a seven-day calendar worked out from the call's
 * `now`.
 */
import type { PlaceDay, PlaceDetail, PoiPlace } from '@/api/place'
import type { PageResult } from '@/common/request'
import { asset } from '../assets'
import { distanceTo, fail, type Operations, pageOf, positionOf } from '../call'
import { LANDMARKS } from '../data/landmarks'
import { isSameCity } from '../data/places'
import { sport } from '../data/sports'
import type { Venue } from '../data/venues'
import { distance } from '../distance'
import { chinaTime, DAY, weekday } from '../time'

export function registerPlace({ open }: Operations) {
  open('GET /vorti/place/searchPoiPlace', ({ query }): PageResult<PoiPlace> => {
    const keyWord = query.text('keyWord').trim()
    const position = positionOf(query)
    // An empty keyword is contained in every name, so it lists all landmarks of the city.
    const found = LANDMARKS.filter(
      ({ name, address, city }) =>
        isSameCity(query.text('city'), city) && (name.includes(keyWord) || address.includes(keyWord)),
    )
    // Sorting comes before paging, so the nearest hits land on the first page; without a position
    // the order of LANDMARKS stays.
    const ordered = position ? found.toSorted((a, b) => distance(position, a) - distance(position, b)) : found
    return pageOf(
      ordered.map(({ name, address, latitude, longitude }): PoiPlace => ({
        placeName: name,
        address,
        latitude,
        longitude,
        distance: distanceTo({ latitude, longitude }, query),
      })),
      query,
    )
  })

  open('GET /vorti/place/detail', ({ data, query, now }): PlaceDetail => {
    const venue = data.venues.find(({ id }) => id === query.number('placeId')) ?? fail('场馆不存在')
    return placeDetail(venue, now)
  })
}

function placeDetail({ place, score, phone, picture, sportIds }: Venue, now: number): PlaceDetail {
  // The hour is taken in China time: 21:59 still counts as open, 22:00 does not.
  const hour = chinaTime(now).hour()
  return {
    ...place,
    score,
    phone,
    isBusiness: hour >= 9 && hour < 22,
    businessDate: '周一至周日 09:00-22:00',
    albumPicList: [picture, ...sportIds.map((id) => asset(`cover/${sport(id).key}-2.jpg`))],
    placeReserveList: Array.from({ length: 7 }, (_, index) => {
      // Index 0 is today. `type` is 0 for indexes 0, 3 and 6, and 1 for the other four days.
      const day = now + index * DAY
      return {
        week: weekday(day),
        monthDay: chinaTime(day).format('MM-DD'),
        type: index % 3 ? 1 : 0,
      } satisfies PlaceDay
    }),
    facilityDoList: ['停车场', '淋浴', '更衣室', '空调'].map((facilityName, index) => {
      const facilityPicUrl = asset(`staticImg/static/facility/${index + 1}.png`)
      return { facilityName, facilityPicUrl }
    }),
    serviceList: [
      { serviceName: '器材', serviceContent: '球拍出租,穿线,饮水' },
      { serviceName: '教学', serviceContent: '私教,小班课' },
    ],
  }
}
