/*
 * Hands the same operations to the four parts of the insurance routes, each of which registers its
 * own under separate paths.
 */
import type { Operations } from '../../call'
import { registerApplicants } from './applicants'
import { registerPlans } from './plans'
import { registerPurchase } from './purchase'
import { registerPolicies } from './policies'

export function registerInsurance(operations: Operations) {
  registerPlans(operations)
  registerApplicants(operations)
  registerPurchase(operations)
  registerPolicies(operations)
}
