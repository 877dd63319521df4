/*
 * Checks how the insurances held by a club are judged against the sport and the times of a planned
 * activity, and how those times are worked out from the chosen days. The clock stands at 22
 * December 2026, since weekly days and the comparison with today depend on it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ClubManagerInsurance } from '@/api/club'
import { getSelectDateList, isAfterToday, verdictOf } from './insuranceVerdict'

/**
 * Covers whole days, from the first second of one to the last second of the other.
 */
const insurance = (from: string, until: string, more: Partial<ClubManagerInsurance> = {}): ClubManagerInsurance => ({
  id: 1,
  status: 1,
  effectiveDate: `${from} 00:00:00`,
  expirationDate: `${until} 23:59:59`,
  ...more,
})

const december = insurance('2026-12-01', '2026-12-31')
const january = insurance('2027-01-01', '2027-01-31')
const once = insurance('2026-12-01', '2027-01-31', { selectType: 1 })
const older = insurance('2026-12-01', '2026-12-31', { isNew: 0 })

/**
 * Makes one slot a day, by default from 19:00 to 21:00 on the same day; the first entry of the end
 * tells whether it falls on the next day.
 */
const slotsOf = (days: string[], start = ['19', '00'], end = ['当日', '21', '00']) =>
  getSelectDateList({ isWeekPublish: 0, weekNumber: 1, dateList: days, startTimeList: start, endTimeList: end })

const SPORTS = { 羽毛球: 1, 篮球: 2, 匹克球: 27 }
type Sport = keyof typeof SPORTS

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-12-22T09:00:00') }))
afterEach(() => void vi.useRealTimers())

/**
 * Runs from 22:00 on 31 December to 01:00 on 1 January, so it touches two months, and neither of
 * the monthly insurances holds it alone.
 */
const newYear = slotsOf(['2026-12-31'], ['22', '00'], ['次日', '01', '00'])

// The rows with the older and the newer insurance hold the same two in opposite order and get
// different verdicts, so the order of the list matters. From 09:30 to 13:30 is exactly four hours
// and passes; 13:35 is five minutes too long. Where both sport and day fail, the two texts are
// joined without a separator.
it.each<[string, ClubManagerInsurance[], Sport | '', ReturnType<typeof slotsOf>, number, string]>([
  ['past its end', [december], '羽毛球', newYear, 0, '2026-12-31-2027-01-01不在保期内'],
  ['two that follow', [december, january], '羽毛球', newYear, 0, '2026-12-31-2027-01-01不在保期内'],
  [
    'another sport, one day missed',
    [december],
    '匹克球',
    slotsOf(['2026-12-19', '2027-01-09']),
    3,
    '匹克球品类不在保障范围内2027-01-09不在保期内',
  ],
  [
    'four hours',
    [once],
    '羽毛球',
    slotsOf(['2026-12-26'], ['09', '30'], ['当日', '13', '30']),
    10,
    '该活动品类和时间都符合保障要求',
  ],
  [
    'more than four',
    [once],
    '羽毛球',
    slotsOf(['2026-12-26'], ['09', '30'], ['当日', '13', '35']),
    5,
    '次包只保障4小时内的活动',
  ],
  ['the older one first', [older, december], '篮球', slotsOf(['2026-12-19']), 4, '篮球品类不在保障范围内'],
  ['the newer one first', [december, older], '篮球', slotsOf(['2026-12-19']), 10, '该活动品类和时间都符合保障要求'],
  ['some days', [december], '羽毛球', slotsOf(['2026-12-26', '2027-01-02']), 1, '2027-01-02不在保期内'],
  ['nothing chosen', [december], '', [], 0, '请选择运动品类;请选择活动日期'],
])('judges %s', (_, held, sportName, slots, checkInsuranceStatus, tipsText) => {
  // Only these two fields are compared; the verdict may hold more.
  const sportId = sportName ? SPORTS[sportName] : null
  expect(verdictOf({ held, slots, sportId, sportName })).toMatchObject({ checkInsuranceStatus, tipsText })
})

it('takes the next such day for a weekly activity, today included', () => {
  // Weekdays count from 1 for Monday to 7 for Sunday. From Tuesday the 22nd, day 2 is today, day 7
  // the 27th and day 1 the 28th.
  const next = (weekNumber: number) =>
    getSelectDateList({ isWeekPublish: 1, weekNumber, dateList: [], startTimeList: ['19', '00'], endTimeList: '' })
  // The clock stands at a Tuesday.
  expect([2, 1, 7].map((day) => next(day)[0]!.startDate.slice(0, 10))).toEqual([
    '2026-12-22',
    '2026-12-28',
    '2026-12-27',
  ])
  // Today's slot starts at 19:00, later than the clock's 09:00, and still is not after today: the
  // day decides, not the hour.
  expect([next(2), next(3)].map(isAfterToday)).toEqual([false, true])
})
