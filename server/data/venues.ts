import type { VenueApplication } from '@/api/me'
import { asset } from '../assets'
import { pick } from '../pick'
import { type Place, placeAt } from './places'
import { sport, SPORTS } from './sports'

interface Promotion {
  promotionOid: number
  viewCount: number
}

export interface Ticket {
  ticketsId: number
  ticketsName: string
  sportId: number
  /** Sale price and full price, in yuan. */
  discountsMoney: number
  ticketsMoney: number
  /** Sold in the last half year. */
  num: number
  ticketsPics: string
  useTime: string
}

/** A venue: it sells tickets, lets courts be booked, or both. */
export interface Venue {
  id: number
  place: Place
  phone: string
  score: number
  sportIds: number[]
  picture: string
  tickets: Ticket[]
  /** The lowest price of an hour; absent where nothing can be booked. */
  minPrice?: number
  promotion?: Promotion
  /** A store of the partner gym. */
  isPartnerGym?: boolean
  /** What the operator wrote who had it listed. */
  listing?: VenueApplication
}

export const OPENING_TIMES = ['周一至周五 09:00-21:00', '周六至周日 08:00-22:00']

const PARTNER_GYM = '五道口购物中心'

type Seed = [at: string, sportIds: number[], score: number, minPrice: number | undefined, ticketNames: string[]]

const SEEDS: Seed[] = [
  ['黄龙体育中心羽毛球馆', [1], 4.8, 60, ['羽毛球工作日畅打 2 小时', '羽毛球周末早场票', '羽毛球新人体验课']],
  [
    '黄龙体育中心',
    [2, 13, 9],
    4.7,
    80,
    [
      '篮球散场票',
      '夜场篮球票',
      '网球 1 小时',
      '五人制足球散票',
      '健身次卡',
      '健身周卡',
      '篮球月卡',
      '少儿篮球体验课',
      '网球体验课',
      '攀岩单次票',
      '亲子运动票',
      '场馆停车套票',
    ],
  ],
  ['浙江大学玉泉校区', [1, 21], 4.3, 35, ['乒乓球畅打票', '羽毛球单次票']],
  ['浙江大学紫金港校区体育馆', [1, 2, 11], 4.5, 40, ['排球散场票', '羽毛球周末票']],
  ['城西银泰城', [1, 27], 4, 58, ['匹克球体验票', '羽毛球晚场票']],
  ['古墩路印象城', [27, 30], 4.2, 66, ['攀岩体验票']],
  ['西湖文化广场', [21], 3.9, 30, ['乒乓球 2 小时', '乒乓球月卡']],
  ['武林广场', [2], 4.1, 50, ['屋顶篮球散场票']],
  ['运河体育公园', [3, 13, 7], 4.6, 120, ['飞盘体验票', '足球散场票']],
  ['湖滨银泰', [9], 4.4, 150, ['网球发球机 1 小时']],
  ['滨江区体育馆', [1, 2, 13], 4.5, 55, ['羽毛球工作日票', '足球夜场散票']],
  ['杭州奥体中心', [2, 55, 9], 4.9, 100, ['田径场单次票', '网球中心体验票', '游泳票']],
  ['萧山体育中心', [1, 2], 4.2, 45, ['羽毛球周末票']],
  ['临平体育中心', [1, 21], 4.1, 38, ['羽毛球早场票']],
  ['金沙湖公园', [66, 3], 4.3, undefined, ['桨板体验 1 小时']],
  ['望京SOHO', [1], 4.4, 70, ['羽毛球晚场票']],
  ['国家奥林匹克体育中心', [1, 2, 55], 4.7, 90, ['羽毛球周末票', '田径场单次票']],
  ['工人体育场', [13, 1], 4.6, 110, ['足球散场票']],
  ['源深体育中心', [1, 2], 4.5, 75, ['羽毛球工作日票', '篮球散场票']],
  ['静安体育中心', [1, 21], 4.3, 68, ['乒乓球畅打票']],
  ['首都体育馆', [1, 21, 11, 9], 4.6, 80, ['羽毛球工作日票']],
  ['丰台体育中心', [13, 2], 4.2, 60, ['足球散场票']],
  ['朝阳公园', [3, 27], 4.4, undefined, ['飞盘体验票', '匹克球散场票', '匹克球双人票']],
  [PARTNER_GYM, [2], 4.5, undefined, ['健身周卡', '健身月卡']],
]

/** A new one. Tickets are put on sale in the merchants' own office: the first is there already. */
export function listVenue(form: VenueApplication, venues: Venue[]): Venue {
  const { placeName = '', address = '', city = '', region = '', latitude, longitude, phone } = form
  const id = Math.max(...venues.map((venue) => venue.id)) + 1
  const sportIds = form.sportIds.split(',').map(Number)
  const sportId = pick(sportIds)
  const picture = pick(form.doorPics.split(','))
  const ticket: Ticket = {
    ticketsId: id * 100 + 1,
    ticketsName: `${sport(sportId).sportName}单次票`,
    sportId,
    discountsMoney: 29.9,
    ticketsMoney: 48,
    num: 0,
    ticketsPics: picture,
    useTime: '营业时间均可用',
  }
  const place = { placeName, address, city, region, latitude: Number(latitude), longitude: Number(longitude) }
  const venue: Venue = { id, place, phone, score: 5, sportIds, picture, tickets: [ticket], listing: form }
  venues.push(venue)
  return venue
}

export const isOnOffer = ({ minPrice, tickets }: Venue) => minPrice !== undefined || tickets.length > 0

/**
 * What lists of tickets offer. Their rows don't say what kind of venue sells them: cards of the partner gym, which it
 * never takes back, are on sale at its stores alone.
 */
export const listedTickets = (venues: Venue[]) =>
  venues.flatMap((venue) => (venue.isPartnerGym ? [] : venue.tickets.map((ticket) => ({ ticket, venue }))))

export function createVenues(): Venue[] {
  return SEEDS.map(([at, sportIds, score, minPrice, names], index) => {
    const id = index + 1
    const { key } = sport(pick(sportIds))
    return {
      id,
      score,
      sportIds,
      minPrice,
      isPartnerGym: at === PARTNER_GYM,
      place: placeAt(at),
      phone: `0571-8799${String(1000 + id)}`,
      picture: asset(`venue/${key}-${id}.jpg`),
      tickets: names.map((ticketsName, position) => {
        const discountsMoney = 19.9 + ((id + position) % 6) * 10
        const sportId = SPORTS.find(({ sportName }) => ticketsName.includes(sportName))?.id ?? pick(sportIds)
        return {
          ticketsId: id * 100 + position + 1,
          ticketsName,
          sportId,
          discountsMoney,
          ticketsMoney: Math.ceil(discountsMoney * 1.6),
          num: 37 + ((id * 31 + position * 17) % 400),
          ticketsPics: asset(`cover/${sport(sportId).key}-${position % 6}.jpg`),
          useTime: position % 2 ? '周一至周五 09:00-17:00' : '营业时间均可用',
        }
      }),
      ...(id === 2 ? { promotion: { promotionOid: 202, viewCount: 3682 } } : {}),
    }
  })
}
