import type { InsurancePlan } from '@/api/insurance'
import { INSURE_MERCHANT } from '@/common/enums'

/** What the page with the documents of a plan is opened with. */
export const documentsOf = ({ id, planType }: InsurancePlan) => ({
  planId: id,
  insureMerchant: planType === 0 ? INSURE_MERCHANT.standard : INSURE_MERCHANT.other,
})
