/*
 * Hands the same operations object to the feed, the payments and the profile in turn.
 */
import type { Operations } from '../../call'
import { registerFeed } from './feed'
import { registerPayment } from './payment'
import { registerProfile } from './profile'

export function registerCommon(operations: Operations) {
  registerFeed(operations)
  registerPayment(operations)
  registerProfile(operations)
}
