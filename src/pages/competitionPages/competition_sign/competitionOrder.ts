/*
 * Describes a competition place to the checkout: its payment codes, how its order is followed and
 * withdrawn, and where the user goes afterwards.
 */
import { cancelApplyWithoutPay, competitionDetails, getOrderStatus } from '@/api/competition'
import { events } from '@/common/events'
import { upTo } from '@/libs/change'
import type { OrderKind } from '@/libs/checkout'

/** A place in a competition, by the activity that carries it. */
export const competitionOrder: OrderKind = {
  name: 'competition',
  codes: { weChat: 0, card: 1, wallet: 3 },
  getStatus: getOrderStatus,
  async traces({ subject }) {
    const now = await competitionDetails({ activityId: subject })
    // Null says that nothing is known, unlike an empty list, which says that there are no entries.
    if (!now) return null
    const { multiProjectNum, currUserLeftApplyCount, currLoginUserTeamList = [] } = now
    // Counts the places taken: with `multiProjectNum` 2 and 1 place left, 2 + 1 - 1 makes 2.
    const entries = upTo(Number(multiProjectNum) + 1 - currUserLeftApplyCount)
    return [...entries, ...currLoginUserTeamList.map(({ invitationCode }) => invitationCode)]
  },
  withdraw: cancelApplyWithoutPay,
  lead(page, activityId) {
    events.emit('competition_details-updateDetails')
    return page.returnTo('/pages/competitionPages/competition_details', { activityId })
  },
}
