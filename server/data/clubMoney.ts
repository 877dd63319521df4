import type { ClubSmsSendRecord } from '@/api/club'
import { DAY, dateTimeText, HOUR, monthText } from '../time'
import { cents } from './wallets'

// What the clubs have on the platform, by the ids of the clubs.

/** A line of a club's promotion money, the latest first; money going out is negative. */
interface PromotionFlow {
  clubId: number
  cateName: string
  amount: number
  balance: number
  time: number
  activityId?: number
}

/** In a month. */
const FREE_MESSAGES = 4
/** The `payType` of a send that cost nothing. */
export const FREE = -1

/** How many free sends the club has this month, and how many are used. */
export function freeMessages(records: ClubSmsSendRecord[] = [], now: number) {
  const month = monthText(now)
  const used = records.filter(({ payType, createTime }) => payType === FREE && createTime.startsWith(month))
  return { totalCount: FREE_MESSAGES, usedCount: used.length }
}

export const balanceOf = (flow: PromotionFlow[], club: number) =>
  flow.find(({ clubId }) => clubId === club)?.balance ?? 0

/** Answers whether there was enough. */
export function changePromotionMoney(flow: PromotionFlow[], line: Omit<PromotionFlow, 'balance'>) {
  const balance = cents(balanceOf(flow, line.clubId) + line.amount)
  if (balance >= 0) flow.unshift({ ...line, balance })
  return balance >= 0
}

export function createPromotionFlow(now: number): PromotionFlow[] {
  let balance = 0
  return Array.from({ length: 45 }, (_, index): PromotionFlow => {
    const isRecharge = index % 9 === 0
    const amount = isRecharge ? 500 : -(index % 4) * 20 - 9.9
    balance = cents(balance + amount)
    const cateName = isRecharge ? '充值' : '活动推广'
    return {
      clubId: 2,
      cateName,
      amount,
      balance,
      time: now - (45 - index) * 2 * DAY,
      activityId: isRecharge ? undefined : 2,
    }
  }).reverse()
}

export function createSmsRecords(now: number): Map<number, ClubSmsSendRecord[]> {
  const records = Array.from({ length: 13 }, (_, index): ClubSmsSendRecord => ({
    type: index % 3 ? 1 : 2,
    payType: index % 12 ? 0 : FREE,
    sendCount: 8 + index,
    operatorName: index % 2 ? '小鹿' : '晴天',
    activityTitle: index % 3 ? '下班后羽毛球局' : '下班后羽毛球 AA 局',
    createTime: dateTimeText(now - index * 50 * HOUR),
  }))
  return new Map([[2, records]])
}
