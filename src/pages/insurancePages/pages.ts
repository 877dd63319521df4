// Insurance plans, and the policies of an activity's organiser.

import type { InsuranceApplicant, InsurancePlan } from '@/api/insurance'
import type { Code, INSURE_MERCHANT, KIND } from '@/common/enums'
import type { Id } from '@/common/request'

/**
 * The imports make this an augmentation of '@/common/pages', so the interface merges with the
 * `Pages` there. A route that is declared again elsewhere must have the same type, or it does not
 * compile.
 */
declare module '@/common/pages' {
  interface Pages {
    /** `id`: the plan chosen so far. */
    '/pages/insurancePages/choose_insurance_list': {
      /**
       * Only two of the kinds in `KIND` pass here; another one is a type error at the caller.
       */
      keys: { id?: Id; sportId: Id; type: typeof KIND.activity | typeof KIND.match }
      answer: InsurancePlan
    }
    '/pages/insurancePages/insured_details_list': {
      keys: { planId: Id; insureMerchant?: Code<typeof INSURE_MERCHANT> }
    }
    '/pages/insurancePages/manager_insurance_details': { keys: { clubId?: Id; clubName?: string } }
    '/pages/insurancePages/manager_insurance_list': { keys: { clubId: Id; clubName?: string } }
    '/pages/insurancePages/manager_insurance_info': { keys: { activityId: Id; insurePlanId?: Id } }
    '/pages/insurancePages/manager_insurance_select': { keys: { clubId: Id; clubName: string } }
    '/pages/insurancePages/manger_ins_applicant_info': { keys: { id: Id } }
    /** `carried`: the applicant so far. */
    '/pages/insurancePages/set_activity_applicant': {
      /**
       * Partial, as a half-filled applicant may be handed over, while the answer has to be
       * complete.
       */
      carried?: Partial<InsuranceApplicant>
      answer: InsuranceApplicant
    }
  }
}
