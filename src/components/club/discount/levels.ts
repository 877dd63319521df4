import type { ClubDiscountLevel } from '@/api/club'
import { type Code, DISCOUNT_WAY } from '@/common/enums'
import pattern from '@/common/pattern'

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
  /** As they were typed: what is no amount is told to the user, not cut. */
  rechargeAmount: string
  discount: string
}

export const newForm = (): LevelForm => ({
  isCheckCont: true,
  isCheckMoney: false,
  actCount: '',
  rechargeAmount: '',
  discount: '',
})

/** A condition that is not in use stays 0. */
export const formOf = ({ actCount = 0, rechargeAmount = 0, discount = 0 }: Partial<ClubDiscountLevel>): LevelForm => ({
  isCheckCont: Boolean(actCount),
  isCheckMoney: Boolean(rechargeAmount),
  actCount,
  rechargeAmount: String(rechargeAmount),
  discount: String(discount),
})

/** What is missing or no amount, the first thing first. */
export function findFault(form: LevelForm, discountWay: Code<typeof DISCOUNT_WAY>) {
  const { isCheckCont, isCheckMoney, actCount, rechargeAmount, discount } = form
  const isRate = discountWay === DISCOUNT_WAY.rate
  if (isCheckCont && !actCount) return '请输入活动场次！'
  if (isCheckMoney && isNone(rechargeAmount)) return '请输入充值金额！'
  if (isCheckMoney && !pattern.moneyRegex.test(rechargeAmount)) return '请填写正确的充值金额！'
  if (isNone(discount)) return isRate ? '请输入享受折扣！' : '请输入减免金额！'
  // In tenths of the price: who means 8.5 may well type 85.
  if (isRate)
    return pattern.decimalPlusRegex.test(discount) && Number(discount) <= 10 ? undefined : '请填写正确的折扣！'
  return pattern.moneyRegex.test(discount) ? undefined : '请填写正确的减免金额！'
}

/** As the server takes them. */
export const valuesOf = ({ actCount, rechargeAmount, discount }: LevelForm) => ({
  actCount,
  rechargeAmount: rechargeAmount && Number(rechargeAmount),
  discount: Number(discount),
})

const isNone = (amount: string) => Number(amount) === 0
