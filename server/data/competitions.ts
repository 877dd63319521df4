import { randomInt } from 'node:crypto'
import type { CompetitionForm, CompetitionMember, CompetitionProject } from '@/api/competition'
import { ACTIVITY_STATUS, BATTLE, COMPETITION_STATE } from '@/common/enums'
import { type Call, fail, type SignedInCall } from '../call'
import type { World } from '.'
import type { Activity } from './activities'

const SECOND = 1000

/** A public competition. Its projects, groups, teams and entrants go by ids that no competition uses twice. */
export interface Competition {
  id: number
  /** As the organiser sent it. */
  form: CompetitionForm
  projects: Project[]
  teams: Team[]
  entries: CompetitionEntry[]
  votes: { userId: number; memberId: number }[]
  lastId: number
}

type Project = Omit<CompetitionProject, 'groupInfoList'> & {
  id: number
  projectAmount: number
  groups: CompetitionGroup[]
}

export interface CompetitionGroup {
  id: number
  groupName: string
  needNum: number
}

/** What somebody has paid for, and how, as sign-ups keep it. */
export interface Paid {
  id: number
  orderSn: string
  payType: number
  payAmount: number
}

/** With the payment of its captain. */
export interface Team extends Paid {
  groupId: number
  name: string
  code: string
  leaderId: number
}

/** One sign-up: a person, or the two of a doubles event. */
export interface CompetitionEntry extends Paid {
  userId: number
  groupId: number
  teamId?: number
  people: (CompetitionMember & { memberId: number })[]
}

/** An activity that carries a competition. */
export type Contest = Activity & { competition: Competition }

export const hasCompetition = (activity: Activity): activity is Contest => activity.competition !== undefined

export function newCompetition(id: number, form: CompetitionForm): Competition {
  const competition: Competition = {
    id,
    form,
    projects: [],
    teams: [],
    entries: [],
    votes: [],
    // Leaves room for what one competition can hold.
    lastId: id * 10_000,
  }
  competition.projects = projectsFrom(form, competition)
  return competition
}

/** What is published keeps its kind and its places. What somebody has entered can't go. */
export function editCompetition(competition: Competition, form: CompetitionForm, data: World) {
  const projects = projectsFrom(form, competition)
  const kept = projects.flatMap(({ groups }) => groups.map(({ id }) => id))
  const gone = competition.projects.flatMap(({ groups }) => groups).filter(({ id }) => !kept.includes(id))
  const isTaken = ({ id }: CompetitionGroup) => takenPlaces(competition, id) + openOrders(id, data).length > 0
  if (gone.some(isTaken)) fail('已有人报名的分组不可删除')
  Object.assign(competition, { form, projects })
}

function projectsFrom({ projectInfoList }: CompetitionForm, competition: Competition): Project[] {
  const groups = competition.projects.flatMap((project) => project.groups)
  return projectInfoList.map((sent): Project => {
    const known = competition.projects.find(({ id }) => id === Number(sent.id))
    return {
      id: known?.id ?? ++competition.lastId,
      projectName: known?.projectName ?? sent.projectName,
      battleType: known?.battleType ?? sent.battleType ?? 1,
      projectDesc: sent.projectDesc,
      projectAmount: Number(sent.projectAmount),
      leaderAmount: Number(sent.leaderAmount),
      groups: sent.groupInfoList.map(({ id, groupName, needNum }) => {
        const group = groups.find((one) => one.id === Number(id))
        return { id: group?.id ?? ++competition.lastId, groupName, needNum: group?.needNum ?? Number(needNum) }
      }),
    }
  })
}

/** The form as its organiser edits it. */
export const storedForm = ({ form, projects }: Competition): CompetitionForm => ({
  ...form,
  projectInfoList: projects.map(({ groups, ...project }) => ({
    ...project,
    projectDesc: project.projectDesc ?? '',
    leaderAmount: project.leaderAmount ?? '',
    groupInfoList: groups,
  })),
})

export const isTeamContest = ({ form }: Competition) => form.competitionDo.competitionType === 2

/** What lists show of it stands in the one group of its activity: the lowest fee, and the places for people, or teams. */
export function listedGroup(competition: Competition) {
  const { projects } = competition
  const sizeOf = ({ battleType = BATTLE.singles }: Project) => (isTeamContest(competition) ? 1 : battleType)
  const places = projects.flatMap((project) => project.groups.map(({ needNum }) => needNum * sizeOf(project)))
  return {
    needMemberNum: places.reduce((sum, count) => sum + count, 0),
    applyAmount: Math.min(...projects.map(({ projectAmount }) => projectAmount)),
  }
}

/** Teams take the places of a team competition, entries those of any other. */
export const takenPlaces = (competition: Competition, groupId: number) =>
  (isTeamContest(competition) ? competition.teams : competition.entries).filter((one) => one.groupId === groupId).length

export const entriesOf = ({ entries }: Competition, userId: number | undefined) =>
  entries.filter((entry) => entry.userId === userId)

/** How many projects somebody may still enter. */
export const leftCount = (competition: Competition, userId: number | undefined) =>
  Number(competition.form.competitionDo.multiProjectNum) + 1 - entriesOf(competition, userId).length

export function stateOf({ competition, activityStatus }: Contest, now: number) {
  const { competitionStartTime: start, competitionEndTime: end } = competition.form.competitionDo
  if (activityStatus === ACTIVITY_STATUS.cancelled) return COMPETITION_STATE.cancelled
  if (end && now >= end * SECOND) return COMPETITION_STATE.over
  return start && now >= start * SECOND ? COMPETITION_STATE.running : COMPETITION_STATE.coming
}

/** Ends the call for what was called off, and has paid everybody back, or is over: its money is the organiser's. */
export function refuseAfterEnd(contest: Contest, { now }: Pick<Call, 'now'>) {
  const state = stateOf(contest, now)
  if (state === COMPETITION_STATE.cancelled) fail('该比赛已取消，费用已退还')
  if (state === COMPETITION_STATE.over) fail('比赛已结束不可操作')
}

export function groupWith({ projects }: Competition, id: number | undefined) {
  for (const project of projects) {
    const group = project.groups.find((one) => one.id === id)
    if (group) return { project, group }
  }
  return fail('分组不存在')
}

/** Places in a group, or in a team, that somebody is paying for. */
export const openOrders = (id: number, { orders }: World) =>
  orders.list.filter(({ bizId, orderSn }) => bizId === id && orders.find(orderSn)?.state === 'open')

/** Ends the call for whom the organiser would not let in. */
export function checkEntry(
  contest: Contest,
  groupId: number,
  { data, user, query, now }: SignedInCall,
  isLeader: boolean,
) {
  const { competition } = contest
  const { userId } = user
  const { memberInfoList = [] } = query.record<{ memberInfoList: CompetitionMember[] }>()
  const { applyStartTime, applyEndTime, competitionEndTime } = competition.form.competitionDo
  const { project, group } = groupWith(competition, groupId)
  if (contest.activityStatus) fail('该比赛已停止报名')
  if (now < (applyStartTime ?? 0) * SECOND) fail('报名尚未开始')
  if (now >= Math.min(applyEndTime ?? Infinity, competitionEndTime ?? Infinity) * SECOND) fail('报名已截止')
  const needsPlace = isLeader || !isTeamContest(competition)
  const beingPaid = openOrders(groupId, data).filter((order) => order.userId !== userId)
  if (needsPlace && takenPlaces(competition, groupId) + beingPaid.length >= group.needNum) fail('该分组名额已满')
  if (isLeader) return
  if (memberInfoList.length !== (project.battleType ?? BATTLE.singles)) fail('报名人数与项目不符，请返回重新选择')
  // Of two partners one enters both. The number of an identity card may end in a letter.
  const numbers = memberInfoList.flatMap(({ idNumber }) => idNumber?.toUpperCase() || [])
  const isEntered = (entry: CompetitionEntry) =>
    entry.userId === userId || entry.people.some(({ idNumber = '' }) => numbers.includes(idNumber.toUpperCase()))
  const entries = competition.entries.filter((entry) => groupWith(competition, entry.groupId).project === project)
  if (entries.some(isEntered)) fail('您已报名该项目')
  if (leftCount(competition, userId) <= 0) fail('已达到可报名的项目上限')
}

/** Until when entrants may leave, in seconds: where the organiser has not said so, until it starts. */
export const exitDeadline = ({ form: { competitionDo: rules } }: Competition) =>
  rules.deadlineCancelTime || rules.competitionStartTime

/** Why the user can't take his sign-up back; nothing when he can. */
export function exitFault(competition: Competition, now: number) {
  if (!competition.form.competitionDo.isAllowExit) return '该比赛不可退赛'
  return now >= (exitDeadline(competition) ?? Infinity) * SECOND ? '已过退赛截止时间' : undefined
}

const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'

/** Six letters and digits that nobody mistakes for each other. */
export const invitationCode = () => Array.from({ length: 6 }, () => LETTERS[randomInt(LETTERS.length)]).join('')
