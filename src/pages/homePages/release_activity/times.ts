/** When an activity begins and ends, in the texts of the pickers; "" until chosen. */
export interface Times {
  /** Hour and minute. */
  startTimeList: string[] | ''
  /** The day, then hour and minute. */
  endTimeList: string[] | ''
}

export const SAME_DAY = '当日'
export const NEXT_DAY = '次日'
export const END_DAYS = [SAME_DAY, NEXT_DAY]

const USUAL_HOURS = 2
const HOURS_OF_DAY = 24

const twoDigits = (number: number) => String(number).padStart(2, '0')

/**
 * Adds the other end of the time when one is chosen, and moves an end that lies before its start. `isUsual` says that
 * nobody has chosen that end: it keeps its usual distance.
 */
export function settleTimes(
  { startTimeList: start, endTimeList: end }: Times,
  hours: string[],
  minutes: string[],
  isUsual = false,
): Times {
  if (!start && !end) return { startTimeList: start, endTimeList: end }
  if (!end) return { startTimeList: start, endTimeList: usualEnd(start as string[]) }
  if (!start) return { startTimeList: end[0] === SAME_DAY ? usualStart(end) : '', endTimeList: end }
  const isOrdered = end[0] === NEXT_DAY || start.join() < end.slice(1).join()
  if (isOrdered) return { startTimeList: start, endTimeList: end }
  return { startTimeList: start, endTimeList: isUsual ? usualEnd(start) : endAfter(start, hours, minutes) }
}

/** Whether it ends as it does when only a start was chosen. */
export const hasUsualEnd = ({ startTimeList: start, endTimeList: end }: Times) =>
  Boolean(start && end && usualEnd(start).join() === end.join())

function usualEnd([hour, minute]: string[]) {
  const end = Number(hour) + USUAL_HOURS
  return [end < HOURS_OF_DAY ? SAME_DAY : NEXT_DAY, twoDigits(end % HOURS_OF_DAY), minute!]
}

function usualStart([, hour, minute]: string[]) {
  return [twoDigits(Math.max(0, Number(hour) - USUAL_HOURS)), minute!]
}

/** The next time that the pickers offer. */
function endAfter([hour, minute]: string[], hours: string[], minutes: string[]) {
  const next = minutes[minutes.indexOf(minute!) + 1]
  if (next) return [SAME_DAY, hour!, next]
  const nextHour = hours[hours.indexOf(hour!) + 1]
  return nextHour ? [SAME_DAY, nextHour, minutes[0]!] : [NEXT_DAY, hours[0]!, minutes[0]!]
}
