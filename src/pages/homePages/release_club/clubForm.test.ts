/*
 * Checks that `findFault` gives the first fault of a club form, by changing single fields of a
 * complete one.
 */
import { expect, it } from 'vitest'
import { findFault, formOf } from './clubForm'

const COMPLETE = {
  ...formOf({
    clubName: '晴天羽毛球社',
    bgImg: 'a',
    clubAvatar: 'b',
    sportIds: '1,27',
    address: '杭州市',
    synopsis: '来',
  }),
  contactPerson: '晴天',
  phone: '13800000007',
  wxCode: 'qingtian',
}

// At two per Chinese character, 11 make 22 and the emoji still fits into 26; 12 make 24 and it no
// longer does.
it.each([
  [{}, undefined],
  [{ bgImg: '', clubName: '' }, '俱乐部背景图不能为空'],
  [{ clubName: '十一个汉字的俱乐部名称🏸' }, undefined],
  [{ clubName: '十二个汉字的俱乐部名称呀🏸' }, '俱乐部名称最多13个汉字'],
  [{ sportIds: '' }, '请选择俱乐部品类'],
  [{ wxCode: '' }, '微信号不能为空'],
])('a club with %o: %s', (fields, fault) => {
  expect(findFault({ ...COMPLETE, ...fields })).toBe(fault)
})
