/*
 * Edits and checks business periods, whose days are kept as one comma-separated string.
 */
import type { BusinessPeriod } from '@/api/me'
import { splitList } from '@/libs/tool'

export const newPeriod = (): BusinessPeriod => ({ week: '', startTime: '', endTime: '' })

export const isInPeriod = ({ week }: BusinessPeriod, day: string) => splitList(week).includes(day)

/**
 * Changes the period in place; removing its last day leaves '', which `periodsFault` reports.
 */
export function toggleDay(period: BusinessPeriod, day: string) {
  const days = splitList(period.week)
  period.week = (days.includes(day) ? days.filter((other) => other !== day) : [...days, day]).join()
}

export function periodsFault(periods: BusinessPeriod[]) {
  for (const [index, { week, startTime, endTime }] of periods.entries()) {
    const name = `时段${index + 1}`
    if (!week) return `请选择${name}营业日`
    if (!startTime) return `请选择${name}营业开始时间`
    if (!endTime) return `请选择${name}营业结束时间`
    // Times compare as text, so hours need two digits: '9:00' would count as later than '10:00'.
    if (startTime >= endTime) return `${name}结束时间需于开始时间`
  }
}
