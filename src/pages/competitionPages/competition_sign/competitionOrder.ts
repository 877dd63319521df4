import { cancelApplyWithoutPay, competitionDetails, getOrderStatus } from '@/api/competition'
import { events } from '@/common/events'
import type { OrderKind } from '@/libs/checkout'

/** A place in a competition, by the activity that carries it. */
export const competitionOrder: OrderKind = {
  name: 'competition',
  codes: { weChat: 0, card: 1, wallet: 3 },
  getStatus: getOrderStatus,
  async getStanding({ subject }) {
    const now = await competitionDetails({ activityId: subject })
    return now && [now.currUserLeftApplyCount, now.currLoginUserTeamList?.length ?? 0]
  },
  withdraw: cancelApplyWithoutPay,
  lead(page, activityId) {
    events.emit('competition_details-updateDetails')
    return page.returnTo('/pages/competitionPages/competition_details', { activityId })
  },
}
