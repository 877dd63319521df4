/*
 * Finds the first thing wrong in a competition form and words it for the user. `findFault` goes
 * through the basics, the related organisations, the projects with their groups, and the contact,
 * in this order. Each check returns a message or undefined, and `??` moves on only at undefined,
 * so nothing after the first fault is looked at. `ruleInfo` adds the toast and turns the outcome
 * into yes or no.
 */
import type { CompetitionProjectForm } from '@/api/competition'
import { COMPETITION, ORGANIZER } from '@/common/enums'
import { showToast } from '@/common/util'
import { contactFault, isMissing } from '@/components/activity/form/checks'
import type { CompetitionFields, Rules } from './competitionRecord'

/** Whether the form may be sent; if not, the user is told what is missing first. */
export function ruleInfo(form: CompetitionFields) {
  const fault = findFault(form)
  if (fault) void showToast(fault)
  return !fault
}

/**
 * Shows nothing itself, so it can be called without a toast appearing.
 */
export function findFault(form: CompetitionFields) {
  const { competitionDo: rules, projectInfoList } = form
  const isTeam = rules.competitionType === COMPETITION.team
  return (
    basicFault(form) ??
    firstFault(rules.relatedOrganizationList, organisationFault) ??
    firstFault(projectInfoList, (project, number) => projectFault(project, number, isTeam)) ??
    contactFault(form)
  )
}

function basicFault({
  activityAvatar,
  activityTitle,
  organizeType,
  clubId,
  placeDo,
  competitionDo,
}: CompetitionFields) {
  if (isMissing(activityAvatar)) return '请上传比赛封面图'
  if (isMissing(activityTitle)) return '标题不能为空'
  // `clubId` may stay null as long as somebody other than a club organises.
  if (organizeType === ORGANIZER.club && isMissing(clubId)) return '请选择俱乐部'
  if (isMissing(placeDo.placeName)) return '请选择比赛地点'
  if (isMissing(competitionDo.competitionStartTime)) return '请选择比赛时间'
  if (isMissing(competitionDo.listPublicityStartTime)) return '请选择名单公示时间'
  if (isMissing(competitionDo.applyStartTime)) return '请选择报名时间'
  if (isMissing(competitionDo.multiProjectNum)) return '请输入可兼项目数'
}

function organisationFault({ key, value }: Rules['relatedOrganizationList'][number], number: number) {
  if (isMissing(key)) return `请输入相关机构${number}经办单位`
  if (isMissing(value)) return `请输入相关机构${number}单位名称`
}

function projectFault(project: CompetitionProjectForm, number: number, isTeam: boolean) {
  if (isMissing(project.projectName)) return `请选择项目${number}项目名称`
  // An amount of 0 passes, since a project may be free of charge; only an empty field is asked
  // for.
  if (isMissing(project.projectAmount)) return `请输入项目${number}成员报名费用`
  // Without teams there are no captains, so their fee may stay empty.
  if (isTeam && isMissing(project.leaderAmount)) return `请输入项目${number}队长报名费用`
  return firstFault(project.groupInfoList, ({ id, groupName, needNum }, place) => {
    // Nobody could enter a group without places, and those of a published one can't be changed any more.
    const hasPlaces = id || Number(needNum) > 0
    // `number` is that of the project and `place` that of the group within it: an empty second
    // group in the first project gives 项目1第2小组. A group with an `id` is excused from the count,
    // but not from its name.
    return isMissing(groupName) || !hasPlaces ? `请输入完善项目${number}第${place}小组信息` : undefined
  })
}

/** Entries are counted from 1. */
function firstFault<Entry>(entries: Entry[], faultOf: (entry: Entry, number: number) => string | undefined) {
  // `entries()` starts at 0, hence the `index + 1`: a fault in the second organisation names
  // 相关机构2. An empty list has no fault.
  for (const [index, entry] of entries.entries()) {
    const fault = faultOf(entry, index + 1)
    if (fault) return fault
  }
}
