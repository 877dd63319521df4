// What the pages of a match show and edit. Import these records from api/match.

import type { Code, MATCH_STATUS, MATCH_STEP, MATCH_TYPE, MEMBER_KIND, Sex } from '@/common/enums'
import type { Flag, Id } from '@/common/request'

export interface MatchDo {
  /** The `matchId` of all operations. */
  id: Id
  matchName?: string
  matchType: Code<typeof MATCH_TYPE>
  matchStatus: Code<typeof MATCH_STATUS>
  matchStep?: Code<typeof MATCH_STEP>
  teamCount?: number
  maxTeamCount?: number | string
  /** Of one team. */
  maxMemberCount?: number | string
  /** Players form their teams when they sign up. */
  isCreateTeamOneself?: Flag
  /** Set while the viewer is in a team; he may then invite others. */
  currTeamRole?: number | null
  unCommitCount?: number
}

/** What the pages of a match show at their top. */
export interface MatchHeader {
  avatar: string
  actTitle: string
  publisherName: string
  address: string
  time: string
  isPublisher: Flag
}

export interface MatchMember {
  /** The sign-up: 1 a member, 2 a friend whom a member signed up. */
  targetId: Id
  memberType: Code<typeof MEMBER_KIND>
  matchMemberId?: Id
  memberId?: Id
  avatar: string
  nickName: string
  sex: Sex
  sportLevel?: number
  /** 1: captain of his team. */
  role?: number | null
  /** The bib number. */
  memberTips?: string
}

/** What a match is, and who its viewer is to it. The server may send texts. */
export type MatchInfoRecord = Record<'isPublisher' | 'isJudge' | 'sportType' | 'matchStep', Id>

/** Players who play with each other. */
export interface MatchGroup {
  /** null until it is saved. */
  matchGroupId: Id | null
  groupName: string
  /** The court. */
  groupPlaceName: string
  matchMemberInfoList?: MatchMember[]
  /** The editor's copy of a name that is not the default one. */
  modeGroupName?: string
}

interface MatchGrouping {
  groupInfos?: MatchGroup[]
  waitGroupMemberList?: MatchMember[]
}

export interface MatchGroupProposal extends MatchGrouping {
  generateRule: number
  /** Members may still cancel. */
  isCanCancel: boolean
}

export interface MatchGroupView extends MatchHeader, MatchGrouping {
  distance?: string
  isJudge?: Flag
  sportId: number
}

export interface MatchAgainst {
  againstId: Id
  /** Its title. */
  playSession: string
  /** Truthy: it has a score. */
  againstStatus?: number | null
  leftTeamScore?: number | null
  rightTeamScore?: number | null
  leftTeamMemberInfos?: MatchMember[]
  rightTeamMemberInfos?: MatchMember[]
}

interface AgainstList<Against> {
  matchAgainstAll?: Against[]
  /** Without a score. */
  matchAgainstLiving?: Against[]
  matchAgainstEnd?: Against[]
  unCommitCount: number
}

export type GroupAgainsts = AgainstList<MatchAgainst>
export type TeamAgainstList = AgainstList<TeamAgainst>

export interface PlayerRankRow {
  rank: number
  avatar: string
  nickName: string
  victoryNumber?: number
  defeatNumber?: number
  netScore: number
}

export interface GroupScoreBoard {
  groupName: string
  rankList?: PlayerRankRow[]
}

/** The podium, with its photos. */
export interface MatchAwards {
  matchId: Id
  groupPhoto: string
  groupInfoList?: AwardGroup[]
}

export interface AwardGroup {
  groupName: string
  /** The first three. */
  memberInfoList?: Pick<MatchMember, 'avatar' | 'nickName'>[]
  groupPhoto: string
}

export interface MatchTeam {
  id?: Id
  teamName: string
  teamLogo: string
  teamMemberInfoList?: MatchMember[]
  avgLevel?: number | string
  groupPlaceName?: string
  matchGroupId?: Id | null
  /** The editor's copy of a name that is not the default one. */
  modeteamName?: string
}

interface MatchTeams {
  teamInfoList?: MatchTeam[]
  waitTeamMemberList?: MatchMember[]
}

export interface TeamProposal extends MatchTeams {
  generateRule: number
  maxTeamCount: number
  unitMaxMemberCount: number
  /** Members may still cancel. */
  isCanCancel: boolean
}

export type TeamView = MatchHeader & MatchTeams & { activityId: Id }

export interface MatchTeamBrief {
  id?: Id
  teamName: string
  avatar: string
  maleCount?: number
  femaleCount?: number
}

/** Teams that play with each other. */
export interface TeamMatchGroup {
  id?: Id
  /** How many of them go through. */
  outLine?: number
  groupName: string
  teamInfoDtoList?: MatchTeamBrief[]
  /** The editor's copy of a name that is not the default one. */
  modegroupName?: string
}

export interface TeamGrouping {
  groupInfoList?: TeamMatchGroup[]
  waitTeamInfoDtoList?: MatchTeamBrief[]
}

export type TeamGroupView = MatchHeader & TeamGrouping & { activityId: Id }

export interface TeamAgainst {
  againstId: Id
  matchId: Id
  /** Its title. */
  playSession: string
  /** Truthy: it has a score. */
  againstStatus?: number | null
  leftTeamInfos: AgainstTeamInfo
  rightTeamInfos: AgainstTeamInfo
}

export interface AgainstTeamInfo {
  teamId: Id
  teamName: string
  teamScore?: number | null
  avatarList?: string[]
  teamLeaderAvatar?: string
}

/** `nickName` is the team's name. */
export interface TeamRankRow extends PlayerRankRow {
  /** The viewer's team. */
  isInTeam?: Flag
}

export interface TeamRankTable {
  allList?: TeamRankRow[]
  /** Who goes through to the knockout, and who does not. */
  inList?: TeamRankRow[]
  outList?: TeamRankRow[]
}

/** A column beside points and assists. */
export interface StatisticsColumn {
  name: string
  filed: 'tackleScore' | 'otherScore'
}

interface PlayerScores {
  avatar: string
  nickName: string
  memberTips?: string
  isOneself?: Flag
  /** 得分 and 助攻. */
  ownerScore?: number
  holdingScore?: number
  tackleScore?: number
  otherScore?: number
}

export type MemberScoreRow = PlayerScores & { memberId: Id }
export type MemberRankRow = PlayerScores & { teamName: string }

export interface KnockoutTeam {
  id: Id
  teamName: string
  avatar: string
  /** 1: came through the group stage. */
  isIn?: number
  avatarList?: string[]
}

export interface KnockoutRound {
  id: Id
  roundName: string
}

/** The podium of a team match, with its photos. */
export interface TeamPodium {
  matchId: Id
  mainPhoto: string
  rankItemDtoList?: PodiumPlacing[]
}

export interface PodiumPlacing {
  rankName: string
  teamName: string
  avatarList?: string[]
  groupPhoto: string
  isInTeam?: Flag
}

export interface KnockoutPlacing {
  rankName: string
  isInTeam?: Flag
  rankItemList?: Pick<PodiumPlacing, 'teamName' | 'avatarList'>[]
}

export interface GroupStanding {
  groupName: string
  isInTeam?: Flag
  teamRankItemDtoList?: TeamRankRow[]
}

/** A club member who can become a judge. */
export interface JudgeCandidate {
  memberId: Id
  memberAvatar: string
  memberName: string
  sex?: Sex | null
  sportLevel?: number
}

export type MatchJudge = Omit<JudgeCandidate, 'memberId'> & { id: Id }
