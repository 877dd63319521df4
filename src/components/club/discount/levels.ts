import type { ClubDiscountLevel } from '@/api/club'
import { type Code, DISCOUNT_WAY } from '@/common/enums'

/** What a club without levels shows: where everybody begins, and the first one to set up. */
export const FIRST_LEVELS: ClubDiscountLevel[] = [
  { id: 0, discountLevel: 0 },
  { id: '', discountLevel: 1 },
]

export interface LevelForm {
  /** The conditions in use; either of them reaches the level. */
  isCheckCont: boolean
  isCheckMoney: boolean
  actCount: number | ''
  rechargeAmount: number | ''
  discount: number | ''
}

/** A loaded condition that is not in use stays 0. */
export function formOf({ actCount, rechargeAmount, discount }: Partial<ClubDiscountLevel> = {}): LevelForm {
  const isNew = discount === undefined
  return {
    isCheckCont: isNew || Boolean(actCount),
    isCheckMoney: Boolean(rechargeAmount),
    actCount: isNew ? '' : (actCount ?? 0),
    rechargeAmount: isNew ? '' : (rechargeAmount ?? 0),
    discount: discount ?? '',
  }
}

/** What is missing, the first thing first. */
export function findFault(form: LevelForm, discountWay: Code<typeof DISCOUNT_WAY>) {
  if (form.isCheckCont && !form.actCount) return '请输入活动场次！'
  if (form.isCheckMoney && !form.rechargeAmount) return '请输入充值金额！'
  if (!form.discount) return discountWay === DISCOUNT_WAY.rate ? '请输入享受折扣！' : '请输入减免金额！'
}
