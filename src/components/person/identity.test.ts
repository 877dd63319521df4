/*
 * Checks that an empty name and a null birthday leave the old values, while 0 replaces null and an
 * absent cardType becomes 1.
 */
import { expect, it } from 'vitest'
import { fillIdentity, newIdentity } from './identity'

it('keeps what the new record does not know; 0 is a sex', () => {
  const identity = { ...newIdentity(), realName: '许晴', birthday: '1993-05-12' }
  fillIdentity(identity, { realName: '', birthday: null, xbSex: 0, idNumber: 'E1' })
  expect(identity).toEqual({ cardType: 1, realName: '许晴', birthday: '1993-05-12', xbSex: 0, idNumber: 'E1' })
})
