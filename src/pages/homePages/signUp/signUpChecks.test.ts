/*
 * Checks the messages that keep somebody from signing up, and that `undefined` comes back where
 * nothing does. The identity cases change one field of a complete resident card or passport at a
 * time, so each message can be traced to that field.
 */
import { expect, it } from 'vitest'
import type { ActivityGroup } from '@/api/activity'
import type { InsuredIdentity } from '@/api/common'
import { GROUP_STATE } from '@/components/member/groupModule'
import { checkIdentity, ruleEraListRemark, ruleInsureAndRname, sigupVerify, verifyProjects } from './signUpChecks'

const INSURED = { isBuyInsure: 1 }
const CARD: InsuredIdentity = { cardType: 1, realName: '许晴', idNumber: '330106199305121228' }
/**
 * `xbSex` is 0 on purpose: it is a valid answer and must not be taken for a missing one.
 */
const PASSPORT: InsuredIdentity = {
  cardType: 2,
  realName: 'Anna Li',
  idNumber: 'E12345678',
  xbSex: 0,
  birthday: '1993-05-12',
}

it('asks for the identity that the activity needs', () => {
  expect(checkIdentity({ realName: '' }, {})).toBeUndefined()
  expect(checkIdentity({ realName: '' }, { isRealName: 1 })).toBe('请输入真实姓名')
  // A real name alone asks for no document, and Latin letters pass.
  expect(checkIdentity({ realName: 'Li' }, { isRealName: 1 })).toBeUndefined()
  expect(checkIdentity({ ...CARD, idNumber: '1' }, INSURED)).toBe('请输入正确的身份证号')
  expect(checkIdentity({ ...PASSPORT, idNumber: '' }, INSURED)).toBe('请输入护照号')
  expect(checkIdentity({ ...PASSPORT, xbSex: null }, INSURED)).toBe('请选择性别')
  expect(checkIdentity({ ...PASSPORT, birthday: '' }, INSURED)).toBe('请选择出生日期')
  expect(ruleInsureAndRname(PASSPORT, INSURED)).toBeUndefined()
  // Only the signer's own check refuses Latin letters, and only on a resident card; the passport
  // above passes with them.
  expect(ruleInsureAndRname({ ...CARD, realName: '许Q' }, INSURED)).toBe('请输入正确的姓名')
  expect(ruleInsureAndRname(CARD, INSURED)).toBeUndefined()
})

it('lets in who finds a place in a group of his level', () => {
  const group = {
    maleLevelLower: 2,
    maleLevelUpper: 4,
    femaleLevelLower: 1,
    femaleLevelUpper: 3,
  } as ActivityGroup
  expect(sigupVerify(undefined, GROUP_STATE.open)).toBe('请选择分组！')
  // Level 3 would fit the men's range of 2 to 4, so it is the full group that refuses.
  expect(sigupVerify(group, GROUP_STATE.full, { level: 3, sex: 1 })).toBe('当前分组成员已满，无法报名！')
  // A group with a queue still lets people in, and the upper level belongs to the range.
  expect(sigupVerify(group, GROUP_STATE.queue, { level: 4, sex: 1 })).toBeUndefined()
  // The same level 4 is too high here, since the women's range ends at 3.
  expect(sigupVerify(group, GROUP_STATE.open, { level: 4, sex: 0 })).toBe('用户级别不符，无法报名！')
  // Without a signer only the group and its state are checked.
  expect(sigupVerify(group, GROUP_STATE.open)).toBeUndefined()
})

it('counts the projects, and the answers of all members', () => {
  const projects = [1, 2, 3].map((sysProjectId) => ({ sysProjectId, sysProjectName: '', projectAmount: 0 }))
  expect(verifyProjects([], { maxProjectCount: 2 })).toBe('请选择项目！')
  expect(verifyProjects(projects, { maxProjectCount: 2 })).toBe('最多可报名2个项目！')
  const answers = (...values: string[]) => ({
    memberRemarkList: values.map((value) => ({ keyId: 1, key: '', value })),
  })
  expect(ruleEraListRemark([answers('a'), answers('b', 'c')])).toBeUndefined()
  // The answers of all members are put into one list, so a single empty one is enough to fail.
  expect(ruleEraListRemark([answers('a'), answers('b', '')])).toBe('请填写备注信息')
  // A member without any list counts as one empty answer; otherwise he would pass unasked.
  expect(ruleEraListRemark([{}])).toBe('请填写备注信息')
})
