import { MATCH_STATUS, MATCH_STEP } from '@/common/enums'
import { defaultName } from '@/components/match/names'
import { fail } from '../call'
import { shuffled } from '../pick'
import type { Entry } from './activities'
import {
  type Against,
  type Figures,
  type Match,
  type Played,
  type Stage,
  type Team,
  addAgainst,
  newStage,
  standings,
  teamMembers,
  teamsOf,
  waitingPlayers,
} from './matches'

/** Where the organiser set no limits. */
const LARGEST_TEAM = 20
const MOST_TEAMS = 26

export const DIVISION = { random: 1, bySignUp: 3 } as const

export const limitsOf = ({ maxMemberCount, maxTeamCount }: Match) => ({
  unitMaxMemberCount: Number(maxMemberCount) || LARGEST_TEAM,
  maxTeamCount: Number(maxTeamCount) || MOST_TEAMS,
})

/** The teams as they are, and new ones of those who are in none. Nothing is stored. */
export function divide(activity: Played, rule: number): Team[] {
  const teams = teamsOf(activity)
  const { unitMaxMemberCount: most, maxTeamCount } = limitsOf(activity.match)
  const waiting = waitingPlayers(activity, teamMembers(teams))
  const crowds =
    rule === DIVISION.bySignUp
      ? activity.groups.map(({ groupId }) => waiting.filter((entry) => entry.groupId === groupId))
      : [shuffled(waiting)]
  const added = crowds.flatMap((crowd) => evenly(crowd, Math.ceil(crowd.length / most)))
  return [...teams, ...added.slice(0, Math.max(0, maxTeamCount - teams.length)).map(toTeam(teams.length))]
}

/** Deals them out: no team has two more than another. */
function evenly<Item>(items: Item[], count: number): Item[][] {
  return Array.from({ length: count }, (_, index) => items.filter((_, place) => place % count === index))
}

const toTeam = (before: number) => (people: Entry[], index: number) => ({
  // Not saved yet.
  id: 0,
  name: defaultName(before + index, '队'),
  logo: '',
  members: people.map(({ id: entryId }) => ({ entryId, role: 0, bib: '' })),
})

/** A new team has the id 0. */
export function storeTeams(match: Match, teams: Team[]) {
  if (match.matchStep >= MATCH_STEP.groupStage) fail('比赛已开始，无法调整队伍')
  match.teams = teams.map((team): Team => ({ ...team, id: teamWith(match, team.id)?.id ?? ++match.lastId }))
  for (const group of match.groups) group.members = group.members.filter((id) => teamWith(match, id))
  if (match.matchStep === MATCH_STEP.noTeams) match.matchStep = MATCH_STEP.divided
}

export function storeTeamGroups(match: Match, groups: Partial<Stage>[], outLine = match.outLine) {
  if (match.matchStep >= MATCH_STEP.groupStage) fail('比赛已开始，无法调整分组')
  match.groups = groups.map((group) => newStage(match, group))
  Object.assign(match, { outLine, matchStep: MATCH_STEP.grouped })
}

interface TeamGroupPlan {
  name: string
  teams: Team[]
}

/** As many groups as asked for, with all teams dealt out or with none. */
export function planGroups(activity: Played, { count, outLine, isRandom }: GroupQuestion): TeamGroupPlan[] {
  const teams = teamsOf(activity)
  if (count > teams.length) fail(`当前只有${teams.length}支队伍，无法分成${count}个组`)
  if (outLine > Math.ceil(teams.length / count)) fail('每组的队伍数不足，请减少出线名额')
  const dealt = evenly(shuffled(teams), count)
  return dealt.map((group, index): TeamGroupPlan => ({
    name: defaultName(index, '组'),
    teams: isRandom ? group : [],
  }))
}

interface GroupQuestion {
  count: number
  outLine: number
  isRandom: boolean
}

export function startGroupStage(activity: Played, isRoundRobin: boolean) {
  const { match } = activity
  if (match.matchStep >= MATCH_STEP.groupStage) return
  if (match.matchStep < MATCH_STEP.grouped) fail('请先为队伍分组')
  match.teams = teamsOf(activity)
  const grouped = match.groups.flatMap(({ members }) => members)
  if (match.teams.some(({ id }) => !grouped.includes(id))) fail('有未分组队伍，请先分组')
  if (isRoundRobin) for (const group of match.groups) playRoundRobin(match, group)
  Object.assign(match, { matchStatus: MATCH_STATUS.running, matchStep: MATCH_STEP.groupStage })
}

/** Everybody once with everybody: one stays in his place, the others move round the table. */
function playRoundRobin(match: Match, group: Stage) {
  const [first, ...others] = group.members.length % 2 ? [0, ...group.members] : group.members
  for (let turn = 0; turn < others.length; turn++) {
    const table = [first!, ...others.slice(turn), ...others.slice(0, turn)]
    for (let place = 0; place < table.length / 2; place++) {
      const [left, right] = [table[place]!, table.at(-1 - place)!]
      // 0: somebody rests.
      if (left && right) addAgainst(match, group, [[left], [right]], group.name)
    }
  }
}

export const teamWith = ({ teams }: Match, id: number) => teams.find((team) => team.id === id)

/** Who goes through to the knockout, as the groups stand now. */
export const promoted = ({ groups, outLine }: Match) =>
  groups.flatMap((group) => standings(group).slice(0, outLine)).map(({ member }) => member)

/** Who lost in the knockout. */
export const beaten = ({ rounds }: Match) =>
  rounds
    .flatMap(({ againsts }) => againsts)
    .flatMap(({ sides, scores }) => {
      if (!scores || scores[0] === scores[1]) return []
      return sides[scores[0] < scores[1] ? 0 : 1]
    })

export function addRound(match: Match, name: string, pairs: [number, number][]) {
  const round = newStage(match, { name })
  for (const [left, right] of pairs) addAgainst(match, round, [[left], [right]], name)
  match.rounds.push(round)
  match.matchStep = MATCH_STEP.knockout
  return round
}

export function finishTeams(match: Match, placings: { rankName: string; teamId: number }[]) {
  // Placed anew, a team keeps its photo.
  const photoOf = (id: number) => match.placings.find(({ teamId }) => teamId === id)?.photo ?? ''
  match.placings = placings.map((placing) => ({ ...placing, photo: photoOf(placing.teamId) }))
  Object.assign(match, { matchStatus: MATCH_STATUS.finished, matchStep: MATCH_STEP.over })
}

type Side = 0 | 1

/** The fields of the statistics in the order of their columns. */
export const columnFields = ({ columns }: Match): (keyof Figures)[] => [
  'ownerScore',
  'holdingScore',
  ...(columns.isTackleTag ? (['tackleScore'] as const) : []),
  ...(columns.isCustomTag ? (['otherScore'] as const) : []),
]

const FIELDS = ['ownerScore', 'holdingScore', 'tackleScore', 'otherScore'] as const

/** What the players of a side scored. */
const pointsOf = ({ teams }: Match, against: Against, side: Side) =>
  teamMembers(teams.filter(({ id }) => against.sides[side].includes(id)))
    .map((member) => sumOfFigures([against], member).ownerScore)
    .reduce((sum, points) => sum + points, 0)

/** Typed as its players scored, a side goes on counting them. */
export function typeScore(match: Match, against: Against, side: Side, score: number) {
  const isCounted = score === pointsOf(match, against, side)
  against.typed[side] = isCounted ? undefined : { score, mark: Infinity }
  countPoints(match, against, side)
}

/** Brings the score of a side up to what its players did. */
export function countPoints(match: Match, against: Against, side: Side) {
  const sum = pointsOf(match, against, side)
  const typed = against.typed[side]
  // Points that are taken back may be scored again.
  if (typed) typed.mark = Math.max(typed.score, Math.min(typed.mark, sum))
  against.scores ??= [0, 0]
  against.scores[side] = typed ? typed.score + Math.max(0, sum - typed.mark) : sum
}

/** What a player did in all of these. */
export function sumOfFigures(againsts: Against[], entryId: number): Required<Figures> {
  const sum = (field: keyof Figures) =>
    againsts.reduce((total, { figures }) => total + (figures.get(entryId)?.[field] ?? 0), 0)
  return Object.fromEntries(FIELDS.map((field) => [field, sum(field)])) as Required<Figures>
}
