import type { WithdrawConfig } from '@/api/wallet'
import { money } from '@/libs/money'

/** Where a withdrawal goes: its `type`. */
export const TO = { weChat: 1, bankCard: 2 } as const

/** What a withdrawal costs, in per cent, by the user's fee class. */
export const FEE_RATES: Record<number, number | undefined> = { 1: 1, 2: 1.5, 3: 3 }

interface Withdrawal {
  amount: number | ''
  type: 1 | 2
  hasBank: boolean
}

/** Why it cannot be sent. Whether there is enough money is up to the server. */
export function findFault({ amount, type, hasBank }: Withdrawal, { wxMaxAmount, bankMaxAmount }: WithdrawConfig) {
  if (!hasBank) return '请先绑定银行卡'
  if (!amount) return '提现金额不能为0或空'
  const isOver = (limit?: number) => limit !== undefined && money.compare(amount, limit) > 0
  if (type === TO.weChat && isOver(wxMaxAmount)) return `单笔最高提现${wxMaxAmount}元`
  if (type === TO.bankCard && isOver(bankMaxAmount)) return `单笔提现金额不可大于${bankMaxAmount}元`
}
