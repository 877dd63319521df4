/*
 * Proposes, stores and shows the groups of a team match, and starts its group stage. A proposal
 * from planGroups is only sent out; it becomes the match's grouping when the client submits it.
 * Stored groups hold team ids, which are turned into teams for display, and teams in no group are
 * listed as waiting. outLine is one value for the whole match, though each group in a reply
 * repeats it.
 */
import type { TeamGrouping, TeamGroupView, TeamMatchGroup } from '@/api/match'
import { heldMatchOf, managedMatchOf } from '../../access'
import type { Call, Operations, SignedInCall } from '../../call'
import { type Played, type Stage, teamsOf } from '../../data/matches'
import { planGroups, startGroupStage, storeTeamGroups } from '../../data/teamMatch'
import { matchHeader, teamBrief } from '../../records/match'

const RANDOM = 1
const ROUND_ROBIN = 0

/** Which teams play with each other before the knockout. */
export function registerTeamGroups({ open, signedIn }: Operations) {
  signedIn('GET /vorti/tMatchGroup/generateGroup', (call): TeamGrouping => {
    const activity = managedMatchOf(call)
    const rule = call.query.number('generateRule')
    // Without a rule the stored grouping is shown and no new one is planned.
    if (rule === undefined) return grouping(activity, call)
    const outLine = call.query.number('outLine') ?? 1
    const count = call.query.number('groupCount') ?? 1
    // Any rule but RANDOM asks for a plan that is not random. Count and outLine are 1 when left
    // out.
    const groups = planGroups(activity, { count, outLine, isRandom: rule === RANDOM })
    // Planned groups carry no id, so save treats them as new. Teams that the plan leaves out go to
    // the waiting list.
    return {
      groupInfoList: groups.map(({ name, teams }): TeamMatchGroup => ({
        groupName: name,
        outLine,
        teamInfoDtoList: teams.map((team) => teamBrief(activity, team, call)),
      })),
      waitTeamInfoDtoList: waitingTeams(
        activity,
        groups.map((group) => group.teams.map(({ id }) => id)),
      ).map((team) => teamBrief(activity, team, call)),
    }
  })

  signedIn('POST /vorti/tMatchGroup/submitGroup', (call): void => save(call))
  signedIn('POST /vorti/tMatchGroup/updateGroup', (call): void => save(call))

  open('GET /vorti/tMatchGroup/viewGroup', (call): TeamGroupView => {
    const activity = heldMatchOf(call)
    return { ...matchHeader(activity, call), ...grouping(activity, call) }
  })

  // Only an explicit ROUND_ROBIN passes true. A request without generateRule passes false, since
  // undefined is not 0.
  signedIn('POST /vorti/tMatch/startMatch', (call): void =>
    startGroupStage(managedMatchOf(call), call.query.number('generateRule') === ROUND_ROBIN),
  )
}

/** Those whose ids are in none of the groups. */
const waitingTeams = (activity: Played, groups: number[][]) =>
  teamsOf(activity).filter(({ id }) => !groups.flat().includes(id))

function grouping(activity: Played, call: Call): TeamGrouping {
  const { groups, outLine } = activity.match
  const teams = teamsOf(activity)
  // Walks the ids and not the teams, so the order within the group is kept. An id whose team no
  // longer exists adds nothing: with members 4, 9 and 6 and no team 9, teams 4 and 6 are shown.
  const inGroup = (ids: number[]) => ids.flatMap((teamId) => teams.find(({ id }) => id === teamId) ?? [])
  // Compared with the ids of all groups together, so a team in any one of them is not waiting.
  const waiting = waitingTeams(
    activity,
    groups.map(({ members }) => members),
  )
  return {
    groupInfoList: groups.map(({ id, name, members }): TeamMatchGroup => ({
      id,
      groupName: name,
      outLine,
      teamInfoDtoList: inGroup(members).map((team) => teamBrief(activity, team, call)),
    })),
    waitTeamInfoDtoList: waiting.map((team) => teamBrief(activity, team, call)),
  }
}

function save(call: SignedInCall) {
  const { match } = managedMatchOf(call)
  const { groupInfoList = [] } = call.query.record<{ groupInfoList: TeamMatchGroup[] }>()
  // A missing id becomes NaN and then undefined, which marks the group as new. Of each team only
  // the id is kept; its other details in the request are ignored.
  const groups = groupInfoList.map(({ id, groupName: name, teamInfoDtoList = [] }): Partial<Stage> => ({
    id: Number(id) || undefined,
    name,
    members: teamInfoDtoList.map((team) => Number(team.id)),
  }))
  // Taken from the first group alone, as the match has a single outLine. With no groups sent it is
  // undefined.
  storeTeamGroups(match, groups, groupInfoList[0]?.outLine)
}
