/*
 * Turns the costs of an activity into named texts for display, with amounts in yuan and a tip on
 * how a figure comes about.
 */
import type { ActivityBaseInfo } from '@/api/activity'
import type { ActivityCosts } from '@/api/common'
import { money } from '@/libs/money'
import { isDiscounted } from './memberAmounts'

export interface Figure {
  name: string
  text: string
  /** What it is made of. */
  tip?: string
}

export const yuan = (amount?: number | string | null) => `￥${money.text(amount)}`

/**
 * Empty without a discount for women, so the result is a string in either case.
 */
export const femaleDiscountText = ({ isFemaleDiscount, femaleDiscountAmount }: ActivityBaseInfo) =>
  isFemaleDiscount ? `您设置了女士优惠，女士的默认金额比男士少${femaleDiscountAmount}元` : ''

/** What all members together owe. */
export function receivables(costs: ActivityCosts): Figure[] {
  const { totalMemberCount, totalReceivable, unitPayAmount, totalReceivableDiscount } = costs
  const discounted = {
    name: '优惠后应收',
    text: yuan(totalReceivableDiscount),
    tip: '收款明细中所有人享受优惠后的费用之和',
  }
  // A missing head count reads 0人. The discounted total is added last, and only where
  // `isDiscounted` finds a discount in these costs.
  return [
    { name: '总人数', text: `${totalMemberCount ?? 0}人` },
    { name: '总应收', text: yuan(totalReceivable), tip: '收款明细中所有人的费用之和' },
    { name: '人均费用', text: yuan(unitPayAmount), tip: '总应收 / 总人数' },
    ...(isDiscounted(costs) ? [discounted] : []),
  ]
}
