/*
 * Checks how `settleTimes` adds a missing start or end and moves an end that does not lie after
 * its start. The table writes times as text, which two helpers split into the lists of the
 * pickers.
 */
import { expect, it } from 'vitest'
import { hasUsualEnd, settleTimes } from './times'

const HOURS = Array.from({ length: 24 }, (_, hour) => String(hour).padStart(2, '0'))
/**
 * Steps of five end at 55, so after 23:55 the next time on offer is 00:00 of the next day.
 */
const MINUTES = Array.from({ length: 12 }, (_, step) => String(step * 5).padStart(2, '0'))

const startOf = (text: string): string[] | '' => (text ? text.split(':') : '')
const endOf = (text: string): string[] | '' => (text ? text.split(/[ :]/) : '')

it.each([
  ['21:55', '', '21:55', '当日 23:55'],
  ['22:30', '', '22:30', '次日 00:30'],
  ['23:40', '', '23:40', '次日 01:40'],
  ['', '当日 00:20', '00:20', '当日 00:20'],
  ['', '当日 09:10', '07:10', '当日 09:10'],
  ['', '次日 01:00', '', '次日 01:00'],
  ['21:00', '当日 21:00', '21:00', '当日 21:05'],
  ['21:55', '当日 21:00', '21:55', '当日 22:00'],
  ['23:55', '当日 21:00', '23:55', '次日 00:00'],
  ['19:00', '当日 08:00', '19:00', '当日 19:05'],
  ['23:55', '次日 01:00', '23:55', '次日 01:00'],
])('%s to %s becomes %s to %s', (start, end, settledStart, settledEnd) => {
  const times = { startTimeList: startOf(start), endTimeList: endOf(end) }
  const settled = { startTimeList: startOf(settledStart), endTimeList: endOf(settledEnd) }
  expect(settleTimes(times, HOURS, MINUTES)).toEqual(settled)
})

it('keeps the usual hours when the start moves past an end that nobody chose', () => {
  // Two hours apart, so `hasUsualEnd` holds. It must be asked of the former times, as 19:00 to
  // 10:00 no longer shows it; without it the end would become 19:05.
  const former = { startTimeList: ['08', '00'], endTimeList: ['当日', '10', '00'] }
  const moved = { ...former, startTimeList: ['19', '00'] }
  expect(settleTimes(moved, HOURS, MINUTES, hasUsualEnd(former)).endTimeList).toEqual(['当日', '21', '00'])
})
