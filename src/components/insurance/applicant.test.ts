/*
 * Checks the form rules for who takes out an insurance: which fault an applicant gets, and how
 * stored data merges into what was typed. The rows give the fault first for anybody, then for
 * adults only.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { applicantOf, fillApplicant, findFault, newApplicantForm } from './applicant'

afterEach(() => void vi.useRealTimers())

/**
 * With the clock below, a birthday of 20081222 is exactly 18 years back: 20261222 - 20081222 =
 * 180000 passes, while 20081223 leaves 179999.
 */
const MINOR = '未成年人无法成为投保人'
const WRONG = '请输入正确的身份证号'

it.each([
  ['33010620081222123x', undefined, undefined],
  ['330106200812231234', undefined, MINOR],
  // Born in 1908.
  ['330106081222123', undefined, undefined],
  ['330106200813221234', WRONG, WRONG],
  ['33010620081222123A', WRONG, WRONG],
])('%s: %s where anybody may insure, %s where only adults may', (insCredentials, fault, faultOfAdults) => {
  vi.useFakeTimers({ now: new Date('2026-12-22T08:00:00') })
  const applicant = { insType: '1', insName: '许晴', insCredentials, insPhone: '138' } as const
  expect([findFault(applicant), findFault(applicant, true)]).toEqual([fault, faultOfAdults])
})

it('asks of a company nothing but that all is filled in', () => {
  const company = { insType: '2', insName: '甲&乙公司', insCredentials: '9', insPhone: '1' } as const
  expect(findFault(company, true)).toBeUndefined()
  expect(findFault({ ...company, insPhone: '' })).toBe('请正确填写信息')
})

it('keeps what was typed for each type; only the phone gives way to a stored one', () => {
  const form = newApplicantForm({ insType: '1', insName: '许晴', insPhone: '1' })
  form.insType = '2'
  form.named[2].insName = '甲公司'
  fillApplicant(form, '2', { insName: '乙公司', insCredentials: '91', insPhone: '2' })
  // The typed name stays, the empty number takes 91, and phone 2 replaces 1.
  expect(applicantOf(form)).toEqual({ insType: '2', insName: '甲公司', insCredentials: '91', insPhone: '2' })
  // An empty reply must not wipe the shared phone.
  fillApplicant(form, '1', {})
  form.insType = '1'
  expect(applicantOf(form)).toEqual({ insType: '1', insName: '许晴', insCredentials: '', insPhone: '2' })
})
