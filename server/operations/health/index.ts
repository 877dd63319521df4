/*
 * Registers the health dashboard and the heart checks on one shared operations object.
 */
import type { Operations } from '../../call'
import { registerHeartChecks } from './heartChecks'
import { registerDashboard } from './dashboard'

export function registerHealth(operations: Operations) {
  registerDashboard(operations)
  registerHeartChecks(operations)
}
