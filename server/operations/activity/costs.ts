import type { PayPeopleInfo } from '@/api/common'
import { managedActivityOf } from '../../access'
import { fail, type Operations } from '../../call'
import type { AaCosts } from '../../data/activities'
import { payerEntry } from '../../data/entries'
import { cents } from '../../data/wallets'

const MARKED_AS_PAID = 2

/** What an organiser collects after the activity. */
export function registerCosts({ signedIn }: Operations) {
  signedIn('POST /vorti/activity/initAAPayCost', (call): void => {
    const activity = managedActivityOf(call)
    if (activity.dues) fail('已发起收款，费用无法修改')
    const { query } = call
    const amount = (name: keyof AaCosts) => query.number(name) ?? 0
    activity.costs = {
      totalCost: amount('totalCost'),
      unitPlaceCost: amount('unitPlaceCost'),
      placeCount: amount('placeCount'),
      unitApplianceCost: amount('unitApplianceCost'),
      applianceCount: amount('applianceCount'),
      otherCost: amount('otherCost'),
      otherCostRemark: query.text('otherCostRemark'),
    }
  })

  signedIn('POST /vorti/activity/sendAAPayNotify', (call): void => {
    const activity = managedActivityOf(call)
    if (activity.dues) fail('已发起收款')
    const { payPeopleInfos = [] } = call.query.record<{ payPeopleInfos: PayPeopleInfo[] }>()
    activity.dues = payPeopleInfos.flatMap(({ userId, originalAmount }) => {
      const entry = payerEntry(activity, userId)
      const amount = cents(Number(originalAmount) || 0)
      return entry ? { entryId: entry.id, amount, isPaid: !amount } : []
    })
  })

  signedIn('POST /vorti/activity/setPayStatus', (call): void => {
    const userId = call.query.number('userId')
    // His friends count as his.
    for (const entry of managedActivityOf(call).entries) {
      if (entry.userId !== userId || entry.payStatus === 1) continue
      Object.assign(entry, { payStatus: 1, payType: MARKED_AS_PAID, expiresAt: undefined })
    }
  })
}
