import { chinaTime } from '../time'
import type { User } from './users'

export interface WelfarePack {
  /** Free-play rights left. */
  leftCount: number
  savedAmount: number
  /** When packs were bought. */
  purchases?: number[]
}

const RIGHTS = 2
const PURCHASES_A_MONTH = 2

export function canBuyPack({ welfarePack }: User, now: number) {
  const bought = welfarePack?.purchases?.filter((moment) => chinaTime(moment).isSame(chinaTime(now), 'month')) ?? []
  return bought.length < PURCHASES_A_MONTH
}

export function buyPack(user: User, now: number) {
  const { leftCount = 0, savedAmount = 0, purchases = [] } = user.welfarePack ?? {}
  user.welfarePack = { leftCount: leftCount + RIGHTS, savedAmount, purchases: [...purchases, now] }
}

/** Spends a right on a fee of this amount. */
export function useRight({ welfarePack }: User, amount: number) {
  if (!welfarePack) return
  welfarePack.leftCount -= 1
  welfarePack.savedAmount += amount
}
