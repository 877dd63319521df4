/*
 * Answers the venue lists, the venue details and the search history that goes with them. A list
 * filters the stored venues, sorts them, cuts out one page and only then turns the venues of that
 * page into reply items. The two lists that put promoted venues first also count a view for what
 * they return, and opening a venue counts a click. They file their keywords under one shared kind
 * of search, which the history replies read and clear.
 */
import type { PlaceItem, VenueDetail, VenueItem, VenueSportEntry } from '@/api/venue'
import { PROMOTION } from '@/common/enums'
import type { OrderStatus } from '@/common/pay'
import type { PageResult } from '@/common/request'
import { orderStatusOf } from '../access'
import { type Call, fail, type Operations, pageOf, positionOf } from '../call'
import { isSameCity } from '../data/places'
import { countPromotion, promotedFirst } from '../data/promotions'
import { sport, sportPicture } from '../data/sports'
import { isOnOffer, type Venue } from '../data/venues'
import { distance, distanceText } from '../distance'
import { byDistance, isNearby } from '../filters'
import { lowestPrice, placeItem, staffVenueItem, venueDetail, venueItem } from '../records/venueRecords'
import { settings } from '../settings'

/**
 * The kind under which keywords are added, listed and cleared; these calls must agree on it, or
 * the history would show or clear other entries.
 */
const VENUE_SEARCH = 2
/**
 * Equals the index of the cheapest-first entry in VENUE_ORDERS, so one orderBy value means the
 * same in both booking lists.
 */
const BY_PRICE = 3
/**
 * Sport ids in the order in which the reply shows them.
 */
const BOOKED_SPORTS = [1, 2, 13, 9, 21, 27, 3, 11]

/** Venues to book, and venues with tickets. */
export function registerVenue({ open, signedIn }: Operations) {
  open('GET /store/api/yueSportVenue/sort', (): VenueSportEntry[] =>
    BOOKED_SPORTS.map((id): VenueSportEntry => ({
      code: id,
      name: sport(id).sportName,
      // The app cuts its own picture base off this address, so it must begin with exactly that.
      emojiPic: `${settings.VITE_ASSET_URL}staticImg/config/${sportPicture(id)}`,
    })),
  )

  open('GET /store/api/yueSportVenue/list', (call): VenueItem[] => {
    const { query, data, user } = call
    data.searches.add(user?.userId, VENUE_SEARCH, query.text('keyword').trim())
    const position = positionOf(query, ['gpslat', 'gpslon'])
    // Without a position each venue counts as 0 metres away, so a distance limit excludes none.
    const metresTo = ({ place }: Venue) => (position ? distance(position, place) : 0)
    const found = data.venues.filter(
      (venue) => venue.minPrice !== undefined && isBookable(venue, call, metresTo(venue)),
    )
    // An orderBy outside the table falls back to its first entry. In the second, a score of 4.5
    // with 300 sold gives 90 + 15 = 105 and beats 4.8 with 100 sold, 96 + 5 = 101. Promoted venues
    // are moved after sorting, since sorting later would undo their place.
    const venues = paidFirst(found.toSorted(VENUE_ORDERS[query.number('orderBy') ?? 0] ?? VENUE_ORDERS[0]), call)
    const { records } = pageOf(venues, query, 6)
    // Counted after paging, so venues on other pages get no view.
    countViews(records, call)
    // An unknown position gives an empty text, not the 0 that metresTo returns for it.
    return records.map((venue) => venueItem(venue, position ? distanceText(metresTo(venue)) : '', call))
  })

  open('GET /store/api/yueSportVenue/listCmb', (call): PageResult<VenueItem> => {
    const { query, data } = call
    const position = positionOf(query, ['gpslat', 'gpslon'])
    const metresTo = ({ place }: Venue) => (position ? distance(position, place) : 0)
    const isByPrice = query.number('orderBy') === BY_PRICE
    // Unlike the list above, this one also keeps venues without a minPrice. Sorting by distance
    // without a position compares zeros, and as the sort is stable the stored order remains.
    const found = data.venues
      .filter((venue) => isBookable(venue, call, metresTo(venue)))
      .toSorted((a, b) => (isByPrice ? lowestPrice(a) - lowestPrice(b) : metresTo(a) - metresTo(b)))
    const page = pageOf(found, query, 6)
    const records = page.records.map((venue) =>
      staffVenueItem(venue, position ? distanceText(metresTo(venue)) : '', call),
    )
    // The spread keeps the paging fields, and records then replaces the raw venues.
    return { ...page, records }
  })

  open('GET /store/api/venue/list', (call): PageResult<PlaceItem> => {
    const { query, data, user } = call
    const keyWord = query.text('keyWord').trim()
    const sportId = query.number('sportId') ?? 0
    data.searches.add(user?.userId, VENUE_SEARCH, keyWord)
    // A sportId of 0 accepts tickets of any sport, but a venue without tickets still drops out,
    // because some() is false for an empty list.
    const found = data.venues.filter(
      ({ place, tickets }) =>
        isNearby(place, query) &&
        place.placeName.includes(keyWord) &&
        tickets.some((ticket) => sportId <= 0 || ticket.sportId === sportId),
    )
    const venues = byDistance(found, ({ place }) => place, query)
    const page = pageOf(paidFirst(venues, call), query, 6)
    countViews(page.records, call)
    return { ...page, records: page.records.map((venue) => placeItem(venue, call)) }
  })

  open('GET /store/api/venue/queryVenueDetail', (call): VenueDetail => {
    const id = call.query.number('placeId')
    // A missing or unknown id ends here, before a click is counted.
    const venue = call.data.venues.find((one) => one.id === id) ?? fail('场馆不存在')
    countPromotion(PROMOTION.venue, [venue.id], 'clickCount', call)
    return venueDetail(venue, call)
  })

  signedIn('GET /store/api/venue/recordPlaceList', ({ data, user }): { keyWord: string }[] =>
    data.searches.list(user.userId, VENUE_SEARCH),
  )

  signedIn('GET /store/api/venue/deleteRecord', ({ data, user }): void =>
    data.searches.clear(user.userId, VENUE_SEARCH),
  )

  open('GET /store/api/venue/getOrderStatus', (call): OrderStatus => orderStatusOf(call))
}

/** Each list has its own position: that of all sports, of one, or of a search. */
function paidFirst(venues: Venue[], call: Call) {
  const { query } = call
  // The lists spell this parameter differently, so both forms are read. A search outranks a sport:
  // a keyword with sportType 2 gives 'actSearch', sportType 2 alone 'sport', and neither
  // 'recommendation'.
  const isSearch = query.text('keyWord') || query.text('keyword')
  const isOfSport = (query.number('sportId') ?? query.number('sportType') ?? 0) > 0
  const position = isSearch ? 'actSearch' : isOfSport ? 'sport' : 'recommendation'
  return promotedFirst(venues, ({ id }) => id, { position, type: PROMOTION.venue }, call)
}

const countViews = (venues: Venue[], call: Call) =>
  countPromotion(
    PROMOTION.venue,
    venues.map(({ id }) => id),
    'viewCount',
    call,
  )

/** 人气最高, 综合推荐, 评价最好, 价格最低, 价格最高. */
const VENUE_ORDERS: ((a: Venue, b: Venue) => number)[] = [
  (a, b) => popularity(b) - popularity(a),
  (a, b) => b.score * 20 + popularity(b) / 20 - (a.score * 20 + popularity(a) / 20),
  (a, b) => b.score - a.score,
  (a, b) => (a.minPrice ?? 0) - (b.minPrice ?? 0),
  (a, b) => (b.minPrice ?? 0) - (a.minPrice ?? 0),
]

/**
 * Sums num over the venue's tickets; without tickets it is 0.
 */
const popularity = ({ tickets }: Venue) => tickets.reduce((sum, { num }) => sum + num, 0)

/** `areaName` is a district, or from the search page a whole city. */
function isBookable(venue: Venue, { query }: Call, metres: number) {
  // Area, sport and distance restrict only when given, and 0 counts as not given. A distance of 5
  // admits venues up to 5000 metres, that limit included.
  const { place, sportIds } = venue
  const area = query.text('areaName')
  const sportType = query.number('sportType')
  const kilometres = query.number('distance')
  return (
    isOnOffer(venue) &&
    isSameCity(query.text('cityName'), place.city) &&
    (!area || place.region === area || isSameCity(area, place.city)) &&
    (!sportType || sportIds.includes(sportType)) &&
    (!kilometres || metres <= kilometres * 1000) &&
    place.placeName.includes(query.text('keyword').trim())
  )
}
