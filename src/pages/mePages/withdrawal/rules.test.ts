/*
 * Checks which message `findFault` gives, and that a limit itself still passes while a cent more
 * does not.
 */
import { expect, it } from 'vitest'
import { findFault, TO } from './rules'

/**
 * The limits differ, so a row measured against the wrong one fails.
 */
const CONFIG = { wxMaxAmount: 500, bankMaxAmount: 10_000 }

it.each([
  [false, TO.bankCard, 50, '请先绑定银行卡'],
  [false, TO.weChat, '', '请先绑定银行卡'],
  [true, TO.bankCard, '', '提现金额不能为0或空'],
  [true, TO.bankCard, 10_000, undefined],
  [true, TO.bankCard, 10_000.01, '单笔提现金额不可大于10000元'],
  [true, TO.weChat, 500, undefined],
  [true, TO.weChat, 500.01, '单笔最高提现500元'],
] as const)('with a card: %s, to %i, %s yuan: %s', (hasBank, type, amount, fault) => {
  expect(findFault({ amount, type, hasBank }, CONFIG)).toBe(fault)
})
