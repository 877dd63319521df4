import { VENUE_KIND } from '@/common/enums'
import { usePage } from '@/libs/page'
import { callPhone } from '@/libs/templateGlobals'

/** The `placeType` of a store of the partner gym. */
export const PARTNER_GYM = String(VENUE_KIND.partnerGym)

/** Calls a venue that sells tickets. The stores of the partner gym are reached in its own app alone. */
export function useVenuePhone(placeType?: string) {
  const page = usePage()
  return (phone?: string) => (placeType === PARTNER_GYM ? page.open('/pages/venuePages/leke_phone') : callPhone(phone))
}
