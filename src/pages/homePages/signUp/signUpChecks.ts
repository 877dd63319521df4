import type { ActivityGroup, ChosenClubMember, OpenProjects, SignUpProject } from '@/api/activity'
import type { InsuredIdentity, RemarkAnswer } from '@/api/common'
import { ID_KIND } from '@/common/enums'
import type { Flag } from '@/common/request'
import { fairlyLevel, LEVEL_FIT } from '@/libs/sportLevel'
import { isEmptyNotZero, isResidentId } from '@/libs/tool'
import { GROUP_STATE } from '@/components/member/groupModule'

// What keeps somebody from signing up: each check gives the first message, or nothing.

interface IdentityRules {
  isRealName?: Flag
  isBuyInsure?: Flag
}

/** The identity of a person who signs up, or is signed up by a friend. */
export function checkIdentity(identity: InsuredIdentity, { isRealName, isBuyInsure }: IdentityRules) {
  const { cardType, realName, idNumber, xbSex, birthday } = identity
  if ((isRealName || isBuyInsure) && !realName) return '请输入真实姓名'
  if (!isBuyInsure) return
  if (cardType !== ID_KIND.passport) return isResidentId(idNumber) ? undefined : '请输入正确的身份证号'
  if (!idNumber) return '请输入护照号'
  if (!isEmptyNotZero(xbSex)) return '请选择性别'
  if (!birthday) return '请选择出生日期'
}

/** The signer's own: names on resident cards are Chinese. */
export function ruleInsureAndRname(identity: InsuredIdentity, rules: IdentityRules) {
  const isNamedWrong =
    rules.isBuyInsure && identity.cardType !== ID_KIND.passport && /[a-z]/i.test(identity.realName ?? '')
  return checkIdentity(identity, rules) ?? (isNamedWrong ? '请输入正确的姓名' : undefined)
}

/** The chosen group, and whether the signer fits in; one without a level is asked for it later. */
export function sigupVerify(
  group: ActivityGroup | undefined,
  groupState?: number,
  signer?: { level?: number | string | null; sex?: number | null },
) {
  if (!group) return '请选择分组！'
  if (groupState === GROUP_STATE.full) return '当前分组成员已满，无法报名！'
  if (signer?.level && fairlyLevel(group, signer.level, signer.sex) !== LEVEL_FIT.within)
    return '用户级别不符，无法报名！'
}

/** In athletics projects take the place of groups. */
export function verifyProjects(chosen: SignUpProject[], { maxProjectCount }: Partial<OpenProjects>) {
  if (!chosen.length) return '请选择项目！'
  if (maxProjectCount && chosen.length > maxProjectCount) return `最多可报名${maxProjectCount}个项目！`
}

/** The organiser's questions must all be answered. */
export function checkRemarks(answers: Pick<RemarkAnswer, 'value'>[]) {
  return answers.every(({ value }) => isEmptyNotZero(value)) ? undefined : '请填写备注信息'
}

/** By every chosen club member. */
export function ruleEraListRemark(members: Pick<ChosenClubMember, 'memberRemarkList'>[]) {
  return checkRemarks(members.flatMap(({ memberRemarkList }) => memberRemarkList ?? { value: '' }))
}
