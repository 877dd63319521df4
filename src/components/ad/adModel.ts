import type { AdItem } from '@/api/ad'
import { type Code, type PROMOTION, SPORT } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition, setCurrentSport } from '@/common/searchScope'
import { uma } from '@/common/services'
import type { PageHandle } from '@/libs/page'
import { openPartner } from '@/libs/partner'
import { setStorage } from '@/platform/storage'
import { deviceModel } from '@/platform/system'

/** Where an ad stands and what kind it is, in the words of the statistics. */
export interface AdSlot {
  Um_key_ADLocation: string
  Um_key_ADCategory: string
}

/** A paid promotion among the ordinary rows of a list. */
export interface PromotedRecord {
  id?: Id
  promotionOid?: Id
}

/** What a tap on an ad opens, by its type. */
const JUMPS: Record<number, (item: AdItem, page: PageHandle) => unknown> = {
  0: ({ title = '', detailPics = '' }, page) => {
    setStorage('detailPics', detailPics)
    return page.open('/pages/home/notice', { title })
  },
  1: ({ link = '' }, page) => page.open('/pages/mePages/gzh', { url: link }),
  2: ({ link = '', path }) => openPartner({ appId: link, path, extraData: { source: 'LANGYUE' } }),
  3: ({ link = '', params }, page) => page.openLink(link, params),
  4: ({ id }, page) => page.open('/pages/activityPages/brand_activity', { id }),
  5: ({ params }, page) =>
    page.open('/pages/myOrder/venueDetail', { placeId: params?.id, placeType: params?.placeType }),
  7: (_, page) => {
    // The new home page reads it as soon as it opens.
    setCurrentSport(SPORT.catAndMouse)
    return page.replace('/pages/home/home')
  },
}

export function adJump(item: AdItem, page: PageHandle) {
  if (item.type !== undefined) void JUMPS[item.type]?.(item, page)
}

/** Reports that an ad was shown. */
export function sendExposureSize(item: AdItem | undefined, where: AdSlot) {
  sendAdEvent('Um_Event_ADExposure', 'Um_key_ADID_String', item, where)
}

/** Reports a tap on an ad. */
export function sendClickSize(item: AdItem | undefined, where: AdSlot) {
  sendAdEvent('Um_Event_ADClick', 'Um_key_ADID', item, where)
}

/** A paid promotion counts twice: for whoever paid it, and for the place where it stands. */
function sendAdEvent(event: string, idField: string, item: AdItem | undefined, where: AdSlot) {
  if (!item) return
  const fields = { ...where, [idField]: String(item.adId ?? '') }
  if (item.isPromotion) {
    uma.trackEvent(event, { ...fields, Um_key_PromotionInfoS: promotionInfo(item.promotionType, item.promotionOid) })
  }
  uma.trackEvent(event, fields)
}

export function sendPromotionExposure(record: PromotedRecord, category: string, kind: Code<typeof PROMOTION>) {
  uma.trackEvent('Um_Event_ADExposure', promotionFields(record, category, kind))
}

export function sendPromotionClick(record: PromotedRecord, category: string, kind: Code<typeof PROMOTION>) {
  const fields = promotionFields(record, category, kind)
  uma.trackEvent('Um_Event_ADClick', { Um_key_ADID: String(record.id ?? ''), ...fields })
}

function promotionFields({ promotionOid }: PromotedRecord, category: string, kind: Code<typeof PROMOTION>) {
  return {
    Um_key_ADCategory: category,
    Um_Key_UserID: '',
    Um_Key_UserLevel: '-1',
    Um_key_PromotionInfoS: promotionInfo(kind, promotionOid),
  }
}

const promotionInfo = (kind?: Code<typeof PROMOTION>, promotionOid?: Id) => `${kind ?? ''}-${promotionOid ?? ''}`

/** What the server chooses ads by, besides city and sport. */
export function adAudience() {
  const requestType: 0 | 1 = /pc|windows|mac/i.test(deviceModel()) ? 1 : 0
  const { latitude, longitude } = currentPosition()
  return { requestType, ...(latitude && longitude ? { latitude, longitude } : {}) }
}
