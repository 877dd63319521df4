/*
 * Checks the rules of the coach form without a page: the faults of each step, what is sent, which
 * request each button makes, and how stored ids come back into the form. Entries are built from
 * empty fields plus a few changes, so each case names only what matters to it. The employer
 * decides much of the outcome, because it makes more fields required and limits the places.
 */
import { expect, it } from 'vitest'
import type { CoachDetail, InstitutionDetail, TeachingPlace } from '@/api/coach'
import { COACH_OWNER, REVIEW } from '@/common/enums'
import { type CoachFields, type Employer, type Entry, fieldsOf, takeStored, toBody } from './coachForm'
import { saveOf, STEP_FAULTS } from './coachSteps'

/**
 * Type 1 marks a place of the employer, type 0 one of the coach's own.
 */
const place = (id: number, type: 0 | 1, address: string): TeachingPlace => ({
  id,
  type,
  targetId: id,
  address,
  latitude: 30,
  longitude: 120,
})
/**
 * Offers two addresses. 已撤销的地点 is not among them and so counts as given up.
 */
const listing = {
  id: 3,
  city: '杭州市',
  coachAddressDtos: [place(1, 1, '浙大路'), place(2, 1, '黄龙路')],
} as InstitutionDetail

/**
 * Without a kind the coach stands on his own. With one, fieldsOf already fills in the city of the
 * listing and the year 2020, which is why no case below complains about the year.
 */
function entryOf(kind: Employer['kind'] | undefined, changes: Partial<CoachFields>): Entry {
  const employer = kind && { kind, listing }
  return { employer, form: { ...fieldsOf({}, employer), ...changes } }
}

const { club, institution } = COACH_OWNER
const TAUGHT = { sportId: 1, city: '杭州市', areas: ['西湖区'] }
/**
 * The zeros are real choices and must not be taken for empty. Places and fees are still missing,
 * so the cases can add them one by one.
 */
const FULL = { ...TAUGHT, objects: [0], placeMode: 0 }
/**
 * Has no album, which passes for a first application but not for a coach with an employer.
 */
const PERSON = { realName: '张三', nickName: '三哥', avatar: 'a', phone: '13900000000', idNumber: '33010619930512122x' }

it.each<[Employer['kind'] | undefined, number, Partial<CoachFields>, string | undefined]>([
  // A first application asks for less than an employer does.
  [undefined, 1, TAUGHT, undefined],
  [institution, 1, TAUGHT, '请选择授课对象'],
  [institution, 1, FULL, '请选择授课地点'],
  [institution, 1, { ...FULL, places: [place(9, 0, '已撤销的地点')] }, '请选择授课地点'],
  [institution, 1, { ...FULL, places: [place(1, 1, '浙大路')] }, '请选择授课模式和收费标准'],
  [institution, 2, {}, '请输入教练资质证书名称'],
  [club, 2, {}, undefined],
  [club, 2, { qualificationCertificate: '指导员' }, '请补充完整教练资质信息'],
  [undefined, 2, { qualificationCertificate: '字'.repeat(21) }, '教练资质证书名称最多20个字'],
  [club, 2, { athleteLevel: 0 }, '请上传运动员等级证书'],
  [undefined, 3, PERSON, undefined],
  [undefined, 3, { ...PERSON, phone: '12900000000' }, '请输入有效的手机号码'],
  [undefined, 3, { ...PERSON, idNumber: '3301061993051212' }, '请输入有效的身份证号码'],
  [institution, 3, PERSON, '请上传个人相册'],
])('of %s, step %i with %o: %s', (kind, step, changes, fault) => {
  // Steps count from 1, the checks from 0. Each check returns only its first fault, so a case has
  // to satisfy everything asked before the one it expects.
  expect(STEP_FAULTS[step - 1]!(entryOf(kind, changes))).toBe(fault)
})

it("turns places of the employer into the coach's own, and drops what the employer gave up", () => {
  const places = [place(1, 1, '浙大路'), place(7, 0, '黄龙路'), place(8, 0, '已撤销的地点')]
  const { coachAddressDtos } = toBody(entryOf(club, { places }))
  // The first place belonged to the employer: it keeps its address but loses both ids and changes
  // to type 0. The second is already the coach's own at an offered address and stays as it is. The
  // third has an address that the listing lacks.
  expect(coachAddressDtos).toEqual([
    { ...place(1, 0, '浙大路'), id: undefined, targetId: undefined },
    place(7, 0, '黄龙路'),
  ])
})

it('keeps 0 as a choice, and sends only the ways of teaching that are on', () => {
  // The empty year belongs to a stored record, so it falls back to 2020, while the zeros have to
  // survive.
  const info = {
    ...{ id: 5, sportId: 1, status: REVIEW.approved, objects: '0', city: '', areas: '西湖区、拱墅区' },
    ...{
      employmentYear: '',
      addressSelectionType: 0,
      athleteLevel: 0,
      feeStandardsList: [{ id: 1, type: 2, duration: 60, price: 80 }],
    },
  }
  const body = toBody({ info, form: fieldsOf(info) })
  expect(body).toMatchObject({
    addressSelectionType: '0',
    athleteLevel: 0,
    areas: '西湖区、拱墅区',
    employmentYear: '2020',
  })
  // The form holds a row for each way of teaching, but only the stored type 2 is active. An array
  // must match in length too, so an extra row would fail.
  expect(body.feeStandardsList).toMatchObject([{ id: 1, type: 2, price: 80 }])
})

it.each([
  ['a first application', undefined, undefined, ['', 'store', 'submit']],
  ['a stored one', undefined, REVIEW.saved, ['', 'store', 'submit']],
  ['a rejected one', undefined, REVIEW.rejected, ['', '', 'sendAgain']],
  ['one under review', undefined, REVIEW.underReview, ['edit', 'edit', 'edit']],
  ['an approved one', undefined, REVIEW.approved, ['edit', 'edit', 'edit']],
  ['a new coach of a club', club, undefined, ['', '', 'add']],
  ['an approved coach of a club', club, REVIEW.approved, ['', '', 'update']],
])('the buttons of %s', (_, kind, status, saves) => {
  const entry = { ...entryOf(kind, {}), info: status === undefined ? undefined : ({ id: 5, status } as CoachDetail) }
  // The three entries are steps 1 to 3; an empty text stands for a button that sends nothing.
  expect([1, 2, 3].map((step) => saveOf(entry, step) ?? '')).toEqual(saves)
})

it('keeps what is not stored yet when another step was saved', () => {
  const honour = { type: 0, honorCertificateName: '省赛冠军', honorCertificateImg: 'a' }
  // Neither the honour nor the place has an id yet, as both were just typed in.
  const entry = entryOf(undefined, { honours: [honour], places: [{ ...place(0, 0, '浙大路'), id: undefined }] })
  // The reply knows the place but no honours. The place takes over id 7, and the honour has to
  // stay in the form rather than vanish with the missing list.
  takeStored(entry, { id: 5, addressList: [place(7, 0, '浙大路')] } as CoachDetail)
  expect(entry.form).toMatchObject({ honours: [honour], places: [{ id: 7, address: '浙大路' }] })
})
