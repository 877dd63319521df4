/*
 * Tests the order in which `findFault` asks for what an entrant lacks. Each row lays its changes
 * over `filled`, which has everything but an answer to the organiser's question.
 */
import { expect, test } from 'vitest'
import { type Entrant, findFault, newEntrant } from './entrant'

const filled: Entrant = {
  ...newEntrant([{ id: 1, remarkName: '参赛服尺码', remarkExample: 'L' }]),
  realName: '小鹿',
  sex: 0,
  idNumber: 'E12345678',
}
/**
 * Only the first row uses it. The others leave the question open, which shows that it is asked
 * last.
 */
const answered = filled.memberRemarkList.map((answer) => ({ ...answer, value: 'M' }))

test.each<[changes: Partial<Entrant>, fault: string | undefined]>([
  [{ memberRemarkList: answered }, undefined],
  [{ realName: '', sex: null }, '请输入姓名'],
  [{ sex: null, idNumber: '' }, '请选择性别'],
  [{ idNumber: '' }, '请输入身份证号'],
  [{ cardType: 2, idNumber: '' }, '请输入护照号'],
  [{ cardType: 2 }, '请选择出生日期'],
  [{ cardType: 2, birthday: '1993-05-12' }, '参赛服尺码不能为空'],
])('an entrant with %o: %s', (changes, fault) => {
  expect(findFault({ ...filled, ...changes })).toBe(fault)
})
