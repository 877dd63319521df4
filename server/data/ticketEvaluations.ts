/*
 * Puts together the evaluations of one ticket: those stored with its orders come first, then
 * made-up ones whose number, authors and texts follow from the sales and the ids.
 */
import type { TicketEvaluation } from '@/api/tickets'
import type { World } from '.'
import { pick } from '../pick'
import { DAY, dateTimeText, HOUR } from '../time'

const TEXTS = [
  '场地干净，灯光充足，周末人也不多。',
  '前台很热情，扫码就能进，不用排队。',
  '地胶有点旧，不过这个价格很值。',
  '停车方便，淋浴间水压不错，下次还来。',
  '第一次来，工作人员帮忙找了搭档，打得很开心。',
]

/** What buyers say of a ticket, the latest first. The more often it was sold, the more there is. */
export function evaluationsOf(ticketsId: number, { venues, users, ticketOrders, now }: World): TicketEvaluation[] {
  // An unknown user leaves name and photo empty.
  const nameOf = (userId: number) => {
    const { nickName: userName = '', avatar: userPhoto = '' } = users.find((user) => user.userId === userId) ?? {}
    return { userName, userPhoto }
  }
  const own = ticketOrders.flatMap(({ id, userId, createdAt, evaluation, ...order }): TicketEvaluation[] =>
    evaluation && order.ticketsId === ticketsId
      ? [{ id, ...nameOf(userId), createTime: dateTimeText(createdAt + DAY), evaluate: evaluation.evaluate }]
      : [],
  )
  // A ticket that no venue has counts as unsold.
  const sales = venues.flatMap(({ tickets }) => tickets).find((ticket) => ticket.ticketsId === ticketsId)?.num ?? 0
  // The remainder caps these at 25: 25 sales give 25, 26 give none, 30 give 4. Each is 19 hours
  // older than the one before.
  const others = Array.from({ length: sales % 26 }, (_, index): TicketEvaluation => ({
    id: 100_000 + index,
    ...nameOf(101 + index),
    createTime: dateTimeText(now() - 30 * DAY - index * 19 * HOUR),
    evaluate: pick(TEXTS, ticketsId + index),
  }))
  return [...own, ...others]
}
