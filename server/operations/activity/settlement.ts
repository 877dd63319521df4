/*
 * Collects the cost of an activity that is settled afterwards. The manager first chooses a mode
 * and enters amounts, which creates activity.collection; then he sends the request, which adds a
 * remark and passes the payers to collect. The remaining routes read the same collection through
 * collectionRecord, for the manager, the payer or the shared bill.
 */
import type { getFantasyBill } from '@/api/activity'
import type { FantasyPaymentInfo, PayPeopleInfo } from '@/api/common'
import { codeFrom, PAYMENT, SETTLEMENT } from '@/common/enums'
import { activityOf, managedActivityOf, managerRole, unsentActivityOf } from '../../access'
import { fail, type Operations, type ReplyOf } from '../../call'
import type { Collection } from '../../data/activities'
import { collect } from '../../data/collections'
import { collectionRecord } from '../../records/collection'

/** What was paid in advance is settled when the activity is over. */
export function registerSettlement({ signedIn }: Operations) {
  signedIn('POST /vorti/fantasyAmountAct/initReceivePayment', (call): void => {
    const activity = unsentActivityOf(call)
    const { query } = call
    const payMode = codeFrom(SETTLEMENT, query.text('type'))
    // An unknown type gives no payMode and is refused together with an activity that is not
    // settled later.
    if (activity.settings.paymentType !== PAYMENT.settledLater || payMode === undefined) fail('请选择收款模式')
    const { groupListData = [] } = query.record<{ groupListData: { groupId: number; amount: number }[] }>()
    // Holds either one total or an amount per group, never both. Ids and amounts pass through
    // Number, so '25' becomes 25, and an amount that is not a number becomes 0.
    const start: Partial<Collection> =
      payMode === SETTLEMENT.totalCost
        ? { totalCost: query.number('totalAmount') ?? fail('请输入金额') }
        : { groupAmounts: new Map(groupListData.map(({ groupId, amount }) => [Number(groupId), Number(amount) || 0])) }
    // Replaces the whole collection, so filling in the form again discards the earlier amounts and
    // remark.
    activity.collection = { amounts: new Map(), payMode, ...start }
  })

  signedIn('GET /vorti/fantasyAmountAct/getPaymentInfo', (call): FantasyPaymentInfo =>
    collectionRecord(managedActivityOf(call), call),
  )

  signedIn('POST /vorti/fantasyAmountAct/sendFantasyPayNotify', (call): void => {
    const activity = unsentActivityOf(call)
    if (!activity.collection) fail('请先填写金额')
    // The remark is on the activity before collect runs, and the collection must exist by then,
    // hence the check above.
    activity.collection.remark = call.query.text('remark')
    collect(activity, call.query.record<{ payPeopleInfos: PayPeopleInfo[] }>().payPeopleInfos ?? [], call)
  })

  signedIn('GET /vorti/fantasyAmountAct/getReceivePaymentInfo', (call): FantasyPaymentInfo =>
    collectionRecord(activityOf(call), call),
  )

  signedIn('GET /vorti/fantasyAmountAct/fantasyBill', (call): ReplyOf<typeof getFantasyBill> => {
    const activity = activityOf(call)
    // With openAaDetail set, no manager role is needed to see the bill.
    if (!activity.settings.openAaDetail && !managerRole(activity, call)) fail('没有权限')
    const { groupPayInfoList } = collectionRecord(activity, call)
    // Before a collection has been started the mode is reported as topUp.
    return { groupPayInfoList, payMode: activity.collection?.payMode ?? SETTLEMENT.topUp }
  })
}
