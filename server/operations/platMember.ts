import type { PlatMemberInfo } from '@/api/platMember'
import type { OrderStatus } from '@/common/pay'
import { orderStatusOf } from '../access'
import type { Operations } from '../call'
import { canBuyPack } from '../data/welfarePack'

/** The welfare pack. */
export function registerPlatMember({ open, signedIn }: Operations) {
  signedIn('GET /vorti/platMember/userPlatMemberInfo', ({ user, now }): PlatMemberInfo => {
    const { leftCount = 0, savedAmount = 0 } = user.welfarePack ?? {}
    return { isOpened: Boolean(user.welfarePack), isCanBuy: canBuyPack(user, now), leftCount, savedAmount }
  })

  open('GET /vorti/platMember/getStatus', (call): OrderStatus => orderStatusOf(call))
}
