/*
 * Manages how the players of a match are spread over teams: proposing a division, storing the
 * teams that the client sends back, and showing them. Reading handlers pass the teams through one
 * shared builder, which also lists the players left waiting. Sent members are converted by one
 * helper before they are stored or their bibs are copied, so both paths treat missing fields
 * alike.
 */
import type { MatchMember, MatchTeam, TeamProposal, TeamView } from '@/api/match'
import { heldMatchOf, managedBy, managedMatchOf, matchOf, matchWhere } from '../../access'
import type { Call, Operations } from '../../call'
import { isOpenToCancel } from '../../data/entries'
import { type Played, type Team, type TeamMember, teamMembers, teamsOf, waitingPlayers } from '../../data/matches'
import { DIVISION, divide, limitsOf, storeTeams } from '../../data/teamMatch'
import { matchHeader, matchMember, matchTeam } from '../../records/match'

/** Who plays in which team. */
export function registerTeams({ open, signedIn }: Operations) {
  open('GET /vorti/tMatch/actGroupCountByMid', (call): { actGroupCount: number } => ({
    actGroupCount: matchOf(call).groups.length,
  }))

  signedIn('GET /vorti/matchTeam/generateTeam', (call): TeamProposal => {
    const activity = managedMatchOf(call)
    const rule = call.query.number('generateRule')
    // Without a rule the present teams are returned; with one, a division by that rule is
    // proposed. The rule must be compared with undefined, since a falsy test would also treat a
    // rule of 0 as absent.
    const teams = rule === undefined ? teamsOf(activity) : divide(activity, rule)
    return {
      ...teamList(activity, teams, call),
      ...limitsOf(activity.match),
      isCanCancel: isOpenToCancel(activity, call.now),
      generateRule: rule ?? DIVISION.random,
    }
  })

  signedIn('POST /vorti/matchTeam/updateTeam', (call): void => {
    const { match } = managedMatchOf(call)
    const { teamInfoList = [] } = call.query.record<{ teamInfoList: MatchTeam[] }>()
    const teams = teamInfoList.map(({ id, teamName: name, teamLogo: logo, teamMemberInfoList = [] }): Team => ({
      id: Number(id) || 0,
      name,
      logo,
      members: teamMemberInfoList.map(sentMember),
    }))
    storeTeams(match, teams)
  })

  open('GET /vorti/matchTeam/viewTeam', (call): TeamView => {
    const activity = heldMatchOf(call)
    return { ...matchHeader(activity, call), ...teamList(activity, teamsOf(activity), call) }
  })

  open('GET /vorti/matchTeam/copyTeamListInfo', (call): string => {
    const activity = matchOf(call)
    // Each team becomes a heading with its size, then its members numbered from 1, and a truthy
    // role adds the captain's mark. Blank lines separate the teams and the activity title.
    const lines = teamsOf(activity).map((team) => {
      const { teamName, teamMemberInfoList = [] } = matchTeam(activity, team, call)
      return [
        `${teamName}（${teamMemberInfoList.length}人）`,
        ...teamMemberInfoList.map(({ nickName, role }, index) => `${index + 1}. ${nickName}${role ? '（队长）' : ''}`),
      ].join('\n')
    })
    return [activity.settings.activityTitle, ...lines].join('\n\n')
  })

  // Its teams say which match they belong to.
  signedIn('POST /vorti/teamMember/updateMemberTips', (call): void => {
    const { teamInfoList = [] } = call.query.record<{ teamInfoList: MatchTeam[] }>()
    // The first team alone identifies the match. With an empty list the id becomes NaN, which
    // equals nothing, so no match fits.
    const activity = matchWhere(call.data, ({ teams }) => teams.some(({ id }) => id === Number(teamInfoList[0]?.id)))
    // The match was found by a team id from the request, so the caller's right to manage it has to
    // be checked before bibs are written.
    managedBy(call, activity)
    const sent = teamInfoList.flatMap(({ teamMemberInfoList = [] }) => teamMemberInfoList.map(sentMember))
    for (const member of activity.match.teams.flatMap(({ members }) => members)) {
      // A member who was not sent keeps the old bib, while one sent without memberTips has it
      // cleared, because sentMember turns that into an empty string and not undefined.
      member.bib = sent.find(({ entryId }) => entryId === member.entryId)?.bib ?? member.bib
    }
  })

  open('GET /vorti/matchTeam/teamInfoTips', (call): { teamCount: number; memberCount: number } => {
    const teams = teamsOf(matchOf(call))
    return { teamCount: teams.length, memberCount: teamMembers(teams).length }
  })

  open('GET /vorti/tMatch/isTeamMemberSame', (call): { isTeamMemberSame: boolean } => {
    // Equal sizes collapse into one value, so sizes 4, 4, 4 give true and 4, 5 give false. No
    // teams at all also count as the same.
    const sizes = new Set(teamsOf(matchOf(call)).map(({ members }) => members.length))
    return { isTeamMemberSame: sizes.size < 2 }
  })
}

const sentMember = ({ targetId, role, memberTips }: MatchMember): TeamMember => ({
  entryId: Number(targetId),
  role: Number(role) || 0,
  bib: memberTips ?? '',
})

/**
 * Who is waiting is worked out from the teams passed in, so a proposal shows the players that it
 * leaves over itself, not those left over by the stored teams.
 */
function teamList(activity: Played, teams: Team[], call: Call): Pick<TeamView, 'teamInfoList' | 'waitTeamMemberList'> {
  return {
    teamInfoList: teams.map((team) => matchTeam(activity, team, call)),
    waitTeamMemberList: waitingPlayers(activity, teamMembers(teams)).map(({ id }) => matchMember(activity, id, call)),
  }
}
