/*
 * Handles the money that is collected once an activity has taken place, and the marking of members
 * as paid by hand. The costs are stored first, then sendAAPayNotify starts the collection through
 * collect, and aaSmsNotify can remind people after that. The presence of `dues` on the activity
 * tells the two stages apart: without it no reminder goes out, and with it setPayStatus works on
 * the dues rather than on the entries.
 */
import type { PayPeopleInfo } from '@/api/common'
import { MARKED_AS_PAID } from '@/common/enums'
import { managedActivityOf, managerRole, unsentActivityOf } from '../../access'
import { fail, type Operations } from '../../call'
import type { AaCosts } from '../../data/activities'
import { FREE } from '../../data/clubMoney'
import { collect } from '../../data/collections'
import { askForCosts } from '../../data/groupSms'

const BY_SMS = 3

/** What an organiser collects after the activity. */
export function registerCosts({ signedIn }: Operations) {
  signedIn('POST /vorti/activity/initAAPayCost', (call): void => {
    const activity = unsentActivityOf(call)
    const { query } = call
    // An amount left out of the query counts as 0.
    const amount = (name: keyof AaCosts) => query.number(name) ?? 0
    const costs = {
      totalCost: amount('totalCost'),
      unitPlaceCost: amount('unitPlaceCost'),
      placeCount: amount('placeCount'),
      unitApplianceCost: amount('unitApplianceCost'),
      applianceCount: amount('applianceCount'),
      otherCost: amount('otherCost'),
      otherCostRemark: query.text('otherCostRemark'),
    }
    // The same costs leave what the organiser has changed for some members.
    if (costs.totalCost !== activity.costs?.totalCost) activity.collection?.amounts.clear()
    // Stored only after the comparison above, which needs the former total. At the first call
    // there is none, so the totals differ.
    activity.costs = costs
  })

  signedIn('POST /vorti/activity/sendAAPayNotify', (call): void => {
    const activity = unsentActivityOf(call)
    collect(activity, call.query.record<{ payPeopleInfos: PayPeopleInfo[] }>().payPeopleInfos ?? [], call)
  })

  signedIn('POST /vorti/activity/aaSmsNotify', (call): void => {
    const activity = managedActivityOf(call)
    if (!activity.dues) fail('尚未发起收款')
    askForCosts(activity, call.query.number('notifyWay') === BY_SMS ? FREE : undefined, call)
  })

  signedIn('POST /vorti/activity/setPayStatus', (call): void => {
    const { data, query } = call
    const userId = query.number('userId')
    const activity = managedActivityOf(call)
    const { entries, dues } = activity
    // Once dues exist the right to mark somebody is narrowed to role 1. Before that, passing
    // managedActivityOf is enough.
    if (dues && managerRole(activity, call) !== 1) fail('仅组织者可设置')
    // His friends count as his.
    for (const entry of entries.filter((one) => one.userId === userId)) {
      // The due is looked up by user, so a member with two friends meets the same one three times.
      // After the first round isPaid is set, and its order is not withdrawn again.
      const due = dues?.find((one) => one.userId === userId)
      if (due && !due.isPaid) {
        Object.assign(due, { isPaid: true, isMarked: true })
        data.orders.withdraw(due.orderSn)
      }
      // Who signed up himself pays himself.
      if (dues || entry.payStatus === 1 || !entry.isReplace) continue
      data.orders.withdraw(entry.orderSn)
      // The order is withdrawn first, since the place now counts as paid without it, and expiresAt
      // is cleared so that the entry keeps no deadline for paying.
      Object.assign(entry, { payStatus: 1, payType: MARKED_AS_PAID, expiresAt: undefined })
    }
  })
}
