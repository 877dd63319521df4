/*
 * Creates the blank data of an entrant and finds the first thing missing in it, personal data
 * before the organiser's questions.
 */
import type { ActivityRemarkItem } from '@/api/activity'
import type { CompetitionMember } from '@/api/competition'
import { ID_KIND } from '@/common/enums'

export type Entrant = Required<CompetitionMember>

/** With a place for the answer to each question of the organiser. */
export const newEntrant = (questions: ActivityRemarkItem[]): Entrant => ({
  cardType: ID_KIND.residentCard,
  realName: '',
  idNumber: '',
  sex: null,
  birthday: null,
  memberRemarkList: questions.map(({ id = '', remarkName, remarkExample }) => ({
    keyId: id,
    key: remarkName,
    value: '',
    placeVlaue: remarkExample ?? '',
  })),
})

/** What is missing; undefined when nothing is. */
export function findFault({ cardType, realName, idNumber, sex, birthday, memberRemarkList }: Entrant) {
  const isPassport = cardType === ID_KIND.passport
  if (!realName) return '请输入姓名'
  // Compared with null because 0 is a valid choice, which `!sex` would refuse.
  if (sex === null) return '请选择性别'
  if (!idNumber) return isPassport ? '请输入护照号' : '请输入身份证号'
  // With a resident card `birthday` may stay null.
  if (isPassport && !birthday) return '请选择出生日期'
  const open = memberRemarkList.find(({ value }) => !value)
  // `find` gives undefined once each question has an answer, and `&&` passes that on as "nothing
  // missing".
  return open && `${open.key}不能为空`
}
