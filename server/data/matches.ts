import type { MatchDo } from '@/api/match'
import { MATCH_STATUS, MATCH_STEP, MATCH_TYPE } from '@/common/enums'
import type { Flag } from '@/common/request'
import type { Activity, Entry } from './activities'
import { participants } from './entries'

type Rules = Pick<MatchDo, 'matchType' | 'maxTeamCount' | 'maxMemberCount' | 'isCreateTeamOneself'>

/** A classic match. Players go by the ids of their sign-ups, all else by ids that no match uses twice. */
export interface Match extends Rules {
  id: number
  matchStatus: MatchDo['matchStatus']
  matchStep: NonNullable<MatchDo['matchStep']>
  lastId: number
  judges: Judge[]
  /** By which players were grouped. */
  rule: number
  /** Of players in a rotation, else of teams. */
  groups: Stage[]
  teams: Team[]
  /** How many teams of a group go through. */
  outLine: number
  rounds: Stage[]
  placings: Placing[]
  /** Of everybody. */
  photo: string
  columns: { isTackleTag: Flag; isCustomTag: Flag; customName: string }
}

interface Judge {
  id: number
  userId: number
}

/** Who plays with each other: a group, or a round of the knockout. */
export interface Stage {
  id: number
  name: string
  /** Players or teams; a round has none. */
  members: number[]
  againsts: Against[]
  court: string
  photo: string
}

export interface Against {
  id: number
  title: string
  /** Players or teams. */
  sides: [number[], number[]]
  scores?: [number, number]
  /** Of the sides whose score was typed; the others count what their players score. */
  typed: [left?: TypedScore, right?: TypedScore]
  /** What each player did, where that is counted. */
  figures: Map<number, Figures>
}

/** It stands, and what the players score beyond `mark` comes on top. */
interface TypedScore {
  score: number
  mark: number
}

export interface Figures {
  ownerScore?: number
  holdingScore?: number
  tackleScore?: number
  otherScore?: number
}

export interface Team {
  id: number
  name: string
  logo: string
  members: TeamMember[]
}

export interface TeamMember {
  entryId: number
  /** 1: the captain. */
  role: number
  bib: string
}

export interface Placing {
  rankName: string
  teamId: number
  photo: string
}

/** An activity that carries a match. */
export type Played = Activity & { match: Match }

export const hasMatch = (activity: Activity): activity is Played => activity.match !== undefined

export const newMatch = (id: number, rules: Rules): Match => ({
  ...rules,
  ...untouched(),
  id,
  // Leaves room for what one match can hold.
  lastId: id * 10_000,
  judges: [],
  columns: { isTackleTag: 0, isCustomTag: 0, customName: '' },
})

/** As before anybody was grouped. */
const untouched = () =>
  ({
    matchStatus: MATCH_STATUS.ungrouped,
    matchStep: MATCH_STEP.noTeams,
    rule: 0,
    groups: [],
    teams: [],
    outLine: 0,
    rounds: [],
    placings: [],
    photo: '',
  }) satisfies Partial<Match>

export const resetMatch = (match: Match) => Object.assign(match, untouched())

/** One of the match keeps its id. */
export function newStage(match: Match, stage: Partial<Stage> = {}): Stage {
  const id = stagesOf(match).find((one) => one.id === stage.id)?.id ?? ++match.lastId
  return { name: '', members: [], againsts: [], court: '', photo: '', ...stage, id }
}

export function addAgainst(match: Match, stage: Stage, sides: Against['sides'], prefix = '') {
  // One in between may have been deleted.
  const last = Number(/\d+(?=场$)/.exec(stage.againsts.at(-1)?.title ?? '') ?? 0)
  const title = `${prefix}第${last + 1}场`
  stage.againsts.push({ id: ++match.lastId, title, sides, typed: [], figures: new Map() })
}

export const stagesOf = ({ groups, rounds }: Match) => [...groups, ...rounds]

export const unscored = (stages: Stage[]) =>
  stages.flatMap(({ againsts }) => againsts).filter(({ scores }) => !scores).length

const isRunning = ({ matchStatus }: Match) => matchStatus >= MATCH_STATUS.running

/** Whoever cancels leaves his group and his team; once the match runs he stays in its records. */
const isIn = (activity: Played) => {
  const present = new Set(participants(activity).map(({ id }) => id))
  return (id: number) => isRunning(activity.match) || present.has(id)
}

/** The groups of a rotation with those who are in them now. */
export function playerGroups(activity: Played): Stage[] {
  const { groups } = activity.match
  return groups.map((group): Stage => ({ ...group, members: group.members.filter(isIn(activity)) }))
}

/** The teams with those who are in them now. One that everybody left is gone, unless it is grouped already. */
export function teamsOf(activity: Played): Team[] {
  const { match } = activity
  const teams = match.teams.map((team): Team => ({
    ...team,
    members: team.members.filter(({ entryId }) => isIn(activity)(entryId)),
  }))
  return match.matchStep >= MATCH_STEP.grouped ? teams : teams.filter(({ members }) => members.length)
}

/** Who takes part and stands in none of these. */
export function waitingPlayers(activity: Played, grouped: number[]): Entry[] {
  return participants(activity).filter(({ id }) => !grouped.includes(id))
}

export const teamMembers = (teams: Team[]) => teams.flatMap(({ members }) => members.map(({ entryId }) => entryId))

/** Somebody who takes part or did so. */
export const playerWith = ({ entries, cancelled }: Activity, id: number) =>
  [...entries, ...cancelled].find((entry) => entry.id === id)

export interface Standing {
  member: number
  rank: number
  victoryNumber: number
  defeatNumber: number
  netScore: number
}

/** By wins, then by net points; equals keep their order. */
export function standings({ members, againsts }: Pick<Stage, 'members' | 'againsts'>): Standing[] {
  const rows = members.map((member) => {
    const nets = againsts.flatMap(({ sides, scores }) => {
      const side = sides.findIndex((players) => players.includes(member))
      return scores && side >= 0 ? [scores[side]! - scores[1 - side]!] : []
    })
    return {
      member,
      victoryNumber: nets.filter((net) => net > 0).length,
      defeatNumber: nets.filter((net) => net < 0).length,
      netScore: nets.reduce((sum, net) => sum + net, 0),
    }
  })
  return rows
    .toSorted((a, b) => b.victoryNumber - a.victoryNumber || b.netScore - a.netScore)
    .map((row, index): Standing => ({ ...row, rank: index + 1 }))
}

export const isTeams = ({ matchType }: Match) => matchType === MATCH_TYPE.teams
