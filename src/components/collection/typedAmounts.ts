import type { PayPeopleInfo } from '@/api/common'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { money, typedAmount } from '@/libs/money'
import type { EditedPayer } from './useCollection'

/** What the organiser types for single members of a collection that is not out yet: it outlives a reload. */
export function useTypedAmounts(field: 'originalAmount' | 'realAmount') {
  const amounts = new Map<Id, number>()

  return {
    clear: () => amounts.clear(),

    rowOf(payer: PayPeopleInfo): EditedPayer {
      const amount = amounts.get(payer.userId) ?? payer[field]
      return { ...payer, [field]: amount, isEdit: false, editMony: String(amount ?? '') }
    },

    /** What was typed becomes the amount; what is none gives way to the one before. Answers whether it was one. */
    take(row: EditedPayer, most = Infinity) {
      const typed = typedAmount(row.editMony)
      if (typed === '') void showToast('请输入正确的金额')
      else if (typed !== row[field]) {
        const amount = Math.min(money.round(typed), most)
        row[field] = amount
        amounts.set(row.userId, amount)
      }
      row.editMony = String(row[field] ?? '')
      return typed !== ''
    },
  }
}
