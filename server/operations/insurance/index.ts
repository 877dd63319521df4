import type { Operations } from '../../call'
import { registerPlans } from './plans'
import { registerPolicies } from './policies'

export function registerInsurance(operations: Operations) {
  registerPlans(operations)
  registerPolicies(operations)
}
