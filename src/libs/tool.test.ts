/*
 * Checks the helpers against literal inputs and results, mostly by running one helper over a list
 * of values. Only the throttle test replaces the clock, and the hook below puts the real one back.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import config from '@/common/config'
import { encodePhone } from '@/common/phoneCoding'
import {
  amend,
  changeByte,
  checkIDCard,
  decryptPhone,
  deepClone,
  isEmptyNotZero,
  isEmptyhasZero,
  isResidentId,
  spliceTitleByLength,
  throttle,
} from './tool'

afterEach(() => void vi.useRealTimers())

describe('checkIDCard', () => {
  // The fourth number has the right check character (its weighted sum 155 leaves 1, which gives
  // '0'), so 30 February alone makes it fail.
  it.each([
    ['11010519491231002X', true],
    ['11010519491231002x', true],
    ['110105194912310021', false],
    ['110105194902300020', false],
    ['110105491231002', true],
    ['110105490230002', false],
    ['1101054912310021', false],
    ['', false],
    [undefined, false],
  ])('%s: %s', (id, isValid) => expect(checkIDCard(id)).toBe(isValid))
})

it('tells a resident identity number by its form', () => {
  const valid = ['330106199305121228', '33010619930512122x', '110105200508150']
  const invalid = ['', '33010619930512122', '330106199313121228', '330106199305321228', '030106199305121228']
  expect([...valid, ...invalid].filter(isResidentId)).toEqual(valid)
})

describe('amend', () => {
  // `toBe` allows no tolerance: 1.15 - 0.05 is reckoned as (115 - 5) / 100. An unknown operator
  // gives undefined.
  it.each([
    [0.1, '+', 0.2, 0.3],
    [1.15, '-', 0.05, 1.1],
    ['1.5', '-', 0.25, 1.25],
    [0.07, '*', 100, 7],
    [0.1, '*', 0.7, 0.07],
    [0.3, '/', 0.1, 3],
    [1, '%', 2, undefined],
  ])('%s %s %s = %s', (a, op, b, result) => expect(amend(a, b, op)).toBe(result))
})

it('tells filled-in fields', () => {
  const values = [0, '0', false, 0.5, [], ' \n\u3000', '', null, undefined]
  expect(values.map(isEmptyNotZero)).toEqual([true, true, true, true, true, false, false, false, false])
  expect(values.map(isEmptyhasZero)).toEqual([false, false, true, true, true, false, false, false, false])
})

it('measures and cuts texts by their own two measures', () => {
  // The emoji is two UTF-16 units, each counted twice, hence 4.
  expect(changeByte('abc羽毛球😀')).toBe(3 + 6 + 4)
  expect(spliceTitleByLength('羽毛球俱乐部', 10)).toBe('羽毛球')
  // 'ab' takes 2 bytes and the emoji 4, so a limit of 5 stops before it.
  expect(spliceTitleByLength('ab😀c', 5)).toBe('ab')
  expect(spliceTitleByLength('ab😀c', 7)).toBe('ab😀c')
})

it('copies records at every level, so that a changed copy leaves its source alone', () => {
  const fn = () => 1
  const source = { list: [{ a: 1 }, null], date: new Date(), fn, missing: undefined }
  const copy = deepClone(source)
  // A date has no entries of its own to copy, so it becomes an empty record.
  expect(copy).toEqual({ ...source, date: {} })
  copy.list[0]!.a = 2
  expect(source.list[0]!.a).toBe(1)
})

it('runs a throttled call at once and drops those that follow too soon', () => {
  vi.useFakeTimers()
  const fn = vi.fn()
  const throttled = throttle(fn)
  // The calls fall at 0, 200 and 350 ms. The dropped second one does not restart the wait of 300
  // ms, so the third runs.
  for (const pause of [0, 200, 150]) {
    vi.advanceTimersByTime(pause)
    throttled('a', pause)
  }
  expect(fn.mock.calls).toEqual([[['a', 0]], [['a', 150]]])
})

it('reads protected phone numbers and leaves everything else as it is', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect(decryptPhone(encodePhone('13812345678', config.phoneCodingKey))).toBe('13812345678')
  expect(warn).not.toHaveBeenCalled()
  const foreign = encodePhone('13812345678', 'another key')
  expect([foreign, '13812345678', '', null].map(decryptPhone)).toEqual([foreign, '13812345678', '', null])
  // Joining the calls turns a logged error into its text, which must not carry the number.
  expect(warn.mock.calls.join()).not.toContain('138')
})
