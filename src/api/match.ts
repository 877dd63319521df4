// The classic match of an activity: eight players in turn, or teams in groups and a knockout.

import type { Code, MATCH_STEP } from '@/common/enums'
import {
  type Done,
  get,
  type Id,
  type ListReply,
  type OpenRecord,
  type PageResult,
  type Paging,
  type PositionQuery,
  post,
  type ValueReply,
} from '@/common/request'
import type {
  GroupAgainsts,
  GroupScoreBoard,
  GroupStanding,
  JudgeCandidate,
  KnockoutPlacing,
  KnockoutRound,
  KnockoutTeam,
  MatchAgainst,
  MatchAwards,
  MatchDo,
  MatchGroup,
  MatchGroupProposal,
  MatchGroupView,
  MatchInfoRecord,
  MatchJudge,
  MatchMember,
  MatchTeam,
  MemberRankRow,
  MemberScoreRow,
  PlayerRankRow,
  StatisticsColumn,
  TeamAgainst,
  TeamAgainstList,
  TeamGroupView,
  TeamGrouping,
  TeamPodium,
  TeamProposal,
  TeamRankTable,
  TeamView,
} from './records/match'

export type * from './records/match'

type MatchQuery = { matchId: Id }
type GroupQuery = { matchGroupId: Id }
type AgainstQuery = { againstId: Id }
/** "" asks for what is there already. */
type Rule = { generateRule: number | '' }
/** `typedSide` where only one was typed: the other one is what the phone had read, and is not to be written. */
export type Score = AgainstQuery & {
  leftTeamScore: number | string
  rightTeamScore: number | string
  typedSide?: 'left' | 'right'
}
/** `matchMemberId` null: of every player. */
type GroupAgainstQuery = GroupQuery & { matchMemberId: Id | null }
type Kicked = MatchQuery & Pick<MatchMember, 'targetId' | 'memberType'>
/** `type` 1 the group stage, 2 the knockout. */
type StageQuery = MatchQuery & { type: number }

export const getMatchByActId = get<Partial<MatchDo>, { activityId: Id }>('/match/getMatchByActId')
export const matchGroupQrcode = get<{ qrcode: string }, MatchQuery>('/match/matchGroupQrcode')

// Eight players in turn.

export const memberCount = get<{ memberCount?: number }, MatchQuery>('/actMember/memberCount')
/** Proposes groups: `generateRule` 0 by level, 1 random. */
export const generateGroup = get<MatchGroupProposal, MatchQuery & Rule>('/matchGroup/generateGroup')
export const submitGroup = post<Done, MatchQuery & { groupInfos: MatchGroup[] }>('/matchGroup/submitGroup')
export const updateGroup = post<Done, MatchQuery & { groupInfos: MatchGroup[] }>('/matchGroup/updateGroup')
/** Team matches take their header from here, too. */
export const viewGroup = get<MatchGroupView, MatchQuery & PositionQuery>('/matchGroup/viewGroup')
/** Cancels the player's sign-up. */
export const pickOutMember = post<Done, Kicked>('/matchMember/pickOutMember')
/** With `generateRule` when 4 to 7 players start without having been grouped. */
export const startMatch = post<Done, MatchQuery & Partial<Rule>>('/match/startMatch')
export const againstList = get<GroupAgainsts, GroupAgainstQuery>('/matchAgainst/againstList')
export const againstListByGroupId = get<ListReply<MatchAgainst>, GroupAgainstQuery>(
  '/matchAgainst/againstListByGroupId',
)
export const updateScore = post<Done, Score>('/matchAgainst/updateScore')
export const memberRank = get<ListReply<PlayerRankRow>, GroupQuery>('/matchMember/memberRank')
export const endMatch = post<Done, MatchQuery>('/match/finishMatch')
export const resetMatch = post<Done, MatchQuery>('/match/resetMatch')
export const awardsList = get<MatchAwards, MatchQuery>('/match/awardsList')
export const updatePhoto = post<Done, MatchAwards>('/match/updatePhoto')
export const scoreBoard = get<ListReply<GroupScoreBoard>, MatchQuery>('/match/scoreBoard')
export const matchResult = get<{ qrcode: string }, MatchQuery & { currentTab: number }>('/match/matchResult')

// Teams.

export const actGroupCountByMid = get<{ actGroupCount?: number }, MatchQuery>('/tMatch/actGroupCountByMid')
/** Proposes teams: `generateRule` 1 random, 3 by the groups of the sign-up. */
export const generateTeam = get<TeamProposal, MatchQuery & Rule>('/matchTeam/generateTeam')
export const updateTeam = post<Done, MatchQuery & { teamInfoList: MatchTeam[] }>('/matchTeam/updateTeam')
export const viewTeam = get<TeamView, MatchQuery>('/matchTeam/viewTeam')
/** Answers the teams as one text. */
export const copyTeamListInfo = get<ValueReply<string>, MatchQuery>('/matchTeam/copyTeamListInfo')
export const teamMemberPickOutMember = post<Done, Kicked>('/teamMember/pickOutMember')
export const updateMemberTips = post<Done, { teamInfoList: MatchTeam[] }>('/teamMember/updateMemberTips')
export const tresetMatch = post<Done, MatchQuery>('/tMatch/resetMatch')
export const teamInfoTips = get<{ teamCount: number; memberCount: number }, MatchQuery>('/matchTeam/teamInfoTips')
/** Proposes groups of teams: `generateRule` 1 random, 0 by hand; the first `outLine` of each go through. */
export const generateTeamGroup = get<
  TeamGrouping,
  MatchQuery & Rule & { groupCount: number | ''; outLine: number | '' }
>('/tMatchGroup/generateGroup')
export const tSubmitGroup = post<Done, MatchQuery & Pick<TeamGrouping, 'groupInfoList'>>('/tMatchGroup/submitGroup')
export const updateTeamGroup = post<Done, MatchQuery & Pick<TeamGrouping, 'groupInfoList'>>('/tMatchGroup/updateGroup')
export const viewTeamGroup = get<TeamGroupView, MatchQuery>('/tMatchGroup/viewGroup')
export const isTeamMemberSame = get<{ isTeamMemberSame?: boolean }, MatchQuery>('/tMatch/isTeamMemberSame')

const matchInfo = get<MatchInfoRecord, MatchQuery>('/tMatch/matchInfo')

/** Its numbers may come as texts, and "0" is no yes. */
export async function GMMatchInfo(match: MatchQuery) {
  const info = await matchInfo(match)
  return (
    info && {
      isPublisher: Number(info.isPublisher) === 1,
      isJudge: Number(info.isJudge) === 1,
      sportType: Number(info.sportType),
      matchStep: Number(info.matchStep) as Code<typeof MATCH_STEP>,
    }
  )
}

/** `generateRule` 0 everybody once with everybody, 1 the againsts are added by hand. */
export const tStartMatch = post<Done, MatchQuery & Rule>('/tMatch/startMatch')
export const tGroupListByMid = get<ListReply<{ id: Id; groupName: string }>, MatchQuery>('/tMatchGroup/groupListByMid')
export const tTeamListByGid = get<ListReply<KnockoutTeam>, { groupId: Id }>('/matchTeam/teamListByGid')
/** `targetId` is a group with `type` 1, a knockout round with 2; `teamId` null: of every team. */
export const tAgainstList = get<TeamAgainstList, { targetId: Id; teamId: Id | null; type: number }>(
  '/tMatch/against/againstList',
)
/** `targetId` is the group. */
export const tAddAgainst = post<Done, MatchQuery & { targetId: Id; leftTeam: Id; rightTeam: Id }>(
  '/tMatch/against/group/addAgainst',
)
/**
 * A typed score stands. What the players score beyond it, and beyond the sum that they had by then, is added; points that
 * are taken back may be scored again.
 */
export const GMUpdateScore = post<Done, Score>('/tMatch/against/updateScore')
export const GMdelAgainst = post<Done, AgainstQuery>('/tMatch/against/delAgainst')
export const GMOutsInfo = get<TeamAgainst, AgainstQuery>('/tMatch/against/outsInfo')
export const GMTeamRank = get<TeamRankTable, GroupQuery>('/matchTeam/teamRank')
export const GMFinishGroupMatch = post<Done, MatchQuery>('/tMatchGroup/finishGroupMatch')

export const GMMatchStatisticsTab = get<ListReply<StatisticsColumn>, MatchQuery>('/tMatch/matchStatisticsTab')
/** `id` is the match. */
export const GMUpdateStatisticsTab = post<Done, { id: Id; isTackleTag: 0 | 1; isCustomTag: 0 | 1; customName: string }>(
  '/tMatch/updateStatisticsTab',
)
export const GMMemberScoreList = get<ListReply<MemberScoreRow>, AgainstQuery & { teamId: Id; keyWord: string }>(
  '/tMatch/against/memberScoreList',
)
/**
 * `index` counts the columns: 0 points, 1 assists, then those of `GMMatchStatisticsTab`. A platform that does not tell what
 * counts then has taken `teamScore` for it.
 */
export const GMUpdateMemberScore = post<
  { teamScore?: number },
  AgainstQuery & { memberId: Id; teamId: Id; index: number; score: number | string; teamScore: number }
>('/tMatch/against/updateMemberScore')
/** `targetId` is a group or a round, "" the whole match; `sortIndex` as `index` above. */
export const GMMemberRank = get<
  PageResult<MemberRankRow>,
  Paging & MatchQuery & { type?: number; targetId: Id; sortIndex: number }
>('/teamMember/memberRank')

export const knockoutStart = get<unknown, OpenRecord>('/tMatch/knockout/start')
export const teamListByMid = get<{ inList?: KnockoutTeam[]; outList?: KnockoutTeam[] }, MatchQuery>(
  '/matchTeam/teamListByMid',
)
export const TTGenerateRound = post<
  Done,
  MatchQuery & { roundName: string; teamIds: { leftTeamId: Id; rightTeamId: Id }[] }
>('/tMatch/knockout/generateRound')
export const TTRoundList = get<ListReply<KnockoutRound>, MatchQuery>('/tMatch/knockout/roundList')
export const TTDelRound = post<Done, { roundId: Id }>('/tMatch/knockout/delRound')
/** Only asks how many scores are missing; `TTSubmitRank` ends the match. */
export const TTFinishMatch = post<{ unCommitCount: number }, MatchQuery>('/tMatch/tFinishMatch')
export const TTteamListInKnockout = get<ListReply<KnockoutTeam>, MatchQuery>('/matchTeam/teamListInKnockout')
export const TTSubmitRank = post<Done, MatchQuery & { matchRankDoList: { rankName: string; teamId: Id }[] }>(
  '/tMatch/knockout/submitRank',
)

/** `teamId` "": of every team. */
export const REAgainstList = get<ListReply<TeamAgainst>, StageQuery & { teamId: Id }>('/tMatch/result/againstList')
export const REGroupRankList = get<ListReply<GroupStanding>, MatchQuery>('/tMatch/result/groupRankList')
export const REKnockoutRankList = get<ListReply<KnockoutPlacing>, MatchQuery>('/tMatch/result/knockoutRankList')
export const RESGroupPhotoList = get<TeamPodium, MatchQuery>('/tMatch/result/groupPhotoList')
export const RESUpdateGroupPhoto = post<Done, TeamPodium>('/tMatch/result/updateGroupPhoto')

// Judges, of both kinds of match.

export const searchClubMemberWithoutJudge = get<PageResult<JudgeCandidate>, Paging & MatchQuery & { keyWord: string }>(
  '/tMatch/searchClubMemberWithoutJudge',
)
export const addJudge = post<Done, MatchQuery & { clubMemberIds: Id[] }>('/tMatch/addJudge')
export const delJudge = post<Done, { id: Id }>('/tMatch/delJudge')
export const matchJudgeList = get<ListReply<MatchJudge>, MatchQuery>('/tMatch/matchJudgeList')
