/*
 * Takes a person into the identity form and back, and checks that nothing is lost on the way.
 */
import { expect, it } from 'vitest'
import { identityOf, personOf } from './insuredPerson'

const person = { memberType: 1, nickName: '晴天' } as const

// A woman's 0 must survive as a value, unlike the null of an unknown sex. A missing certificate
// type comes back as "01".
it.each([
  ['01', '男', 1, 1],
  ['02', '女', 2, 0],
  ['', '', 1, null],
])('%s and "%s" of the server are %s and %s in the form', (certificateType, sex, cardType, xbSex) => {
  const identity = identityOf({ ...person, certificateType, sex, name: '许晴', certificateContent: 'E1' })
  expect(identity).toEqual({ cardType, xbSex, realName: '许晴', idNumber: 'E1', birthday: null })
  expect(personOf(person, identity)).toEqual({
    ...person,
    certificateType: certificateType || '01',
    sex,
    name: '许晴',
    certificateContent: 'E1',
    birthday: '',
    checked: true,
    isEncryptionShow: false,
  })
})
