import type { Operations } from '../../call'
import { registerApplicants } from './applicants'
import { registerPlans } from './plans'
import { registerPolicies } from './policies'

export function registerInsurance(operations: Operations) {
  registerPlans(operations)
  registerApplicants(operations)
  registerPolicies(operations)
}
