import { formatDate } from '@/common/filters'
import { getStorage, setStorage } from '@/platform/storage'

/** Numbers may have been stored as texts. */
export interface Workout {
  step: number | string
  round: number | string
  /** Seconds between two calls. */
  interval: number | string
  /** When it began, in milliseconds. */
  time: number
}

export interface TrainingDay {
  /** 2025-3-7 */
  date: string
  /** The earliest first. */
  items: Workout[]
}

declare module '@/platform/storage' {
  interface Stored {
    /** Of all workouts; the duration in seconds. */
    user_statics: { round?: number; duration?: number }
    /** The earliest day first. */
    user_history: TrainingDay[]
  }
}

/** Shorter workouts are not worth a record. */
export const LEAST_ROUNDS = 4

const numberOf = (value: unknown) => Number(value) || 0

export const readStatistics = () => {
  const { round, duration } = getStorage('user_statics') ?? {}
  return { round: numberOf(round), duration: numberOf(duration) }
}

export const readHistory = () => getStorage('user_history') ?? []

const secondsOf = ({ step, round, interval }: Workout) => numberOf(step) * numberOf(round) * numberOf(interval)

export function recordWorkout(workout: Workout) {
  const { round, duration } = readStatistics()
  setStorage('user_statics', { round: round + numberOf(workout.round), duration: duration + secondsOf(workout) })

  const date = formatDate(new Date(), 'YYYY-M-D')
  const history = readHistory()
  const today = history.find((day) => day.date === date)
  if (today) today.items.push(workout)
  else history.push({ date, items: [workout] })
  setStorage('user_history', history)
}

/** With one decimal; "0" for none. */
export const minutesText = (seconds: number) => (seconds > 0 ? (Math.round(seconds / 6) / 10).toFixed(1) : '0')

export const sumUp = (workouts: Workout[]) => ({
  round: workouts.reduce((sum, { round }) => sum + numberOf(round), 0),
  minutes: minutesText(workouts.reduce((sum, workout) => sum + secondsOf(workout), 0)),
})
