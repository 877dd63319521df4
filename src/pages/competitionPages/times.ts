import dayjs from 'dayjs'

const MOMENT = 'YYYY-MM-DD HH:mm'

type Seconds = number | null | undefined

/** "" while it is not set. */
export const momentText = (time: Seconds) => (time ? dayjs.unix(time).format(MOMENT) : '')

/** From one moment to another, with `dash` or `until` between them; "" while one of them is missing. */
export function windowText(start: Seconds, end: Seconds, dash = ' -', until = ' 至 ') {
  if (!start || !end) return ''
  const isOneDay = dayjs.unix(start).isSame(dayjs.unix(end), 'day')
  return momentText(start) + (isOneDay ? dash + dayjs.unix(end).format('HH:mm') : until + momentText(end))
}
