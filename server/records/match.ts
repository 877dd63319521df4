/*
 * Shapes the classic match of an activity for its pages: summary, header, groups, fixtures and
 * rankings. The same `Against` and `Stage` types serve two forms of match. In one their ids are
 * entry ids, which `matchMember` resolves to people; in the other they are team ids, which
 * `teamWith` resolves. The ids are plain numbers either way, so the caller has to choose the
 * function that fits the match.
 */
import type {
  AgainstTeamInfo,
  KnockoutTeam,
  MatchAgainst,
  MatchDo,
  MatchGroup,
  MatchGroupView,
  MatchHeader,
  MatchMember,
  MatchTeam,
  MatchTeamBrief,
  PlayerRankRow,
  TeamAgainst,
  TeamRankRow,
} from '@/api/match'
import { SEX } from '@/common/enums'
import { averageLevel } from '@/components/match/names'
import { isJudge, managerRole, userWith } from '../access'
import { type Call, distanceTo } from '../call'
import { type Activity, activityTime } from '../data/activities'
import { ownEntry } from '../data/entries'
import {
  type Against,
  type Played,
  type Stage,
  type Team,
  type TeamMember,
  hasMatch,
  isTeams,
  playerWith,
  stagesOf,
  standings,
  teamsOf,
  unscored,
} from '../data/matches'
import { teamWith } from '../data/teamMatch'
import { organizerRecord } from './organizer'

/** The classic match of an activity, if it is one, as the viewer stands in it. */
export function matchRecord(activity: Activity, { user }: Call): MatchDo | undefined {
  if (!hasMatch(activity)) return undefined
  const { match } = activity
  const { id, matchType, matchStatus, matchStep, maxTeamCount, maxMemberCount, isCreateTeamOneself } = match
  // Undefined for a viewer without an entry. It then equals no `entryId` below, and `currTeamRole`
  // becomes null.
  const own = ownEntry(activity, user?.userId)?.id
  const common = { id, matchType, matchStatus, matchStep, unCommitCount: unscored(stagesOf(match)) }
  // The other form has no teams, so it ends here with the common fields.
  if (!isTeams(match)) return { ...common, matchName: '八人转' }
  const teams = teamsOf(activity)
  return {
    ...common,
    matchName: '循环淘汰赛',
    maxTeamCount,
    maxMemberCount,
    isCreateTeamOneself,
    teamCount: teams.length,
    currTeamRole: teams.flatMap(({ members }) => members).find(({ entryId }) => entryId === own)?.role ?? null,
  }
}

type Header = MatchHeader & Pick<MatchGroupView, 'distance' | 'isJudge' | 'sportId'> & { activityId: number }

/** What stands at the top of the pages of a match. */
export function matchHeader(activity: Played, call: Call): Header {
  const { placeDo, activityTitle: actTitle, sportId } = activity.settings
  const { organizerAvatar: avatar, organizerName: publisherName } = organizerRecord(activity, call.data)
  return {
    avatar,
    actTitle,
    publisherName,
    address: placeDo.placeName,
    distance: distanceTo(placeDo, call.query),
    time: activityTime(activity),
    isPublisher: managerRole(activity, call) ? 1 : 0,
    isJudge: isJudge(activity, call.user) ? 1 : 0,
    sportId,
    activityId: activity.activityId,
  }
}

const MEMBER = 1
const FRIEND = 2

/**
 * Resolves an entry id to the person who plays. For a friend the name, sex and level are his own
 * where given, while the avatar is that of the user behind the entry. The three ids in the record
 * are all the entry id, none is a user id. If neither entry nor user is found there is still a
 * record, with an empty name, `SEX.female` and level 0.
 */
export function matchMember(activity: Activity, entryId: number, { data }: Call): MatchMember {
  const entry = playerWith(activity, entryId)
  const user = userWith(entry?.userId, data)
  const { friend } = entry ?? {}
  return {
    targetId: entryId,
    memberType: friend ? FRIEND : MEMBER,
    matchMemberId: entryId,
    memberId: entryId,
    avatar: user?.avatar ?? '',
    nickName: friend?.nickname ?? user?.nickName ?? '',
    sex: friend?.sex ?? user?.sex ?? SEX.female,
    sportLevel: friend?.level ?? user?.levels[activity.settings.sportId] ?? 0,
  }
}

/**
 * Meant for a stage whose `members` are entry ids, as each is looked up as a player.
 */
export const matchGroup = (activity: Played, { id, name, court, members }: Stage, call: Call): MatchGroup => ({
  matchGroupId: id,
  groupName: name,
  groupPlaceName: court,
  matchMemberInfoList: members.map((member) => matchMember(activity, member, call)),
})

export function playerAgainst(activity: Played, { id, title, sides, scores }: Against, call: Call): MatchAgainst {
  // Relies on there being two sides, the left one first. `scores` has the same order, so 21 and 15
  // give the left side 21; without scores the status is 0.
  const [left, right] = sides.map((side) => side.map((player) => matchMember(activity, player, call)))
  return {
    againstId: id,
    playSession: title,
    againstStatus: scores ? 1 : 0,
    leftTeamScore: scores?.[0],
    rightTeamScore: scores?.[1],
    leftTeamMemberInfos: left!,
    rightTeamMemberInfos: right!,
  }
}

/**
 * Keeps the order of `standings`, and puts a name and an avatar in place of the entry id.
 */
export const playerRanking = (activity: Played, group: Stage, call: Call) =>
  standings(group).map(({ member, ...figures }): PlayerRankRow => {
    const { avatar, nickName } = matchMember(activity, member, call)
    return { ...figures, avatar, nickName }
  })

export const teamMember = (activity: Played, { entryId, role, bib }: TeamMember, call: Call): MatchMember => ({
  ...matchMember(activity, entryId, call),
  role,
  memberTips: bib,
})

export function matchTeam(activity: Played, { id, name, logo, members }: Team, call: Call): MatchTeam {
  // The average below is taken over these finished records, so a friend counts with the level that
  // `matchMember` chose for him.
  const people = members.map((member) => teamMember(activity, member, call))
  return { id, teamName: name, teamLogo: logo, teamMemberInfoList: people, avgLevel: averageLevel(people) }
}

export function teamBrief(activity: Played, team: Team, call: Call): MatchTeamBrief {
  const sexes = team.members.map(({ entryId }) => matchMember(activity, entryId, call).sex)
  const maleCount = sexes.filter((sex) => sex === SEX.male).length
  // Whoever isn't `SEX.male` counts here, so the two counts add up to the size of the team: 5
  // members with 3 men give 3 and 2.
  const femaleCount = sexes.length - maleCount
  return { id: team.id, teamName: team.name, avatar: team.logo, maleCount, femaleCount }
}

/**
 * Has one element per member, in team order, with an empty string for a player without an avatar.
 */
const facesOf = (activity: Played, { members }: Team, call: Call) =>
  members.map(({ entryId }) => matchMember(activity, entryId, call).avatar)

export const knockoutTeam = (activity: Played, team: Team, call: Call): KnockoutTeam => ({
  id: team.id,
  teamName: team.name,
  avatar: team.logo,
  avatarList: facesOf(activity, team, call),
})

export function teamAgainst(activity: Played, against: Against, call: Call): TeamAgainst {
  // A side in a team fixture holds a team id, and only the first is read. `side` is 0 on the left
  // and 1 on the right, and picks the score at the same index.
  const [left, right] = against.sides.map(([id], side): AgainstTeamInfo => {
    const team = teamWith(activity.match, id!)
    // A team that isn't found still fills its side, with no faces and an empty name. The leader's
    // avatar is simply the first face, so the order of `members` counts.
    const avatarList = team ? facesOf(activity, team, call) : []
    return {
      teamId: id!,
      teamName: team?.name ?? '',
      teamScore: against.scores?.[side],
      avatarList,
      teamLeaderAvatar: avatarList[0],
    }
  })
  return {
    againstId: against.id,
    matchId: activity.match.id,
    playSession: against.title,
    againstStatus: against.scores ? 1 : 0,
    leftTeamInfos: left!,
    rightTeamInfos: right!,
  }
}

/** Whether the viewer plays in one of these teams. */
export function isOwnTeam(activity: Played, teamIds: number[], { user }: Call) {
  // Someone who has no entry plays in no team, so the answer for him is false.
  const own = ownEntry(activity, user?.userId)?.id
  const teams = activity.match.teams.filter(({ id }) => teamIds.includes(id))
  return teams.some(({ members }) => members.some(({ entryId }) => entryId === own))
}

/**
 * The counterpart of `playerRanking`: `member` is a team id here, and `isInTeam` asks about that
 * one team.
 */
export const teamRanking = (activity: Played, group: Stage, call: Call) =>
  standings(group).map(({ member, ...figures }): TeamRankRow => {
    const team = teamWith(activity.match, member)
    return {
      ...figures,
      avatar: team?.logo ?? '',
      nickName: team?.name ?? '',
      isInTeam: isOwnTeam(activity, [member], call),
    }
  })
