// Business hours, fee and phone number of a venue.

import type { BusinessPeriod } from '@/api/me'
import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/venuePages/leke_phone': Plain
    /** `auditId`: the application that is paid for. */
    '/pages/venuePages/settled_pay': { keys: { auditId: Id } }
    '/pages/venuePages/set_trade_date': { carried?: BusinessPeriod[]; answer: BusinessPeriod[] }
  }
}
