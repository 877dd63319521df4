import dayjs from 'dayjs'

const MOMENT = 'YYYY-MM-DD HH:mm'

type Seconds = number | null | undefined

/** "" while it is not set. */
export const momentText = (time: Seconds) => (time ? dayjs.unix(time).format(MOMENT) : '')

/** From one moment to another; "" while one of them is missing. */
export function windowText(start: Seconds, end: Seconds) {
  if (!start || !end) return ''
  const isOneDay = dayjs.unix(start).isSame(dayjs.unix(end), 'day')
  return isOneDay
    ? `${momentText(start)} -${dayjs.unix(end).format('HH:mm')}`
    : `${momentText(start)} 至 ${momentText(end)}`
}
