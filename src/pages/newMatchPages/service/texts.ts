/*
 * Turns the dates, clock times and codes of an event into display text. The date helpers go
 * through one parser, and each decides what to show when it finds no date; codes without a label
 * get a default text.
 */
import dayjs from 'dayjs'
import { labelOf, newMatchOptions } from './options'
import type { ClockTime, MatchEvent } from './records'

const DAYS = '日一二三四五六'

/**
 * Without a date dayjs would take the current moment, so NaN is passed to make the day invalid.
 */
const dayOf = (date: string | undefined) => {
  const day = dayjs(date || Number.NaN)
  return day.isValid() ? day : undefined
}

/** 2025年3月9日 周日. What is no date stays as it came. */
export function dateText(date = '') {
  const day = dayOf(date)
  return day ? `${day.format('YYYY年M月D日')} 周${DAYS[day.day()]}` : date
}

/** 2025.03.09, and 周日 or 星期日. */
export function dayParts(date: string | undefined, week: '周' | '星期') {
  const day = dayOf(date)
  return day && { date: day.format('YYYY.MM.DD'), weekday: week + DAYS[day.day()] }
}

/** 星期日 · 18:34 */
export function signupTimeText(time = '') {
  const moment = dayOf(time.replace(' ', 'T'))
  return moment ? `星期${DAYS[moment.day()]} · ${moment.format('HH:mm')}` : time
}

const twoDigits = (value = 0) => String(value).padStart(2, '0')

/** 19:00 */
export function clockText(time: ClockTime | undefined) {
  // Parts are padded and a missing one counts as 0, so an hour of 9 alone gives 09:00. Only a text
  // of three parts is cut: 19:00:00 becomes 19:00.
  if (!time) return ''
  if (typeof time === 'object') return `${twoDigits(time.hour)}:${twoDigits(time.minute)}`
  return time.split(':').length === 3 ? time.slice(0, 5) : time
}

/** 19:00-21:00; "" while one of them is missing. */
export function hoursText({ startTime, endTime }: MatchEvent, between = '-') {
  const times = [clockText(startTime), clockText(endTime)]
  return times.every(Boolean) ? times.join(between) : ''
}

const { gender, matchFormat } = newMatchOptions

export const genderText = (code?: string) => labelOf(gender, code) ?? '不限'

/** 一局定胜负，每局21分 */
export const ruleText = ({ ruleCode, rulePointsCode }: Pick<MatchEvent, 'ruleCode' | 'rulePointsCode'>) =>
  [
    labelOf(matchFormat.rounds, ruleCode) ?? '一局定胜负',
    labelOf(matchFormat.points, rulePointsCode) ?? '每局21分',
  ].join('，')
