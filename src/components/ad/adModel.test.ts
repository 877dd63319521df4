/*
 * Checks which events ads and paid promotions report, by comparing whole calls of
 * `uma.trackEvent`, their order included.
 */
import { expect, it, vi } from 'vitest'
import type { AdItem } from '@/api/ad'
import { PROMOTION } from '@/common/enums'
import { uma } from '@/common/services'
import { sendClickSize, sendExposureSize, sendPromotionClick } from './adModel'

const where = { Um_key_ADLocation: '首页banner位', Um_key_ADCategory: '轮播图' }

function eventsOf(send: () => void) {
  const trackEvent = vi.spyOn(uma, 'trackEvent').mockImplementation(() => {})
  send()
  return trackEvent.mock.calls
}

it.each<[string, (item: AdItem) => void, string, string]>([
  ['an exposure', (item) => sendExposureSize(item, where), 'Um_Event_ADExposure', 'Um_key_ADID_String'],
  ['a tap', (item) => sendClickSize(item, where), 'Um_Event_ADClick', 'Um_key_ADID'],
])('reports %s once for an ad and twice for a promotion', (_, send, event, idField) => {
  // The two events name the ad's id differently, and both send it as text.
  const fields = { ...where, [idField]: '7' }
  expect(eventsOf(() => send({ adId: 7 }))).toEqual([[event, fields]])
  // Otherwise the same spy would still hold the first call, and three events would be found below
  // instead of two.
  vi.restoreAllMocks()
  expect(eventsOf(() => send({ adId: 7, isPromotion: true, promotionType: 4, promotionOid: 12 }))).toEqual([
    [event, { ...fields, Um_key_PromotionInfoS: '4-12' }],
    [event, fields],
  ])
})

it('reports a tap on a promoted record without its place, and without a promotion that it lacks', () => {
  // A missing `promotionOid` leaves the part after the hyphen empty: "1-".
  expect(eventsOf(() => sendPromotionClick({ id: 3 }, '全品类第三位', PROMOTION.activity))).toEqual([
    [
      'Um_Event_ADClick',
      {
        Um_key_ADID: '3',
        Um_key_ADCategory: '全品类第三位',
        Um_Key_UserID: '',
        Um_Key_UserLevel: '-1',
        Um_key_PromotionInfoS: '1-',
      },
    ],
  ])
})
