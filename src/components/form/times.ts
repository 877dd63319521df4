/** The first and the last time that can be picked: texts that sort like the times they mean. */
export interface Bounds {
  earliest?: string
  latest?: string
}

const countUp = (count: number, step: number) =>
  Array.from({ length: count }, (_, index) => String(index * step).padStart(2, '0'))

const HOURS = countUp(24, 1)

const toOptions = (texts: string[]) => texts.map((text) => ({ text, value: text }))

/** The columns of hours and minutes: what lies between the bounds on this day, in this hour. */
export function timeColumns(day: string, hour: string, { earliest = '', latest = '~' }: Bounds, step: number) {
  const minutes = countUp(60 / step, step)
  const isOpen = (hour: string, minute: string) => {
    const time = `${day}${hour}:${minute}`
    return time >= earliest && time <= latest
  }
  const hours = HOURS.filter((one) => minutes.some((minute) => isOpen(one, minute)))
  return [hours, minutes.filter((minute) => isOpen(hour, minute))].map(toOptions)
}
