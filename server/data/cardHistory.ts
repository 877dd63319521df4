import { DAY } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'
import { cents, type WalletFlow } from './wallets'

/** As an entry names the club card. */
const BY_CARD = 1

/** What members have spent, and what a manager gave back to some; the first recharge makes up for the balance. */
export function writeCardHistory(clubs: Club[], activities: Activity[], now: number) {
  for (const club of clubs) {
    const own = activities.filter(({ settings }) => settings.clubId === club.id)
    for (const [index, member] of club.members.entries()) {
      const spent = own.flatMap(({ activityId, settings, entries }) =>
        entries
          .filter(({ userId, payType, payAmount }) => userId === member.userId && payType === BY_CARD && payAmount)
          .map(({ payAmount, createdAt: time }): WalletFlow => {
            return { title: settings.activityTitle, amount: -payAmount, time, activityId }
          }),
      )
      const adjusted = { title: '管理员调整', amount: 10, time: now - 9 * DAY, remark: '上次活动多收了球费' }
      const later = member.amount && index % 4 === 1 ? [...spent, adjusted] : spent
      const amount = cents(member.amount - later.reduce((sum, line) => sum + line.amount, 0))
      const first = Math.min(now - 30 * DAY, ...later.map(({ time }) => time - DAY))
      const recharge = { title: '充值', amount, time: first }
      member.cardFlow = [...later, ...(amount ? [recharge] : [])].toSorted((a, b) => b.time - a.time)
    }
  }
}
