import dayjs from 'dayjs'

const MOMENT = 'YYYY-MM-DD HH:mm'
const WEEK = '日一二三四五六'

type Seconds = number | null | undefined

/** "" while it is not set. */
export const momentText = (time: Seconds) => (time ? dayjs.unix(time).format(MOMENT) : '')

/** From one moment to another, with `dash` or `until` between them; "" while one of them is missing. */
export function windowText(start: Seconds, end: Seconds, dash = ' -', until = ' 至 ') {
  if (!start || !end) return ''
  const isOneDay = dayjs.unix(start).isSame(dayjs.unix(end), 'day')
  return momentText(start) + (isOneDay ? dash + dayjs.unix(end).format('HH:mm') : until + momentText(end))
}

/** The same as posters tell it, without a year: "1月11日 周一 08:30-18:00", or from one day to another. */
export function posterTime(start: Seconds, end: Seconds) {
  if (!start || !end) return ''
  const [from, until] = [dayjs.unix(start), dayjs.unix(end)]
  if (!from.isSame(until, 'day')) return `${from.format('M月D日 HH:mm')} 至 ${until.format('M月D日 HH:mm')}`
  return `${from.format('M月D日')} 周${WEEK[from.day()]} ${from.format('HH:mm')}-${until.format('HH:mm')}`
}
