// Paid promotion of activities, clubs, venues and coaches.

import type { Code, PROMOTION } from '@/common/enums'
import type { Id } from '@/common/request'

type Kind = Code<typeof PROMOTION>
/** What is promoted: its id, sport and kind. */
type Target = { keys: { id?: Id; sportId?: Id; type?: number } }

declare module '@/common/pages' {
  interface Pages {
    /** A position of the ads, and the sport that is promoted. */
    '/pages/putInAdPages/act_ad_describes': { keys: { key?: string; sportId?: Id } }
    '/pages/putInAdPages/choose_activity': { keys: { clubId?: Id } }
    '/pages/putInAdPages/choose_brand': Plain
    '/pages/putInAdPages/choose_coach': Plain
    '/pages/putInAdPages/choose_coach_time': Target
    /** A brand position and its price for a day. */
    '/pages/putInAdPages/choose_multiple_date': { keys: { id: Id; city: string; price: number } }
    '/pages/putInAdPages/choose_store': Plain
    '/pages/putInAdPages/choose_time': Target
    '/pages/putInAdPages/coach_order_details': { keys: { id: Id; proType: Kind; sportId?: Id; coachId?: Id } }
    '/pages/putInAdPages/promotion_act_order': { keys: { id: Id } }
    '/pages/putInAdPages/promotion_list': Plain
    '/pages/putInAdPages/submit_order_details': { keys: { id: Id; proType: Kind; sportId?: Id; activityId?: Id } }
    '/pages/putInAdPages/upload_material': Plain
  }
}
