import type { ClubFreePlayInfo, PlatMemberInfo } from '@/api/platMember'
import type { OrderStatus } from '@/common/pay'
import { managedClubOf, orderStatusOf } from '../access'
import type { Operations } from '../call'
import { canBuyPack } from '../data/welfarePack'

/** The welfare pack. */
export function registerPlatMember({ open, signedIn }: Operations) {
  signedIn('GET /vorti/platMember/userPlatMemberInfo', ({ user, now }): PlatMemberInfo => {
    const { leftCount = 0, savedAmount = 0 } = user.welfarePack ?? {}
    return { isOpened: Boolean(user.welfarePack), isCanBuy: canBuyPack(user, now), leftCount, savedAmount }
  })

  signedIn('GET /vorti/platMember/clubFreePlayInfo', (call): ClubFreePlayInfo => {
    const club = managedClubOf(call)
    const totalMemberCount = club.members.length % 20
    const totalPayAmount = 45 * totalMemberCount
    const nextLevelAmount = 1000
    return {
      equityLevel: 1,
      nextLevel: 2,
      nextLevelAmount,
      totalMemberCount,
      totalPayAmount,
      leftPeopleCount: 30 - totalMemberCount,
      leftAmount: nextLevelAmount - totalPayAmount,
      totalPromotionAmount: 0,
      totalDiscountCardCount: 0,
    }
  })

  open('GET /vorti/platMember/getStatus', (call): OrderStatus => orderStatusOf(call))
}
