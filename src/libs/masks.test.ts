/*
 * Pins the exact masked texts, including those of values too short to have a middle part.
 */
import { expect, it } from 'vitest'
import { maskCredentials, maskIdentity, maskName, maskPhoneNumber } from './masks'

it('shows of an identity no more than its owner needs to know it', () => {
  const shown = (cardType: 1 | 2, realName: string, idNumber: string) =>
    Object.values(maskIdentity({ cardType, realName, idNumber }))
  // The stars are 15 whatever the length, so a number of 15 digits also comes out with 18
  // characters.
  expect(shown(1, '许晴', '33010619930512122X')).toEqual(['33***************X', '*晴'])
  expect(shown(1, '许', '110105200508150')).toEqual(['11***************0', '许'])
  // Two characters in front and three at the end are hidden; of five none is left to show.
  expect(shown(2, 'Anna', 'E12345678')).toEqual(['**2345***', '***a'])
  expect(shown(2, '', 'E1234')).toEqual(['*****', ''])
})

it('shows of an applicant the begin of his name and the end of his number', () => {
  expect(maskName('欧阳小北')).toBe('欧***')
  expect(maskCredentials('330106199305121228')).toBe('**************1228')
  expect([maskName(), maskCredentials()]).toEqual(['', ''])
})

it('masks only what has the length of a phone number', () => {
  expect(maskPhoneNumber('电话13812345678')).toBe('电话138****5678')
  expect(maskPhoneNumber('1381234567')).toBe('1381234567')
})
