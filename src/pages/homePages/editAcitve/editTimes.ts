import dayjs from 'dayjs'

// Moments are "YYYY-MM-DD HH:mm": they compare as texts.

const DAY = 'YYYY-MM-DD'
const MOMENT = `${DAY} HH:mm`
/** Today and the forty days after it. */
const OFFERED = 41
/** From this minute on an end moves to the next full hour. */
const LAST_MINUTES = 54
const SHORTEST = 5
const WEEKDAYS = '日一二三四五六'

const daysFrom = (first: string, count: number) =>
  Array.from({ length: count }, (_, index) => dayjs(first).add(index, 'day').format(DAY))

/** The days on which it can begin: none before the present one, of which `start` is the loaded moment. */
export function startDays(start: string) {
  const offered = daysFrom(dayjs().format(DAY), OFFERED - 1)
  const position = offered.indexOf(start.slice(0, DAY.length))
  return position < 0 ? daysFrom(start, OFFERED) : offered.slice(position)
}

export const endDays = (start: string) => daysFrom(start, 2)

/** "周六 08-16" */
export const dayText = (day: string) => `周${WEEKDAYS[dayjs(day).day()]} ${dayjs(day).format('MM-DD')}`

/** Day, hour and minute, as the server takes them. */
export const timeValue = (moment: string) => [dayText(moment), ...moment.slice(DAY.length + 1).split(':')]

export const isTooEarly = (start: string, loaded: string) => dayjs(start).isBefore(dayjs(loaded).subtract(1, 'hour'))

/** An end that does not lie after the start moves behind it. */
export function settleEnd(start: string, end: string) {
  if (start < end) return end
  const begin = dayjs(start)
  const isLate = begin.minute() >= LAST_MINUTES
  return (isLate ? begin.startOf('hour').add(1, 'hour') : begin.add(SHORTEST, 'minute')).format(MOMENT)
}
