/*
 * Follows a year's record through reviewYear and on to the slides and the poster. The table checks
 * single figures and their edge cases; the later tests count slides and compare the places of the
 * badges. Most records hold only the fields under test, which also shows that the rest may be
 * missing.
 */
import { expect, it } from 'vitest'
import type { UserYearData } from '@/api/user'
import { slidesOf } from './slides'
import { yearsSummaryPoster } from './yearsSummaryPoster'
import { reviewYear } from './yearReview'

const SPORT = { sportName: '羽毛球', pic: '', actNum: 3 }
/**
 * Has a time of 0, the value reviewYear fills in when a month lacks one.
 */
const month = (month: number, count: number) => ({ month, count, time: 0 })

it.each<[UserYearData, Partial<ReturnType<typeof reviewYear>>]>([
  [
    { sportMin: 1000, cost: 1000 },
    { consumeCalorie: 5500, bbqNum: 6, goldNum: 1.1 },
  ],
  [{ joinTime: '2025-12-20 10:00:00' }, { joinTime: '2025.12.20', meetDay: 1 }],
  [{ monthActData: [month(3, 0), month(4, 0)] }, { maxActMonth: undefined }],
  [{ monthActData: [month(3, 5), month(4, 5), month(5, 1)] }, { maxActMonth: 4 }],
  [{ monthActData: [month(3, 5), { month: 4 }] }, { maxActMonth: 3, months: [month(3, 5), month(4, 0)] }],
  [{ timeSlotData: { morningEarly: 0, night: 0 } }, { loveDistribution: undefined }],
  [{ myStyleData: [SPORT] }, { sportTitle: '羽毛球狂热选手' }],
  [{ myStyleData: [SPORT, SPORT] }, { sportTitle: '全能型选手' }],
])('%j', (record, expected) => {
  // The fixed moment is ten hours after the joining in the table: no full day has passed, and the
  // day of joining itself makes meetDay 1.
  expect(reviewYear(record, Date.parse('2025-12-20T20:00:00'))).toMatchObject(expected)
})

it('of equal times of the day the first counts', () => {
  const { loveDistribution } = reviewYear({ timeSlotData: { morning: 2, afternoon: 2, night: 1 } })
  // The search goes through the record's keys in their order and stops at the first that reaches
  // the maximum.
  expect(loveDistribution).toMatchObject({ name: '上午', maxNum: 2 })
})

it('a year without much has fewer slides', () => {
  expect(slidesOf(reviewYear({}))).toHaveLength(5)
  const manager = { clubData: { adminClubCount: 1 }, insuranceNum: 1 }
  // The insurance and the manager's story join the five; the members' slide still lacks a top
  // club.
  expect(slidesOf(reviewYear(manager))).toHaveLength(7)
  expect(slidesOf(reviewYear({ ...manager, topClubData: { clubName: '飞羽俱乐部' } }))).toHaveLength(8)
})

it('the badges of the poster fill their rows from the left and the top', () => {
  const placesOf = (record: UserYearData) => {
    const { views } = yearsSummaryPoster(reviewYear(record), { createShareImage: '', qrCode: '' }, () => 100)
    // Keeps only the views of type 'view' and reduces each to its left and top.
    return views.flatMap(({ type, css }) => (type === 'view' ? [[css.left, css.top]] : []))
  }
  // Three new clubs are just enough for isExplorer.
  const explorer = { newClubNum: 3 }
  const fan = { clubName: '飞羽俱乐部' }
  const all = { myStyleData: [SPORT], timeSlotData: { night: 1 }, clubActData: { ...explorer, ...fan } }
  expect(placesOf(all)).toEqual([
    [68, 304],
    [216, 304],
    [68, 358],
    [68, 412],
  ])
  // With the first row empty, this badge still stays at 358 and does not move up.
  expect(placesOf({ clubActData: fan })).toEqual([[68, 358]])
  expect(placesOf({ clubActData: explorer })).toEqual([[68, 304]])
  expect(placesOf({})).toEqual([])
})
