/*
 * Checks the parts of an activity form with pure functions that return a message for the user, or
 * undefined when nothing is wrong. The order of the tests decides which message shows when several
 * fields are at fault. Amounts and counts may be typed text, so they go through `Number` before
 * they are compared.
 */
import type { ActivityGroupForm, ActivityProject, ActivitySettings, TrackActConfig } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { isEmptyNotZero } from '@/libs/tool'

// What the forms to publish and to edit an activity check alike. Each gives the first fault, as the user reads it.

export const isMissing = (value: unknown) => !isEmptyNotZero(value)

const HIGHEST_FEE = 5000
/**
 * An empty string gives 0 and an undefined fee gives NaN, so both count as free, like "0" or
 * "0.00".
 */
const isFree = ({ applyAmount }: ActivityGroupForm) => !Number(applyAmount)

type Discounts = Pick<
  ActivitySettings,
  | 'paymentType'
  | 'isFemaleDiscount'
  | 'femaleDiscountAmount'
  | 'isEarlyDiscount'
  | 'earlyDiscountAmount'
  | 'earlyDay'
  | 'earlyTime'
>

export function discountFault(form: Discounts) {
  if (form.isFemaleDiscount && isMissing(form.femaleDiscountAmount)) return '请输入女士优惠金额'
  // An early discount left switched on under another payment type is passed over, so its empty
  // fields do not block the form. The discount for women above is checked for every payment type.
  if (form.paymentType !== PAYMENT.prepaid || !form.isEarlyDiscount) return
  if (isMissing(form.earlyDiscountAmount)) return '请输入早鸟减免金额'
  if (isMissing(form.earlyDay) || isMissing(form.earlyTime)) return '请选择早鸟时间段'
}

interface FreePlay extends Pick<ActivitySettings, 'paymentType' | 'freePlayCount'> {
  isGrouped: boolean
  groups: ActivityGroupForm[]
  /** How many people can sign up. */
  places: number
}

export function freePlayFault({ paymentType, freePlayCount, isGrouped, groups, places }: FreePlay) {
  if (!Number(freePlayCount)) return '免费玩名额不能为空或0'
  // There is nothing to compare without a group, and `groups[0]!` below relies on this exit.
  if (!groups.length) return
  const isPrepaid = paymentType === PAYMENT.prepaid
  const isTooMany = Number(freePlayCount) > places
  if (isGrouped) {
    // One free group is enough to refuse. The fee is tested before the places here, the other way
    // round when there are no groups.
    if (isPrepaid && groups.some(isFree)) return '开启免费玩后每个小组的报名费用都不可为0'
    return isTooMany ? '免费玩名额不可大于各小组报名人数之和' : undefined
  }
  if (isTooMany) return '免费玩名额不可大于报名人数'
  if (isPrepaid && isFree(groups[0]!)) return '开启免费玩后报名费用不可为0'
}

/** The two limits of a match between teams. */
export function teamsFault(maxMemberCount: unknown, maxTeamCount: unknown, groupCount: number) {
  if (isMissing(maxMemberCount)) return '请输入每队人数上限'
  if (Number(maxTeamCount) < 2) return '至少需要有2支队伍'
  if (groupCount > Number(maxTeamCount)) return '小组数量不能大于队伍数上限'
}

interface GroupRules {
  isGrouped: boolean
  /** What the fee of a group is called; nothing where there is none to type. */
  feeOf: (group: ActivityGroupForm) => string | undefined
  /** Of a match between teams: a group is one. */
  maxMemberCount?: unknown
}

export function groupsFault(groups: ActivityGroupForm[], { isGrouped, feeOf, maxMemberCount }: GroupRules) {
  if (!groups.length) return '至少创建一个分组！'
  for (const [index, group] of groups.entries()) {
    const prefix = isGrouped ? `小组${index + 1}` : ''
    if (isGrouped && isMissing(group.groupName)) return `${prefix}小组名称不能为空！`
    // An empty `needMemberNum` counts as 0 here and is caught by the next test. With a limit of
    // 10, 12 is refused and 10 passes.
    if (isGrouped && maxMemberCount !== undefined && Number(group.needMemberNum) > Number(maxMemberCount)) {
      return `${prefix}报名人数不能大于每队人数上限`
    }
    if (isMissing(group.needMemberNum)) return `${prefix}报名人数不能为空！`
    const fee = feeOf(group)
    if (!fee) continue
    // This has to come before the bounds: `Number('')` is 0 and would pass both. The bounds are
    // inclusive, so 0 and 5000 are accepted.
    if (isMissing(group.applyAmount)) return `${prefix}${fee}不能为空！`
    if (Number(group.applyAmount) < 0) return `${prefix}${fee}不能小于0元`
    if (Number(group.applyAmount) > HIGHEST_FEE) return `${prefix}${fee}不能大于${HIGHEST_FEE}元`
  }
}

export function trackFault(config: TrackActConfig, projects: ActivityProject[]) {
  // The discount rows count only while the switch is on; `newTrackConfig` starts with one empty
  // row, which would otherwise be reported.
  if (config.isMultiDiscount) {
    for (const [index, { projectCount, preferentialAmount }] of config.trackActConfigItemList.entries()) {
      if (isMissing(projectCount)) return `请输入多项优惠第${index + 1}条项目数`
      if (isMissing(preferentialAmount)) return `请输入多项优惠第${index + 1}条减免金额`
    }
  }
  if (isMissing(config.maxProjectCount)) return '请输入最多可报名项目数'
  if (isMissing(config.needNum)) return '请输入报名项目人数'
  for (const [index, project] of projects.entries()) {
    const name = `项目${index + 1}`
    if (isMissing(project.sysProjectId)) return `请选择${name}项目名称`
    if (isMissing(project.projectAmount)) return `请输入${name}报名费用`
    // `toggleSex` returns null once the last chosen sex is tapped off, so a project can come back
    // to this state.
    if (isMissing(project.limitSex)) return `请选择${name}可参与性别`
    if (!project.limitGroupList.length) return `请选择${name}可参与组别`
  }
}

export function contactFault({
  contactPerson,
  phone,
  wxCode,
}: Pick<ActivitySettings, 'contactPerson' | 'phone' | 'wxCode'>) {
  // The three are reported one at a time, so a missing `wxCode` shows only when the other two are
  // filled in.
  if (isMissing(contactPerson)) return '联系人不能为空'
  if (isMissing(phone)) return '手机号不能为空'
  if (isMissing(wxCode)) return '微信号不能为空'
}
