/*
 * Serves the search for venues and places: venues to book, venues with tickets, the tickets
 * themselves, landmarks by keyword and the page of a single place. The lists follow one path, from
 * the stored data through a filter and an order to pageOf, and build reply items on the way.
 * Keywords of the two venue lists go into a shared search history that signed-in users can read
 * and clear. The page of a place combines stored fields with opening state and days worked out
 * from the current time.
 */
import type { PlaceDetail, PoiPlace } from '@/api/place'
import type { VenueSportEntry } from '@/api/venue'
import { asset } from '../assets'
import { type Call, distanceTo, fail, type Operations, pageOf, positionOf } from '../call'
import { LANDMARKS } from '../data/landmarks'
import { isSameCity } from '../data/places'
import { sport, sportPicture } from '../data/sports'
import type { Venue } from '../data/venues'
import { distance, distanceText } from '../distance'
import { byDistance, isNearby } from '../filters'
import { placeItem, ticketItem, venueItem } from '../records/venueRecords'
import { settings } from '../settings'
import { chinaTime, DAY } from '../time'

/**
 * Marks venue keywords in the search history; adding, listing and clearing must use the same
 * value.
 */
const VENUE_SEARCH = 2
/**
 * The reply keeps this order, and each id must be one that sport() knows.
 */
const BOOKED_SPORTS = [1, 2, 13, 9, 21, 27, 3, 11]

/** Venues to book, venues with tickets, and places. */
export function registerVenues({ open, signedIn }: Operations) {
  open('GET /store/api/yueSportVenue/sort', (): VenueSportEntry[] =>
    BOOKED_SPORTS.map((id) => ({
      code: id,
      name: sport(id).sportName,
      // The app cuts its own picture base off this address, so it must begin with exactly that.
      emojiPic: `${settings.VITE_ASSET_URL}staticImg/config/${sportPicture(id)}`,
    })),
  )

  open('GET /store/api/yueSportVenue/list', (call) => {
    const { query, data, user } = call
    // Recorded before filtering, so a search that finds nothing is handed over too.
    data.searches.add(user?.userId, VENUE_SEARCH, query.text('keyword').trim())
    const position = positionOf(query, ['gpslat', 'gpslon'])
    // With no position the distance is 0, which passes any distance limit and is left out of the
    // reply below.
    const metresTo = ({ place }: Venue) => (position ? distance(position, place) : 0)
    // Venues without a minPrice are dropped first, so the price orders' fallback of 0 does not
    // come into play here.
    const found = data.venues.filter(
      (venue) => venue.minPrice !== undefined && isBookable(venue, call, metresTo(venue)),
    )
    // A missing orderBy means 0, and a number beyond the table also ends at the first order.
    const venues = found.toSorted(VENUE_ORDERS[query.number('orderBy') ?? 0] ?? VENUE_ORDERS[0])
    // The reply is the bare array of one page, without the other fields of pageOf.
    return pageOf(venues, query, 6).records.map((venue) =>
      venueItem(venue, position ? distanceText(metresTo(venue)) : ''),
    )
  })

  open('GET /store/api/venue/list', (call) => {
    const { query, data, user } = call
    const keyWord = query.text('keyWord').trim()
    const sportId = query.number('sportId') ?? 0
    data.searches.add(user?.userId, VENUE_SEARCH, keyWord)
    // At least one ticket must fit: sportId 2 needs a ticket of sport 2, and 0 takes any ticket,
    // yet a venue with none is still excluded.
    const found = data.venues.filter(
      ({ place, tickets }) =>
        isNearby(place, query) &&
        place.placeName.includes(keyWord) &&
        tickets.some((ticket) => sportId <= 0 || ticket.sportId === sportId),
    )
    return pageOf(
      byDistance(found, ({ place }) => place, query).map((venue) => placeItem(venue, call)),
      query,
      6,
    )
  })

  signedIn('GET /store/api/venue/recordPlaceList', ({ data, user }) => data.searches.list(user.userId, VENUE_SEARCH))
  signedIn('GET /store/api/venue/deleteRecord', ({ data, user }) => data.searches.clear(user.userId, VENUE_SEARCH))

  // Pools the tickets of all venues in the city, so one venue may fill several of the six places.
  // The best sellers come first, and the top two are marked: with sales of 90, 70 and 40, the
  // first two get isTop. flatMap builds a new array, so the venues' own ticket lists keep their
  // order.
  open('GET /store/api/tickets/recommendationTicket', ({ data, query }) =>
    data.venues
      .filter(({ place }) => isSameCity(query.text('city'), place.city))
      .flatMap(({ tickets }) => tickets)
      .toSorted((a, b) => b.num - a.num)
      .slice(0, 6)
      .map(({ ticketsId, ticketsName, ticketsPics, discountsMoney, sportId, num }, index) => ({
        ticketsId,
        ticketsName,
        discountsMoney,
        ticketsPic: ticketsPics,
        sportName: sport(sportId).sportName,
        isTop: index < 2,
        salesVolume: num,
      })),
  )

  open('GET /store/api/tickets/ticketList', (call) =>
    pageOf(
      call.data.venues.flatMap((venue) => venue.tickets.map((one) => ticketItem(one, venue, call))),
      call.query,
    ),
  )

  open('GET /vorti/place/searchPoiPlace', ({ query }) => {
    const keyWord = query.text('keyWord').trim()
    const position = positionOf(query)
    // An empty keyword is contained in every name, so it returns all landmarks of the city.
    const found = LANDMARKS.filter(
      ({ name, address, city }) =>
        isSameCity(query.text('city'), city) && (name.includes(keyWord) || address.includes(keyWord)),
    )
    // Without a position there is nothing to measure from, and the landmarks keep their listed
    // order.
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

  open('GET /vorti/place/detail', ({ data, query, now }) => {
    const venue = data.venues.find(({ id }) => id === query.number('placeId')) ?? fail('场馆不存在')
    return placeDetail(venue, now)
  })
}

/** 人气最高, 综合推荐, 评价最好, 价格最低, 价格最高. */
const VENUE_ORDERS: ((a: Venue, b: Venue) => number)[] = [
  (a, b) => popularity(b) - popularity(a),
  (a, b) => b.score * 20 + popularity(b) / 20 - (a.score * 20 + popularity(a) / 20),
  (a, b) => b.score - a.score,
  (a, b) => (a.minPrice ?? 0) - (b.minPrice ?? 0),
  (a, b) => (b.minPrice ?? 0) - (a.minPrice ?? 0),
]

/**
 * Used by the first two orders above. Being a constant declared after them, it works because the
 * comparators run only when a request sorts.
 */
const popularity = ({ tickets }: Venue) => tickets.reduce((sum, { num }) => sum + num, 0)

/** `areaName` is a district, or from the search page a whole city. */
function isBookable({ place, sportIds }: Venue, { query }: Call, metres: number) {
  // Empty or zero filters are skipped. A distance of 3 lets through 3000 metres but not 3001, and
  // the name must contain the trimmed keyword.
  const area = query.text('areaName')
  const sportType = query.number('sportType')
  const kilometres = query.number('distance')
  return (
    isSameCity(query.text('cityName'), place.city) &&
    (!area || place.region === area || isSameCity(area, place.city)) &&
    (!sportType || sportIds.includes(sportType)) &&
    (!kilometres || metres <= kilometres * 1000) &&
    place.placeName.includes(query.text('keyword').trim())
  )
}

function placeDetail({ place, score, phone, picture, sportIds }: Venue, now: number): PlaceDetail {
  // The hour is taken in Chinese time, whatever zone the server runs in. The venue is open from 9
  // up to but not including 22, so 21:59 is open and 22:00 closed; the text in businessDate has to
  // match.
  const hour = chinaTime(now).hour()
  return {
    ...place,
    score,
    phone,
    isBusiness: hour >= 9 && hour < 22,
    businessDate: '周一至周日 09:00-22:00',
    albumPicList: [picture, ...sportIds.map((id) => asset(`cover/${sport(id).key}-2.jpg`))],
    placeReserveList: Array.from({ length: 7 }, (_, index) => {
      // Covers seven days from today. day() counts from Sunday as 0, which is why the string
      // starts with 日: a Wednesday is 3 and gives 周三.
      const day = chinaTime(now + index * DAY)
      // The type follows the position alone: entries 0, 3 and 6 get 0, the others 1.
      return { week: `周${'日一二三四五六'[day.day()]}`, monthDay: day.format('MM-DD'), type: index % 3 ? 1 : 0 }
    }),
    facilityDoList: ['停车场', '淋浴', '更衣室', '空调'].map((facilityName, index) => ({
      facilityName,
      facilityPicUrl: asset(`staticImg/static/facility/${index + 1}.png`),
    })),
    serviceList: [
      { serviceName: '器材', serviceContent: '球拍出租,穿线,饮水' },
      { serviceName: '教学', serviceContent: '私教,小班课' },
    ],
  }
}
