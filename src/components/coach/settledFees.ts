import { COACH_OWNER, type Code } from '@/common/enums'
import { money } from '@/libs/money'

type Owner = Code<typeof COACH_OWNER>

/** What a year under 找教练 costs, in yuan: for so many coaches, and for each of those beyond. */
export const settledFeeTable = {
  [COACH_OWNER.coach]: { fee: 299, places: 0, placeFee: 0, mostExtra: 0 },
  [COACH_OWNER.institution]: { fee: 999, places: 5, placeFee: 230, mostExtra: 20 },
  [COACH_OWNER.club]: { fee: 299, places: 1, placeFee: 299, mostExtra: 1 },
} as const

/** Of a listing for so many coaches; one who is listed on his own has no places. */
export function yearlyFee(owner: Owner, places = 0) {
  const { fee, places: included, placeFee } = settledFeeTable[owner]
  return fee + Math.max(0, places - included) * placeFee
}

/** More places until the listing ends. */
export const expansionFee = (owner: Owner, extraPlaces: number, days: number) =>
  money.round(money.divide(money.multiply(days, extraPlaces, settledFeeTable[owner].placeFee), 365))

/** The first and the last day of a listing's next year, "2026-12-22". It follows `lastDay`, or begins today. */
export function renewedDays(today: string, lastDay?: string) {
  const first = lastDay ? dayFrom(lastDay, 0, 1) : today
  return [first, dayFrom(first, 1, -1)] as const
}

/** So many years and days later. 29 February of a common year is 1 March. */
function dayFrom(day: string, years: number, days: number) {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number)
  return new Date(Date.UTC(year + years, month - 1, date + days)).toISOString().slice(0, 10)
}
