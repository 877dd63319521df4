// @vitest-environment node
import { afterEach, expect, it, vi } from 'vitest'
import { createServer } from './index'
import { buyManagerInsurance } from './data/managerInsurances'
import { chinaTime, dateTimeText, momentAt, momentFrom, periodEnd, weekday } from './time'

// Otherwise the time zone stubbed by one run would leak into the next test.
afterEach(() => vi.unstubAllEnvs())

/** The clocks of New York change on 14 March at 02:00 and on 1 November at 02:00. */
it.each(['Asia/Shanghai', 'UTC', 'America/New_York'])('tells the time of China on a machine in %s', (zone) => {
  vi.stubEnv('TZ', zone)
  // Proves that the stub took effect; without it the checks below could pass in the machine's own
  // zone.
  expect(new Intl.DateTimeFormat().resolvedOptions().timeZone).toBe(zone)
  // In New York the first text names an hour that is skipped and the third one that occurs twice.
  // The other two, read as China time, fall half an hour after the changes, at 07:30 and 06:30
  // UTC.
  for (const text of ['2027-03-14 02:30:00', '2027-03-14 15:30:00', '2026-11-01 01:30:00', '2026-11-01 14:30:00']) {
    const moment = momentFrom(text)
    expect(dateTimeText(moment)).toBe(text)
    expect(momentAt(chinaTime(moment))).toBe(moment)
  }
  // Period 1 is a month, here one in which New York's clocks change.
  expect(dateTimeText(periodEnd(1, momentFrom('2027-03-14 02:30:00')))).toBe('2027-04-01 00:00:00')

  const { world } = createServer({ now: () => momentFrom('2026-12-22 09:00:00') })
  buyManagerInsurance(world, { clubid: '2', startdate: '2026-12-24 19:00:00', enddate: '2026-12-24 21:00:00' })
  buyManagerInsurance(world, { clubid: '2', startdate: '2026-12-23', enddate: '2027-01-22' })
  // The second purchase is expected first, and its bare days count from midnight in China.
  expect(world.managerInsurances.slice(0, 2)).toMatchObject([
    { effectiveDate: '2026-12-23 00:00:00', expirationDate: '2027-01-22 00:00:00' },
    { effectiveDate: '2026-12-24 19:00:00', expirationDate: '2026-12-24 21:00:00' },
  ])
})

it.each(['2026-12-22', '2027-06-18', '2029-03-31'])('has a world that lives on %s', async (today) => {
  const server = createServer({ now: () => momentFrom(`${today} 09:00:00`) })
  const reply = await server.request('/vorti/coach/coachList')
  expect(await reply.json()).not.toMatchObject({ result: { records: [] } })
  // A title that names no weekday takes that of its start, so it cannot fail the comparison below.
  const named = server.world.activities.map(({ start, settings: { activityTitle } }) => ({
    activityTitle,
    day: /周[一二三四五六日]/.exec(activityTitle)?.[0] ?? weekday(start),
    start: weekday(start),
  }))
  expect(named.filter(({ day, start }) => day !== start)).toEqual([])
})
