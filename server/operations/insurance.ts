/*
 * Answers for an activity's insurance list and for one document of it, without storing either. The
 * list is derived from the entries marked as insured, and the suffix it puts on each outBillId is
 * what the second route reads to tell the two documents apart.
 */
import type { InsurancePolicy, PolicyDocument } from '@/api/insurance'
import { asset } from '../assets'
import type { Call, Operations } from '../call'
import { activityTime } from '../data/activities'
import { activityOf } from './activity'

const WEB_PAGE = 1
const FILE = 2
const POLICY = 'article/badminton-1/运动意外险保单/保单已生效/意外身故、伤残 20 万元/意外医疗 2 万元/电子保单.svg'

/** The policies of the people who take part in an activity: one as a web page, one as a file. */
export function registerInsurance({ open }: Operations) {
  open('GET /vorti/insurance/getInsuranceList', policiesOf)

  open('GET /vorti/insurance/policyQuery', ({ query }): PolicyDocument => {
    // Activity 12 lists the ids 12-1 and 12-2. 12-2 leads to the file, and an id without that
    // ending to the web page.
    const isFile = query.text('outBillId').endsWith('-2')
    return isFile ? { type: FILE, policyUrl: asset(POLICY) } : { type: WEB_PAGE, policyUrl: asset('policy.html') }
  })
}

function policiesOf(call: Call): InsurancePolicy[] {
  const activity = activityOf(call)
  const insuredCount = activity.entries.filter(({ isBoughtInsure }) => isBoughtInsure).length
  if (!insuredCount) return []
  return [1, 2].map((index) => ({
    outBillId: `${activity.activityId}-${index}`,
    index: `保单${index}`,
    insuredCount,
    time: activityTime(activity),
  }))
}
