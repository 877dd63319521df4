/*
 * Runs a team match from its groups through the knockout to the final ranking. Read handlers turn
 * groups, rounds and pairings into client records, while the writing ones check the caller's
 * rights and mostly the match's progress before they touch it. The value matchStep ties the stages
 * together: rounds can be generated once the group stage is over, and ranks are accepted from the
 * knockout step on. Groups and rounds both hold their pairings in againsts, which lets the same
 * lookups and counts serve either.
 */
import type {
  KnockoutRound,
  KnockoutTeam,
  MatchInfoRecord,
  TeamAgainst,
  TeamAgainstList,
  TeamRankTable,
} from '@/api/match'
import { MATCH_STEP } from '@/common/enums'
import { judgedBy, managedBy, managedMatchOf, matchOf, unfinishedMatch } from '../../access'
import { type Call, fail, type Operations } from '../../call'
import { type Against, type Placing, type Played, addAgainst, unscored } from '../../data/matches'
import { addRound, beaten, finishTeams, promoted, teamWith } from '../../data/teamMatch'
import { knockoutTeam, matchHeader, teamAgainst, teamRanking } from '../../records/match'
import { againstOf, groupOf, score } from './rotation'

/** The group stage and the knockout of a team match. */
export function registerTeamStages({ open, signedIn }: Operations) {
  open('GET /vorti/tMatch/matchInfo', (call): MatchInfoRecord => {
    const activity = matchOf(call)
    const { isPublisher, isJudge, sportId } = matchHeader(activity, call)
    const { matchStep } = activity.match
    // The two flags are booleans in the header but go out as 0 or 1 here.
    return { isPublisher: Number(isPublisher), isJudge: Number(isJudge), sportType: sportId, matchStep }
  })

  open('GET /vorti/tMatchGroup/groupListByMid', (call): { id: number; groupName: string }[] =>
    matchOf(call).match.groups.map(({ id, name: groupName }) => ({ id, groupName })),
  )

  open('GET /vorti/matchTeam/teamListByGid', (call): KnockoutTeam[] => {
    const { activity, group } = groupOf(call, 'groupId')
    // teamsWith skips ids for which the match has no team, so the list can be shorter than the
    // group's members.
    return teamsWith(activity, group.members, call)
  })

  open('GET /vorti/tMatch/against/againstList', (call): TeamAgainstList => {
    const { activity, group } = groupOf(call, 'targetId')
    const team = call.query.number('teamId')
    // Sides hold lists of team ids, so they are flattened to find the team on either side. No
    // teamId means no narrowing.
    const againsts = group.againsts.filter(({ sides }) => team === undefined || sides.flat().includes(team))
    // The three lists differ only in the test passed in, so each pairing is turned into a client
    // record in one place.
    const listed = (holds: (against: Against) => boolean) =>
      againsts.filter(holds).map((against) => teamAgainst(activity, against, call))
    // A pairing without scores counts as living and one with scores as ended, so each falls into
    // exactly one of the two lists. The unCommitCount is taken from the whole group and ignores
    // the teamId filter.
    return {
      matchAgainstAll: listed(() => true),
      matchAgainstLiving: listed(({ scores }) => !scores),
      matchAgainstEnd: listed(({ scores }) => Boolean(scores)),
      unCommitCount: unscored([group]),
    }
  })

  open('GET /vorti/tMatch/against/outsInfo', (call): TeamAgainst => {
    const { activity, against } = againstOf(call)
    return teamAgainst(activity, against, call)
  })

  signedIn('POST /vorti/tMatch/against/group/addAgainst', (call): void => {
    const { activity, group } = groupOf(call, 'targetId')
    // Both checks come before the pairing is added, so a refused call leaves the group as it was.
    unfinishedMatch(managedBy(call, activity))
    // The cast hides that a parameter may be missing. The membership test below catches this,
    // since undefined is not among the members.
    const teams = ['leftTeam', 'rightTeam'].map((name) => call.query.number(name)) as [number, number]
    if (!teams.every((team) => group.members.includes(team))) fail('队伍不在该小组')
    // Each side is wrapped in a list of its own, the shape that the flattening of sides elsewhere
    // relies on.
    addAgainst(activity.match, group, [[teams[0]], [teams[1]]], group.name)
  })

  signedIn('POST /vorti/tMatch/against/updateScore', (call): void => score(call))

  signedIn('POST /vorti/tMatch/against/delAgainst', (call): void => {
    const { activity, stage, against } = againstOf(call)
    judgedBy(call, activity)
    // The pairing is compared by reference, so againstOf has to return the very object that the
    // stage holds; a copy would remove nothing.
    stage.againsts = stage.againsts.filter((one) => one !== against)
  })

  open('GET /vorti/matchTeam/teamRank', (call): TeamRankTable => {
    const { activity, group } = groupOf(call)
    const allList = teamRanking(activity, group, call)
    const { outLine } = activity.match
    // The ranking is cut at outLine. With five ranked teams and an outLine of 2, the first two are
    // in and the other three are out.
    return { allList, inList: allList.slice(0, outLine), outList: allList.slice(outLine) }
  })

  signedIn('POST /vorti/tMatchGroup/finishGroupMatch', (call): void => {
    const { match } = managedMatchOf(call)
    // The step only moves on from the group stage itself. Calling this again, or later in the
    // match, changes nothing and raises no error, so a knockout under way is not set back.
    if (match.matchStep === MATCH_STEP.groupStage) match.matchStep = MATCH_STEP.groupStageOver
  })

  open('GET /vorti/matchTeam/teamListByMid', (call): { inList: KnockoutTeam[]; outList: KnockoutTeam[] } => {
    const activity = matchOf(call)
    const { match } = activity
    const gone = beaten(match)
    // A team is in while it is promoted and not yet beaten; the rest are out, whether they lost in
    // the knockout or never reached it. With teams 1 to 4, promoted 1, 2, 3 and beaten 3, the
    // lists are 1, 2 and 3, 4.
    const inIds = promoted(match).filter((id) => !gone.includes(id))
    const outIds = match.teams.map(({ id }) => id).filter((id) => !inIds.includes(id))
    const marked = (ids: number[], isIn: number) => teamsWith(activity, ids, call).map((team) => ({ ...team, isIn }))
    return { inList: marked(inIds, 1), outList: marked(outIds, 0) }
  })

  open('GET /vorti/tMatch/knockout/roundList', (call): KnockoutRound[] =>
    matchOf(call).match.rounds.map(({ id, name: roundName }) => ({ id, roundName })),
  )

  signedIn('POST /vorti/tMatch/knockout/generateRound', (call): void => {
    const { match } = unfinishedMatch(managedMatchOf(call))
    // The steps are compared as ordered numbers, so this refuses the earlier ones and lets further
    // rounds be added when the knockout has already begun.
    if (match.matchStep < MATCH_STEP.groupStageOver) fail('小组赛尚未结束')
    const { teamIds = [] } = call.query.record<{ teamIds: { leftTeamId: number; rightTeamId: number }[] }>()
    // The ids are converted to numbers because later lookups compare them strictly with stored
    // team ids.
    addRound(
      match,
      call.query.text('roundName'),
      teamIds.map(({ leftTeamId, rightTeamId }) => [Number(leftTeamId), Number(rightTeamId)]),
    )
  })

  signedIn('POST /vorti/tMatch/knockout/delRound', (call): void => {
    // The same lookup as for groups finds a round here when it is given the roundId parameter.
    const { activity, group: round } = groupOf(call, 'roundId')
    const { match } = unfinishedMatch(managedBy(call, activity))
    // The pairings live inside the round, so they go with it.
    match.rounds = match.rounds.filter((one) => one !== round)
  })

  // The answer counts the knockout pairings that still lack scores; the final placings arrive
  // separately through submitRank.
  signedIn('POST /vorti/tMatch/tFinishMatch', (call): { unCommitCount: number } => ({
    unCommitCount: unscored(managedMatchOf(call).match.rounds),
  }))

  open('GET /vorti/matchTeam/teamListInKnockout', (call): KnockoutTeam[] => {
    const activity = matchOf(call)
    // A team that advances occurs in several rounds, so the set keeps its first occurrence.
    // Pairings 1-2 and 3-4 followed by 1-3 give 1, 2, 3, 4.
    const played = activity.match.rounds.flatMap(({ againsts }) => againsts.flatMap(({ sides }) => sides.flat()))
    return teamsWith(activity, [...new Set(played)], call)
  })

  signedIn('POST /vorti/tMatch/knockout/submitRank', (call): void => {
    const { match } = managedMatchOf(call)
    if (match.matchStep < MATCH_STEP.knockout) fail('淘汰赛尚未开始')
    const { matchRankDoList = [] } = call.query.record<{ matchRankDoList: { rankName: string; teamId: number }[] }>()
    // Placings are handed over without a photo, which updateGroupPhoto can set afterwards.
    finishTeams(
      match,
      matchRankDoList.map(({ rankName, teamId }): Omit<Placing, 'photo'> => ({ rankName, teamId: Number(teamId) })),
    )
  })
}

/** In the order of the ids. */
const teamsWith = (activity: Played, ids: number[], call: Call) =>
  ids.flatMap((id) => teamWith(activity.match, id) ?? []).map((team) => knockoutTeam(activity, team, call))
