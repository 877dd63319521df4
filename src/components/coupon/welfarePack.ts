import { getStatusApi } from '@/api/platMember'
import { events } from '@/common/events'
import type { OrderKind } from '@/libs/checkout'

/** What a welfare pack costs, in yuan; the server charges it. */
export const FREE_PLAY_PRICE = 19.9

export const packOrder: OrderKind = { name: 'welfarePack', codes: { weChat: 0 }, getStatus: getStatusApi }

/** After a purchase or a refund: the pages below say what the user has. */
export function tellPackChange() {
  events.emit('signUp-getUserPlatMemberInfo')
  events.emit('me_page-getUserPlatMemberInfo')
}
