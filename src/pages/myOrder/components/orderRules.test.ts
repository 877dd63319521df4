/*
 * Pins the actions offered for an order and the account named for a refund.
 */
import { expect, it } from 'vitest'
import type { RefundDetail, TicketsOrder } from '@/api/tickets'
import { VENUE_ORDER_KIND } from '@/common/enums'
import { accountText, actionsOf } from './orderRules'

const { tickets, courts, partnerGym } = VENUE_ORDER_KIND

// `toEqual` compares the order too, so the actions stand as the keys do in `actionsOf`.
it.each<[TicketsOrder['type'], TicketsOrder['orderStatus'], string[]]>([
  [tickets, 2, ['code']],
  [tickets, 3, ['evaluate', 'again']],
  [tickets, 11, ['refund', 'again']],
  [tickets, 13, ['again']],
  [courts, 2, []],
  [courts, 3, []],
  [courts, 4, ['refund', 'again']],
  [courts, 6, ['refund']],
  [courts, 8, ['again']],
  [partnerGym, 4, []],
])('an order of kind %d with status %d offers %j', (type, orderStatus, actions) => {
  expect(actionsOf({ type, orderStatus })).toEqual(actions)
})

it.each([
  [1, '微信'],
  [3, '个人钱包'],
  [6, '个人钱包'],
  [undefined, '原支付账户'],
])('what was paid in way %s goes back to %s', (payType, account) => {
  // The cast is enough because `accountText` reads nothing but `payType`.
  expect(accountText({ payType } as RefundDetail)).toBe(account)
})
