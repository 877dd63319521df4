import { expect, it } from 'vitest'
import { fillIdentity, maskIdentity, newIdentity } from './identity'

it('shows of an identity no more than its owner needs to know it', () => {
  const shown = (cardType: 1 | 2, realName: string, idNumber: string) =>
    Object.values(maskIdentity({ cardType, realName, idNumber }))
  expect(shown(1, '许晴', '33010619930512122X')).toEqual(['33***************X', '*晴'])
  expect(shown(1, '许', '110105200508150')).toEqual(['11***************0', '许'])
  expect(shown(2, 'Anna', 'E12345678')).toEqual(['**2345***', '***a'])
  expect(shown(2, '', 'E1234')).toEqual(['*****', ''])
})

it('keeps what the new record does not know; 0 is a sex', () => {
  const identity = { ...newIdentity(), realName: '许晴', birthday: '1993-05-12' }
  fillIdentity(identity, { realName: '', birthday: null, xbSex: 0, idNumber: 'E1' })
  expect(identity).toEqual({ cardType: 1, realName: '许晴', birthday: '1993-05-12', xbSex: 0, idNumber: 'E1' })
})
