import dayjs, { type Dayjs } from 'dayjs'
import utc from 'dayjs/plugin/utc.js'

dayjs.extend(utc)

export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

const AHEAD = 8 * HOUR

/**
 * A moment as the clocks in China show it, whatever the time zone of this machine: to be read and reckoned with. Its
 * `valueOf` is no moment, `momentAt` tells that.
 */
export const chinaTime = (moment: number): Dayjs => dayjs.utc(moment + AHEAD)
export const momentAt = (clock: Dayjs) => clock.valueOf() - AHEAD

/** The moment of "YYYY-MM-DD" and "HH:mm" in China. */
export function momentOf(date: string, time = '00:00') {
  return Date.parse(`${date}T${time.slice(0, 5)}:00+08:00`)
}

/** The same of a text with both, "2026-12-22 09:00:00", or of a day alone. */
export function momentFrom(text: string) {
  const [date, time = '00:00'] = text.split(' ')
  return Date.parse(`${date}T${time}+08:00`)
}

/** By the code of a settlement period; 0 is a week. */
const MONTHS = [0, 1, 3, 12]

/** When the present week, month, quarter or year began, by the code of a settlement period. */
export function periodStart(period: number, now: number) {
  const today = chinaTime(now).startOf('day')
  if (period === 0) return momentAt(today.subtract((today.day() + 6) % 7, 'day'))
  return momentAt(today.startOf('month').subtract(today.month() % MONTHS[period]!, 'month'))
}

/** When the next one begins. */
export function periodEnd(period: number, now: number) {
  const start = chinaTime(periodStart(period, now))
  return momentAt(period === 0 ? start.add(7, 'day') : start.add(MONTHS[period]!, 'month'))
}

/** "周六" */
export const weekday = (moment: number) => `周${'日一二三四五六'[chinaTime(moment).day()]}`

export const dateText = (moment: number) => chinaTime(moment).format('YYYY-MM-DD')
export const monthText = (moment: number) => dateText(moment).slice(0, 7)
export const timeText = (moment: number) => chinaTime(moment).format('HH:mm')
export const dateTimeText = (moment: number) => chinaTime(moment).format('YYYY-MM-DD HH:mm:ss')
