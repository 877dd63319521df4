import { DAY } from '../time'
import type { Activity } from './activities'
import type { Club, Membership } from './clubs'
import { type CardFlow, cents, PAID_BY } from './wallets'

/** What has happened on the cards of members: what they paid, got back, and filled in to have their balance. */
export function writeCardHistory(clubs: Club[], activities: Activity[], now: number) {
  for (const club of clubs) {
    const own = activities.filter(({ settings }) => settings.clubId === club.id)
    for (const member of club.members.filter(({ amount }) => amount)) {
      const lines = [...own.flatMap((activity) => paymentsOf(member, activity)), ...changesOfMind(own[0], now)]
      const earliest = Math.min(now - 30 * DAY, ...lines.map(({ time }) => time - DAY))
      const amount = cents(lines.reduce((rest, line) => rest - line.amount, member.amount))
      member.cardFlow = [...lines, { title: '充值', amount, time: earliest }].toSorted((a, b) => b.time - a.time)
    }
  }
}

const paymentsOf = ({ userId }: Membership, { activityId, settings, entries }: Activity) =>
  entries
    .filter((entry) => entry.userId === userId && entry.payType === PAID_BY.card && entry.payAmount)
    .map(({ payAmount, createdAt: time }): CardFlow => {
      return { title: settings.activityTitle, amount: -payAmount, time, activityId }
    })

/** A place that was paid and given back, and what a manager owed. */
function changesOfMind(activity: Activity | undefined, now: number): CardFlow[] {
  if (!activity) return []
  const { activityId, settings } = activity
  const title = settings.activityTitle
  return [
    { title, amount: -30, time: now - 12 * DAY, activityId },
    { title: `退款：${title}`, amount: 30, time: now - 11 * DAY, activityId },
    { title: '管理员调整', amount: 10, time: now - 9 * DAY, remark: '上次活动多收了球费' },
  ]
}
