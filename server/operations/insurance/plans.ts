/*
 * Lists insurance plans in three widths and names the documents that belong to a plan. The full
 * list and the list by sport pay no heed to time. The list for an activity takes sport and type
 * from its settings and then drops what is no longer or not yet on sale at call.now.
 */
import type { InsurancePlan, InsuranceProtocol } from '@/api/insurance'
import { activityOf } from '../../access'
import { asset } from '../../assets'
import type { Operations } from '../../call'
import { isOnSale } from '../../data/insurance'
import { INSURANCE_PLANS, plansFor } from '../../data/insurancePlans'

const PDF = 1
const OTHER = 2
/** Its notes cannot be downloaded. */
const INCOMPLETE = 2

/** What can be insured, and the documents of each plan. */
export function registerPlans({ open }: Operations) {
  open('GET /vorti/insurance/allPlanList', (): InsurancePlan[] => INSURANCE_PLANS)

  open('GET /vorti/insurance/planListBySport', ({ query }): InsurancePlan[] =>
    plansFor(query.number('sportId'), query.number('type')),
  )

  open('GET /vorti/insurance/planList', (call): InsurancePlan[] => {
    const activity = activityOf(call)
    const { sportId, type } = activity.settings
    // The sale check needs the activity as well as the plan, which is why the list by sport,
    // having no activity, cannot make it.
    return plansFor(sportId, type).filter((plan) => isOnSale(plan, activity, call.now))
  })

  open('GET /vorti/insurance/getProtocolByPlanId', ({ query }): InsuranceProtocol[] => {
    const planId = query.number('planId')
    const notes = planId === INCOMPLETE ? 'missing/投保须知.docx' : 'documents/投保须知.docx'
    // Both documents are listed for each planId, even an unknown one, as no plan is looked up
    // here.
    return [
      { type: PDF, protocolName: '保险条款', protocolLink: asset('documents/保险条款.pdf') },
      { type: OTHER, protocolName: '投保须知', protocolLink: asset(notes) },
    ]
  })
}
