/*
 * Registers the coupon operations and those of the welfare pack together.
 */
import type { Operations } from '../../call'
import { registerCoupons } from './coupons'
import { registerWelfarePack } from './welfarePack'

export function registerPlatMember(operations: Operations) {
  registerCoupons(operations)
  registerWelfarePack(operations)
}
