import { expect, it } from 'vitest'
import { actionsOf } from './orderRules'

const [TICKET, BOOKING, PARTNER_GYM] = [0, 1, 2]

it.each([
  [TICKET, 2, ['code']],
  [TICKET, 3, ['evaluate', 'again']],
  [TICKET, 11, ['refund', 'again']],
  [TICKET, 14, ['again']],
  [BOOKING, 2, []],
  [BOOKING, 3, []],
  [BOOKING, 4, ['refund', 'again']],
  [BOOKING, 6, ['refund']],
  [BOOKING, 8, ['again']],
  [PARTNER_GYM, 4, []],
])('an order of kind %d with status %d offers %j', (type, orderStatus, actions) => {
  expect(actionsOf({ type, orderStatus })).toEqual(actions)
})
