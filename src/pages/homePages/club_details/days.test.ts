/*
 * Checks groupByDay and daysOf together: the third activity moves up beside the first, which
 * shares its date, and gets no day of its own.
 */
import { expect, it } from 'vitest'
import type { ActivityCard } from '@/api/common'
import { daysOf, groupByDay } from './days'

it('names each day once, above all that happens on it', () => {
  const activities = ['2027-05-03', '2027-05-01', '2027-05-03'].map((activityDate, id) => ({ id, activityDate }))
  const rows = groupByDay(activities as ActivityCard[])
  const days = daysOf(rows)
  expect(rows.map((row) => [row.id, days.get(row)?.date])).toEqual([
    [0, '5-3'],
    [2, undefined],
    [1, '5-1'],
  ])
})
