import {
  activity_details, applyMemberListByGroup, helpClubMemberSignup, newApplyActivity,
} from '@/api/activity'
import { activityOrder } from '@/api/common'
import { showToast } from '@/common/util'
import type { OrderParams } from './signUpOrder'
import type { SignUp } from './useSignUp'

/**
 * Sends the order to the operation of its mode. When the reply gets lost, the server may still have taken the
 * money: then the next order waits until that is known.
 */
export function useOrderRequest({ import_type, activity, friends, members }: SignUp) {
  let isReplyLost = false

  /** `isSettledThere`: the server takes the money itself, so that an order alone costs something. */
  return async function createOrder(isSettledThere: boolean, params: OrderParams, send = sendOrder) {
    try {
      // An order without anything to pay ends the checkout as done.
      if (isReplyLost && (await isSignedUp())) return {}
      isReplyLost = isSettledThere
      const order = await send(params)
      isReplyLost = false
      return order
    } catch (error) {
      void showToast('网络异常，请稍后重试')
      throw error
    }
  }

  function sendOrder(params: OrderParams): Promise<object | null> {
    if (import_type === 'hang') return newApplyActivity({ ...params, applyType: 0 })
    if (import_type === 'default') return activityOrder(params)
    return helpClubMemberSignup({
      ...params,
      helpClubMemberSignupList: members.chosen,
      debitType: members.debitType,
    })
  }

  async function isSignedUp() {
    const query = { activityId: activity.id }
    if (import_type === 'era') {
      const { applyMemberList = [] } = (await applyMemberListByGroup(query)) ?? {}
      const userIds = applyMemberList.flatMap(({ memberList }) => memberList.map(({ userId }) => userId))
      return members.chosen.every(({ userId }) => userIds.includes(userId))
    }
    const now = await activity_details(query)
    if (import_type === 'default') return Boolean(now?.isSign) && now?.curWxPayStatus !== 0
    const before = Number(activity.details.currUserHangCount)
    return Number(now?.currUserHangCount) >= before + friends.hangPeopleDetails.length
  }
}
