import type { PromotionPosition, PromotionPriceSlot } from '@/api/promotion'
import { type Code, PROMOTION } from '@/common/enums'
import type { Call } from '../call'
import { chinaTime, DAY, dateText, HOUR, momentOf } from '../time'
import { MAIN_USER } from './users'

/** What somebody bought: hours of one day, or whole days of a brand position. */
export interface Promotion {
  id: number
  userId: number
  type: Code<typeof PROMOTION>
  /** The activity, venue, coach or brand position. */
  targetId: number
  /** Of a brand several days, joined by ",". */
  promotionDate: string
  city?: string
  slots: BookedSlot[]
  /** Yuan, before and after the platform's discount. */
  lineAmount: number
  price: number
  /** The organising club pays nine tenths from its promotion money. */
  hasClubDiscount: boolean
  createdAt: number
  /** Who leaves it unpaid drops it; only what was paid for is cancelled. */
  state: 'unpaid' | 'dropped' | 'paid' | 'cancelled'
  orderSn?: string
  /** By WeChat or the wallet more than from the promotion money of some clubs. */
  paidAmount?: number
  figures: { viewCount: number; clickCount: number; applyCount: number }
}

export interface BookedSlot {
  id: string
  position: string
  hour: number
  price: number
  linePrice: number
}

interface Position {
  key: string
  title: string
  /** Of an hour, in yuan. */
  price: number
  /** What it is called in an unpaid order, and in a paid one. */
  unpaid: string
  paid: string
}

const position = (key: string, title: string, price: number, unpaid: string, paid = `${unpaid}Obj`): Position => ({
  key,
  title,
  price,
  unpaid,
  paid,
})

const OF_ACTIVITIES = [
  position('recommendation', '首页推荐置顶', 30, 'recData'),
  position('banner', '首页顶部广告', 40, 'bannerData'),
  position('sport', '活动页置顶', 20, 'sportData'),
  position('actThird', '全品类第三位', 16, 'actThirdData'),
  position('actSearch', '搜索置顶', 12, 'actSearchData'),
]
const OF_COACHES = [
  position('indexBanner', '首页顶部广告', 40, 'bannerData'),
  position('sport', '活动页推广', 20, 'sportDetailData', 'sportDataObj'),
  position('coachBanner', '找教练顶部广告', 30, 'coachBanner', 'coachBannerDataObj'),
  position('coachRecommendation', '找教练推荐置顶', 24, 'coachRecData'),
]

export const positionsOf = (type: number) => (type === PROMOTION.coach ? OF_COACHES : OF_ACTIVITIES)

type Kind = Promotion['type']
type Moment = Pick<Call, 'data' | 'now'>

/** The orders that are shown in this hour: at one position, or anywhere. */
export function promotedNow(type: Kind, { data, now }: Moment, position?: string) {
  const hour = chinaTime(now).hour()
  return data.promotions.filter(
    (one) =>
      one.state === 'paid' &&
      one.type === type &&
      one.promotionDate === dateText(now) &&
      one.slots.some((slot) => slot.hour === hour && (!position || slot.position === position)),
  )
}

/** Who pays for a position stands first in its list. */
export function promotedFirst<Item>(
  items: Item[],
  idOf: (item: Item) => number,
  { type, position }: { type: Kind; position: string },
  moment: Moment,
) {
  const ids = promotedNow(type, moment, position).map(({ targetId }) => targetId)
  return items.toSorted((a, b) => Number(ids.includes(idOf(b))) - Number(ids.includes(idOf(a))))
}

/** The mark that a promoted card bears in this hour, wherever it stands. */
export function promotionMark(type: Kind, targetId: number, moment: Moment) {
  const promotion = promotedNow(type, moment).find((one) => one.targetId === targetId)
  return promotion && { promotionOid: promotion.id, viewCount: promotion.figures.viewCount }
}

/** Who pays reads what came of it: how often it was seen, opened and signed up for. */
export function countPromotion(type: Kind, targetIds: number[], figure: keyof Promotion['figures'], moment: Moment) {
  for (const one of promotedNow(type, moment)) if (targetIds.includes(one.targetId)) one.figures[figure] += 1
}

/** An unpaid order keeps its hours for so long. */
const PATIENCE = HOUR / 4

export const isHeld = ({ state, createdAt }: Promotion, now: number) =>
  state === 'paid' || (state === 'unpaid' && now < createdAt + PATIENCE)

/**
 * The hours of one day, by position. Mornings have a discount, evenings cost more, and nobody buys what begins after
 * the end of what he promotes.
 */
export function hoursOf(type: number, day: string, end: number, call: Call): Record<string, PromotionPosition> {
  const { promotions, now } = call.data
  const held = promotions.filter((one) => isHeld(one, now()))
  const taken = new Set(held.flatMap(({ slots }) => slots.map(({ id }) => id)))
  const start = momentOf(day)
  return Object.fromEntries(
    positionsOf(type).map(({ key, title, price }, column) => {
      const data = Array.from({ length: 24 }, (_, hour): PromotionPriceSlot => {
        const promotionPriceId = `${type}-${key}-${day}-${hour}`
        const time = start + hour * HOUR
        const isTaken = taken.has(promotionPriceId) || (hour + column * 3) % 11 === 9
        const isSoldOut = isTaken || time < now() || time >= end
        return {
          promotionPriceId,
          price: hour >= 18 && hour < 22 ? price * 1.5 : price,
          linePrice: hour < 12 ? price + 10 : 0,
          isSoldOut: isSoldOut ? 1 : 0,
          startTime: `${hour}:00`,
          endTime: `${hour + 1}:00`,
        }
      })
      return [key, { title, data }]
    }),
  )
}

const CLUB_ACTIVITY = 4

export const noFigures = () => ({ viewCount: 0, clickCount: 0, applyCount: 0 })

/** What 晴天 has promoted so far: one runs, two are over, one was called off. */
export function createPromotions(now: number): Promotion[] {
  const seeds: [days: number, promotion: Pick<Promotion, 'type' | 'targetId'> & Partial<Promotion>][] = [
    [
      0,
      {
        type: PROMOTION.activity,
        targetId: CLUB_ACTIVITY,
        figures: { viewCount: 1000, clickCount: 120, applyCount: 9 },
      },
    ],
    [9, { type: PROMOTION.coach, targetId: 1 }],
    [15, { type: PROMOTION.venue, targetId: 3, figures: { viewCount: 3682, clickCount: 415, applyCount: 0 } }],
    [22, { type: PROMOTION.brand, targetId: 2, state: 'cancelled', city: '全国' }],
  ]
  return seeds.map(([days, promotion], index): Promotion => {
    const day = dateText(now - days * DAY)
    const isBrand = promotion.type === PROMOTION.brand
    const slots = positionsOf(promotion.type)
      .slice(0, 2)
      .flatMap(({ key, price }) =>
        [18, 19].map((hour): BookedSlot => {
          const id = `${promotion.type}-${key}-${day}-${hour}`
          return { id, position: key, hour, price, linePrice: price + 10 }
        }),
      )
    return {
      id: index + 1,
      userId: MAIN_USER,
      promotionDate: isBrand ? `${day},${dateText(now - (days - 1) * DAY)}` : day,
      slots: isBrand ? [] : slots,
      price: isBrand ? 600 : slots.reduce((sum, { price }) => sum + price, 0),
      lineAmount: isBrand ? 600 : slots.reduce((sum, { linePrice }) => sum + linePrice, 0),
      hasClubDiscount: false,
      createdAt: now - (days + 1) * DAY,
      state: 'paid',
      figures: noFigures(),
      ...promotion,
    }
  })
}

interface BrandPlace {
  id: number
  title: string
  tips: string
  /** Yuan a day. */
  price: number
  viewCount: number
}

export const BRAND_PLACES: BrandPlace[] = [
  { id: 1, title: '开屏广告', tips: '打开应用时全屏展示', price: 600, viewCount: 12 },
  { id: 2, title: '首页顶部广告', tips: '首页轮播图第一屏', price: 300, viewCount: 8 },
  { id: 3, title: '活动列表广告', tips: '推荐列表第5位展示', price: 200, viewCount: 6 },
  { id: 4, title: '报名成功页广告', tips: '报名后推荐给用户', price: 120, viewCount: 3 },
]

/** The venues that 晴天 runs. */
export const OWN_VENUES = [3, 5]
