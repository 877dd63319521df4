import { VENUE_KIND } from '@/common/enums'
import { usePage } from '@/libs/page'
import { callPhone } from '@/libs/templateGlobals'

/** The `placeType` of a store of the partner gym. */
export const PARTNER_GYM = String(VENUE_KIND.partnerGym)

/** Where somebody has ordered from a venue, or is about to. */
export const callVenue = (phone?: string) => callPhone(phone, '抱歉，该场馆电话暂时无法使用')

/** Calls a venue that sells tickets. The stores of the partner gym are reached in its own app alone. */
export function useShopPhone(placeType?: string) {
  const page = usePage()
  return (phone?: string) => (placeType === PARTNER_GYM ? page.open('/pages/venuePages/leke_phone') : callPhone(phone))
}
