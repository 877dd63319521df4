/*
 * Checks the way from a stored record to the form and back, and the first fault that each step of
 * the form reports. The cases vary one valid record, `STORED`.
 */
import { expect, it } from 'vitest'
import type { AdminClub } from '@/api/activity'
import { COACH_OWNER } from '@/common/enums'
import { sizeText } from './clubConfig'
import { formOf, listingFault, papersFault, toBody } from './listingForm'

const { institution, club } = COACH_OWNER
/**
 * The name has exactly 20 characters, the longest allowed, so the single one added in a case below
 * makes it too long.
 */
const STORED = {
  id: 3,
  clubId: 2,
  institutionName: '二十个字的机构名称二十个字的机构名称整好',
  sportIds: '1,27',
  areas: '西湖区,拱墅区',
  addressSelectionTypes: '0,2',
  city: '杭州市',
  coachAddressDtos: [{ id: 1, address: '浙大路38号', latitude: 30, longitude: 120 }],
  phone: '13800000007',
  managerPhone: '13800000007',
  institutionImg: 'door/1.jpg',
}

it('sends what it was given, with whole addresses of its pictures', () => {
  // `clubId` is taken out of the expectation because the body of an institution does not carry it.
  const { clubId, ...stored } = STORED
  const institutionImg = expect.stringMatching(/.+door\/1\.jpg$/)
  expect(toBody(formOf({ ...stored, clubId }), institution)).toMatchObject({ ...stored, institutionImg })
})

it.each([
  [{}, undefined],
  [{ institutionName: `${STORED.institutionName}多` }, '机构名称长度不能超过20个字'],
  [{ addressSelectionTypes: '' }, '请选择地点选择方式'],
  [
    { coachAddressDtos: [...STORED.coachAddressDtos, { address: '', latitude: '', longitude: '' }] },
    '授课地点不可为空',
  ],
  [{ phone: '12800000007' }, '请输入正确的联系电话'],
  [{ managerPhone: '' }, '请输入负责者手机号'],
  [{ managerPhone: '1380000000' }, '请输入正确的负责人电话'],
])('finds what is wrong with %o', (changes, fault) => {
  // The case without changes proves `STORED` faultless, so each other fault comes from its change
  // alone.
  expect(listingFault(formOf({ ...STORED, ...changes }), institution)).toBe(fault)
})

it.each([
  [500, 60, '不符合'],
  [501, 51, '符合'],
  [900, 50, '不符合'],
])('a club with %i members and %i activities: %s', (memberCount, activityCount, word) => {
  const size = { memberCount, activityCount } as AdminClub
  expect(sizeText(size)).toContain(`场。${word}【成员需大于500人`)
  // Three characters are enough to recognise `TOO_SMALL`; a club of sufficient size must have no
  // fault at all.
  expect(listingFault(formOf(STORED), club, size)?.slice(0, 3)).toBe(word === '符合' ? undefined : word)
})

it('only an institution needs a licence', () => {
  // With both sides of the identity card given, only the licence can still be missing.
  const form = { ...formOf(STORED), idCardStart: 'a', idCardEnd: 'b' }
  expect([papersFault(form, institution), papersFault(form, club)]).toEqual(['请上传营业执照', undefined])
})
