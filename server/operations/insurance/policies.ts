/*
 * Quotes the premium at the sign-up, lists the policies of an activity and resolves a policy id to
 * its document. Listed policies come from two sources: a pair derived from insured entries without
 * a policyId, and those stored on the activity. The ending of a derived outBillId decides which
 * document policyQuery returns.
 */
import type { getConfirmMemberInsure, InsurancePolicy, PolicyDocument } from '@/api/insurance'
import type { OrderStatus } from '@/common/pay'
import { activityOf, orderStatusOf } from '../../access'
import { asset } from '../../assets'
import type { Call, Operations, ReplyOf } from '../../call'
import { activityTime } from '../../data/activities'
import { type Policy, premiumOf } from '../../data/insurance'

const WEB_PAGE = 1
const FILE = 2
const POLICY = 'article/badminton-1/运动意外险保单/保单已生效/意外身故、伤残 20 万元/意外医疗 2 万元/电子保单.svg'

/** Insurance at the sign-up, and the policies of those who took it: one as a web page, one as a file. */
export function registerPolicies({ open }: Operations) {
  open('GET /vorti/insurance/confirmMemberInsure', (call): ReplyOf<typeof getConfirmMemberInsure> | undefined => {
    const activity = activityOf(call)
    const amount = premiumOf(activity, call.now)
    // A premium of zero counts as no insurance, and then no planId is sent either.
    return amount ? { planId: activity.settings.insurePlanId ?? undefined, amount } : undefined
  })

  open('GET /vorti/insurance/getInsuranceList', (call): InsurancePolicy[] => policiesOf(call))

  open('GET /vorti/insurance/policyQuery', ({ query }): PolicyDocument => {
    const isFile = query.text('outBillId').endsWith('-2')
    return isFile ? { type: FILE, policyUrl: asset(POLICY) } : { type: WEB_PAGE, policyUrl: asset('policy.html') }
  })

  open('GET /vorti/insurance/getOrderStatus', (call): OrderStatus => orderStatusOf(call))
}

function policiesOf(call: Call): InsurancePolicy[] {
  const activity = activityOf(call)
  // Entries with a policyId are left out, so that the derived pair does not count them.
  const insuredCount = activity.entries.filter(({ isBoughtInsure, policyId }) => isBoughtInsure && !policyId).length
  const atSignUp = [1, 2].map((index): Policy => ({ outBillId: `${activity.activityId}-${index}`, insuredCount }))
  const policies = [...(insuredCount ? atSignUp : []), ...(activity.policies ?? [])]
  // Numbered only after joining, so the numbers run on: two derived policies and one stored one
  // become 保单1, 保单2 and 保单3. With nobody in the derived pair the stored one is 保单1.
  return policies.map((policy, index): InsurancePolicy => ({
    ...policy,
    index: `保单${index + 1}`,
    time: activityTime(activity),
  }))
}
