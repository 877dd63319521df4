/*
 * Opens the three pickers, presses their buttons as a user would, and checks what they answer.
 * `open` returns a promise that is awaited only after the press, since the answer comes with the
 * confirmation; the date picker also emits 'affirm' when it is asked for a start and an end. The
 * clock stands at 09:30 on 2026-12-22 in each test, because the offered days and the default times
 * depend on today.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import LyDatePicker from './ly-date-picker.vue'
import LyPickerPop from './ly-picker-pop.vue'
import LyTimePicker from './ly-time-picker.vue'

const COLUMNS = [
  ['a', 'b'],
  ['c', 'd'],
]

/**
 * Seconds since the epoch, for a time read at +08:00 whatever the zone of the machine.
 */
const unix = (time: string) => new Date(`${time}+08:00`).getTime() / 1000

beforeEach(() => {
  // Only `Date` is faked: real timers go on, so whatever waits for one still gets its turn.
  vi.useFakeTimers({ now: new Date('2026-12-22T09:30:00+08:00'), toFake: ['Date'] })
})
afterEach(() => {
  vi.useRealTimers()
})

async function press(picker: ReturnType<typeof mount>, button: 'confirm' | 'cancel') {
  // The record given to `open` has to be rendered before there is a button to press.
  await nextTick()
  await picker.find(`.van-picker__${button}`).trigger('click')
  await nextTick()
}

// In the last row both columns have the positions 0 and 1, so 4 falls back to 1 and -1 to 0.
test.each([
  ['one column', { list: [['S', 'M']], value: [1] }, [1]],
  ['two columns', { list: COLUMNS, value: [0, 1] }, [0, 1]],
  ['positions outside the columns', { list: COLUMNS, value: [4, -1] }, [1, 0]],
])('the picker answers %s', async (_, record, positions) => {
  const picker = mount(LyPickerPop)
  const answer = picker.vm.open(record)
  await press(picker, 'confirm')
  expect(await answer).toEqual(positions)
})

test.each([
  ['today from 8 to 10', undefined, undefined, '2026-12-22T08:00', '2026-12-22T10:00'],
  ['the one given time as it is', '2026-12-22T07:32', undefined, '2026-12-22T07:32', '2026-12-22T10:00'],
  ['days that are not listed', '2027-06-01T12:00', '2027-06-01T12:01', '2027-06-01T12:00', '2027-06-01T12:01'],
])('an untouched date picker answers %s', async (_, startTime, endTime, start, end) => {
  const picker = mount(LyDatePicker)
  void picker.vm.open({
    key: 'apply',
    startTime: startTime ? unix(startTime) : undefined,
    endTime: endTime ? unix(endTime) : undefined,
  })
  // The first press confirms the start, the second the end; only then is 'affirm' emitted, once
  // and with both.
  await press(picker, 'confirm')
  await press(picker, 'confirm')
  expect(picker.emitted('affirm')).toEqual([[{ key: 'apply', startNum: unix(start), endNum: unix(end) }]])
})

test('a moved hour keeps a preset day that is not among the listed ones', async () => {
  const picker = mount(LyDatePicker)
  const answer = picker.vm.open({ useType: 1, startTime: unix('2026-11-05T07:32') })
  await nextTick()
  // Column 1 holds the hours, and its tenth entry is 09. The minute 32 gives way to 00 with the
  // move, while November 5 stays although today is December 22.
  await picker.findAll('.van-picker-column')[1]!.findAll('li')[9]!.trigger('click')
  await press(picker, 'confirm')
  expect(await answer).toMatchObject({ startNum: unix('2026-11-05T09:00') })
})

test('the end must be later than the start', async () => {
  const picker = mount(LyDatePicker)
  // Equal times are the edge case: an end at the very minute of the start is refused, and the
  // picker goes on asking for it.
  void picker.vm.open({ startTime: unix('2026-12-23T10:00'), endTime: unix('2026-12-23T10:00') })
  await press(picker, 'confirm')
  await press(picker, 'confirm')
  expect(picker.emitted('affirm')).toBeUndefined()
  expect(picker.text()).toContain('请选择结束时间')
})

const optionsOf = (picker: ReturnType<typeof mount>, column: number) =>
  picker
    .findAll('.van-picker-column')
    [column]!.findAll('li')
    .map((option) => option.text())

test('only times between the earliest and the latest one are offered, and none before them is answered', async () => {
  const picker = mount(LyDatePicker)
  const [earliest, latest] = [unix('2027-05-01T21:52'), unix('2027-05-02T01:10')]
  // The preset start lies months before `earliest`, so the picker has to begin at the first time
  // on offer instead.
  const answer = picker.vm.open({ useType: 1, startTime: unix('2026-12-24T10:00'), earliest, latest })
  await nextTick()
  expect(optionsOf(picker, 0)).toEqual(['5月01日 周六', '5月02日 周日'])
  expect(optionsOf(picker, 1)).toEqual(['21', '22', '23'])
  // The hour 21 has to start after 21:52, which leaves 55 as its only minute.
  expect(optionsOf(picker, 2)).toEqual(['55'])
  await picker.findAll('.van-picker-column')[0]!.findAll('li')[1]!.trigger('click')
  await nextTick()
  expect(optionsOf(picker, 1)).toEqual(['00', '01'])
  await press(picker, 'confirm')
  // The tap on the second day moves the hour to 00, the first one there, and the minute stays at
  // 55. That is still before the latest time, 01:10.
  expect(await answer).toMatchObject({ startNum: unix('2027-05-02T00:55') })
})

test('a time of the next day says so, and is later than any of today', async () => {
  const picker = mount(LyTimePicker)
  const answer = picker.vm.open({ value: '23:30', earliest: '22:30', hasNextDay: true })
  await nextTick()
  // Today only the hours from 22:30 on are left. The next day has no such bound, hence the 24
  // hours after the tap on column 0.
  expect(optionsOf(picker, 1)).toEqual(['22', '23'])
  await picker.findAll('.van-picker-column')[0]!.findAll('li')[1]!.trigger('click')
  await nextTick()
  expect(optionsOf(picker, 1)).toHaveLength(24)
  await press(picker, 'confirm')
  expect(await answer).toBe('次日 23:30')
})
