import { pick } from '../pick'
import { DAY, momentOf } from '../time'
import type { Venue } from './venues'

/** An hour on one court. */
export interface CourtHour {
  siteNo: number
  siteName: string
  beginTime: string
  endTime: string
  price: number
}

export const OPENING_HOUR = 9
export const CLOSING_HOUR = 22
const PEAK_HOUR = 18
const PEAK_RATE = 1.4

/** Courts of badminton and table tennis; other sports have two. */
const COURTS: Record<number, number | undefined> = { 1: 6, 21: 8 }

/** The hours of a day, court by court. */
export function courtHours({ minPrice = 0 }: Venue, sportId: number): CourtHour[][] {
  return Array.from({ length: COURTS[sportId] ?? 2 }, (_, court) =>
    Array.from({ length: CLOSING_HOUR - OPENING_HOUR }, (_none, index): CourtHour => {
      const hour = OPENING_HOUR + index
      return {
        siteNo: court + 1,
        siteName: `${court + 1}号场`,
        beginTime: clock(hour),
        endTime: clock(hour + 1),
        price: Math.round(minPrice * (hour < PEAK_HOUR ? 1 : PEAK_RATE)),
      }
    }),
  )
}

const clock = (hour: number) => `${String(hour).padStart(2, '0')}:00`

/** How many others want to play, from day to day. */
const DEMANDS = ['calm', 'calm', 'high', 'calm', 'full', 'calm', 'closed'] as const

export const demandOn = ({ id }: Venue, sportId: number, date: string) =>
  pick(DEMANDS, Math.round(momentOf(date) / DAY) + id + sportId)

/** Whether people play there who are not in the demonstration data. */
export function isTakenByOthers({ siteNo, beginTime }: CourtHour, demand: (typeof DEMANDS)[number]) {
  const hour = parseInt(beginTime)
  if (demand === 'high') return siteNo > 1 || hour < CLOSING_HOUR - 3
  return demand === 'full' || (siteNo * 5 + hour * 3) % 4 === 0
}
