import { computed } from 'vue'
import { type ActivityBaseInfo, getActivityBaseInfo, getDetailCurrUserData } from '@/api/activity'
import type { ActivityCosts, FantasyPaymentInfo, PayPeopleInfo } from '@/api/common'
import { ACTIVITY_ROLE } from '@/common/enums'
import type { Id } from '@/common/request'
import { useRecord } from '@/libs/record'

export interface PayerGroup<Payer = PayPeopleInfo> {
  groupName: string
  payers: Payer[]
}

export interface Collection<Payer = PayPeopleInfo> {
  activity: ActivityBaseInfo
  /** What the viewer is in this activity. */
  userRole: number
  isManager: boolean
  isSent: boolean
  costs: ActivityCosts
  groups: PayerGroup<Payer>[]
}

export const PARTNER_NOTE = '美团用户固定收预付费用，如有差额请线下收取'

/** Members see each other's amounts only where the activity says so. */
export const canSeeAmount = (
  { activity, isManager }: Pick<Collection, 'activity' | 'isManager'>,
  payer?: PayPeopleInfo,
) => isManager || Boolean(payer?.isSelf) || Boolean(activity.openAaDetail)

/** A payer whose amount is being typed. */
export type EditedPayer = PayPeopleInfo & { isEdit: boolean; editMony: string }

export const groupsOf = <Payer>(
  { groupPayInfoList = [] }: FantasyPaymentInfo,
  rowOf: (payer: PayPeopleInfo) => Payer,
): PayerGroup<Payer>[] =>
  groupPayInfoList.map(({ groupName, groupPayInfoList: payers = [] }) => ({ groupName, payers: payers.map(rowOf) }))

/** What an activity has cost and who pays for it, with what the viewer needs to see of the activity. */
export function useCollection<Payer extends PayPeopleInfo = PayPeopleInfo>(
  activityId: Id,
  ask: (query: { activityId: Id }) => Promise<FantasyPaymentInfo | null>,
  /** What the page keeps of each payer. */
  rowOf = (payer: PayPeopleInfo) => payer as Payer,
) {
  async function load(): Promise<Collection<Payer> | null> {
    const [activity, viewer, collection] = await Promise.all([
      getActivityBaseInfo({ activityId }),
      getDetailCurrUserData({ activityId }),
      ask({ activityId }),
    ])
    if (!activity || !viewer || !collection) return null
    const userRole = Number(viewer.userRole ?? ACTIVITY_ROLE.none)
    return {
      activity,
      userRole,
      isManager: Boolean(activity.isPublisher) || userRole !== ACTIVITY_ROLE.none,
      isSent: Boolean(collection.isSendPayNotify),
      costs: collection.aaActivityCostDo ?? {},
      groups: groupsOf(collection, rowOf),
    }
  }

  const collection = useRecord(load)

  return {
    collection,
    payers: computed(() => collection.record.value?.groups.flatMap((group) => group.payers) ?? []),
  }
}
