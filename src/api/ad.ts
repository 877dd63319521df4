import config from '@/common/config'
import type { Code, PROMOTION } from '@/common/enums'
import { get, type Id, type ListReply, type OpenRecord, type PositionQuery, post } from '@/common/request'
import type { CoachListItem } from './coach'

/** An ad, a banner slide or a paid promotion. */
export interface AdItem {
  adId?: number
  /** What a tap opens: 0 a notice, 1 a web page, 2 a program, 3 a route, 4 a campaign, 5 a place. */
  type?: number
  title?: string
  /** The picture of a banner slide. */
  homePic?: string
  /** The pictures of a card ad. */
  picList?: string[]
  /** The pictures of the notice page, joined by ",". */
  detailPics?: string
  link?: string
  path?: string
  params?: Record<string, Id>
  id?: Id
  isPromotion?: boolean
  promotionType?: Code<typeof PROMOTION>
  promotionOid?: number
  actInfo?: { activityTitle: string; activityTime: string; showCost: string }
  coachDetailDto?: CoachListItem
  /** The banner at the foot of a page shows an empty slide for it. */
  ad?: boolean
}

export interface CouponClaim {
  /** 1: the user has claimed one before. */
  obtainStatus: number
  leftCount: number
}

interface SportAdQuery extends PositionQuery {
  sportId: Id
  city: string
  /** 1 on a desktop computer. */
  requestType: 0 | 1
}

/** An empty record when the position has no ad. */
export const getCardAdList = get<AdItem, { promotionLocation: Id; city: string }>('/ad/adList')
export const adPics = get<unknown, OpenRecord>('/ad/adPics')
export const adListBySportId = get<ListReply<AdItem>, SportAdQuery>('/ad/adListBySportId')

export const obtainCoffCouPon = post<CouponClaim>('/platMember/obtainCoffCouPon')

/** Asks the ride-hailing partner itself, so nothing of the platform's request layer may go with it. */
export async function bindCoupon(phone: string) {
  const { endpoint, appId, canvasId, business, key, iv } = config.coupon
  const app_id = Number(appId)
  const record = { app_id, canvas_id: canvasId, canvas_business: business, phone, unique_id: uniqueId() }
  const data = await encrypt(JSON.stringify(record), key, iv)
  const response = await fetch(endpoint, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ app_id, data }),
    signal: AbortSignal.timeout(config.networkTimeout),
  })
  if (!response.ok) throw new Error(`coupon not bound: ${response.status}`)
  return response
}

function uniqueId() {
  return Date.now().toString(36) + Math.random().toString(36).slice(2)
}

async function encrypt(text: string, key: string, iv: string) {
  const { cbc } = await import('@noble/ciphers/aes.js')
  const bytes = (value: string) => new TextEncoder().encode(value)
  return btoa(String.fromCharCode(...cbc(bytes(key), bytes(iv)).encrypt(bytes(text))))
}
