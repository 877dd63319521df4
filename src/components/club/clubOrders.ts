import { getClubProInfo, getClubProOrderStatus, getClubProRechargeOrderStaus, getStatus } from '@/api/club'
import { events } from '@/common/events'
import type { OrderKind } from '@/libs/checkout'

/** Money for the user's card in a club. */
export const cardOrder: OrderKind = {
  name: 'clubCard',
  codes: { weChat: 0 },
  isTopUp: true,
  getStatus,
  lead: () => events.emit('my_club_mony-currMemberInfo'),
}

/** Money to promote a club's activities with. */
export const promotionOrder: OrderKind = {
  name: 'clubPromotion',
  codes: { weChat: 0 },
  isTopUp: true,
  getStatus: getClubProRechargeOrderStaus,
}

/** The pro edition: one purchase of a club, whatever the plan. */
export const proOrder: OrderKind = {
  name: 'clubPro',
  codes: { weChat: 0, wallet: 3 },
  getStatus: getClubProOrderStatus,
  async traces({ subject }) {
    const info = await getClubProInfo({ clubId: subject })
    return info && [info.expirationDate ?? '']
  },
  lead: (_, clubId) => events.emit('club_pro-changed', clubId),
}
