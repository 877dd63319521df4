/*
 * Runs a match of player groups: propose groups, store them, start, score and finish. A proposal
 * leaves the stored groups alone until it is submitted. Later requests name only a group or an
 * against, so groupOf and againstOf find the match that holds it. Those two and score are exported
 * for use by other kinds of match, which is why they search all stages and not only player groups.
 */
import type {
  GroupAgainsts,
  MatchAgainst,
  MatchGroup,
  MatchGroupProposal,
  MatchGroupView,
  PlayerRankRow,
} from '@/api/match'
import { MATCH_STATUS } from '@/common/enums'
import { defaultName } from '@/components/match/names'
import { heldMatchOf, judgedBy, managedMatchOf, matchWhere } from '../../access'
import { type Call, fail, type Operations, type SignedInCall } from '../../call'
import { isOpenToCancel } from '../../data/entries'
import {
  type Against,
  type Played,
  type Stage,
  playerGroups,
  stagesOf,
  unscored,
  waitingPlayers,
} from '../../data/matches'
import { inGroups, startRotation, storeGroups } from '../../data/rotation'
import { typeScore } from '../../data/teamMatch'
import { shuffled } from '../../pick'
import { matchGroup, matchHeader, matchMember, playerAgainst, playerRanking } from '../../records/match'

const BY_LEVEL = 0

/** Players in groups, each of whom partners everybody in his group. */
export function registerRotation({ open, signedIn }: Operations) {
  signedIn('GET /vorti/matchGroup/generateGroup', (call): MatchGroupProposal => {
    const activity = managedMatchOf(call)
    const rule = call.query.number('generateRule')
    const isCanCancel = isOpenToCancel(activity, call.now)
    // Without a rule the stored groups are shown again. Nothing is drawn and the remembered rule
    // stays.
    if (rule === undefined) return { ...grouping(activity, call), isCanCancel, generateRule: activity.match.rule }
    // With nobody passed as grouped, each player counts as waiting, so a proposal starts over from
    // all of them.
    const people = waitingPlayers(activity, []).map(({ id }) => matchMember(activity, id, call))
    // Strongest first, with a missing level counted as 0: levels 3, none and 5 become 5, 3 and
    // none. Any rule but BY_LEVEL shuffles.
    const ordered =
      rule === BY_LEVEL ? people.toSorted((a, b) => (b.sportLevel ?? 0) - (a.sportLevel ?? 0)) : shuffled(people)
    // The groups have no id yet, which saveGroups later reads as new ones.
    const groupInfos = inGroups(ordered).map((matchMemberInfoList, index): MatchGroup => ({
      matchGroupId: null,
      groupName: defaultName(index, '组'),
      groupPlaceName: '',
      matchMemberInfoList,
    }))
    // Only the rule is kept here; the groups themselves wait for submitGroup.
    activity.match.rule = rule
    // The waiting list is empty because everybody was dealt into the groups.
    return { groupInfos, waitGroupMemberList: [], isCanCancel, generateRule: rule }
  })

  signedIn('POST /vorti/matchGroup/submitGroup', (call): void => saveGroups(call))
  signedIn('POST /vorti/matchGroup/updateGroup', (call): void => saveGroups(call))

  open('GET /vorti/matchGroup/viewGroup', (call): MatchGroupView => {
    const activity = heldMatchOf(call)
    return { ...matchHeader(activity, call), ...grouping(activity, call) }
  })

  // Only who starts without groups says by which rule.
  signedIn('POST /vorti/match/startMatch', (call): void =>
    startRotation(managedMatchOf(call), call.query.number('generateRule') !== undefined),
  )

  signedIn('POST /vorti/match/finishMatch', (call): void => {
    const { match } = managedMatchOf(call)
    // Only a match before its start is refused. Finishing one that is finished already changes
    // nothing.
    if (match.matchStatus < MATCH_STATUS.running) fail('比赛尚未开始')
    match.matchStatus = MATCH_STATUS.finished
  })

  open('GET /vorti/matchAgainst/againstList', (call): GroupAgainsts => {
    const { activity, againsts } = againstsOf(call)
    // The three lists are filters over the same againsts. An against without scores is living and
    // one with scores has ended, so each is in exactly one of those two.
    const listed = (holds: (against: Against) => boolean) =>
      againsts.filter(holds).map((against) => playerAgainst(activity, against, call))
    return {
      matchAgainstAll: listed(() => true),
      matchAgainstLiving: listed(({ scores }) => !scores),
      matchAgainstEnd: listed(({ scores }) => Boolean(scores)),
      // Of the whole match, whatever was asked for.
      unCommitCount: unscored(stagesOf(activity.match)),
    }
  })

  open('GET /vorti/matchAgainst/againstListByGroupId', (call): MatchAgainst[] => {
    const { activity, againsts } = againstsOf(call)
    return againsts.map((against) => playerAgainst(activity, against, call))
  })

  open('GET /vorti/matchMember/memberRank', (call): PlayerRankRow[] => {
    const { activity, group } = groupOf(call)
    return playerRanking(activity, group, call)
  })

  signedIn('POST /vorti/matchAgainst/updateScore', (call): void => score(call))
}

/** The group of a call about one, with its match. */
export function groupOf(call: Call, name = 'matchGroupId'): { activity: Played; group: Stage } {
  const id = call.query.number(name)
  const activity = matchWhere(call.data, (match) => stagesOf(match).some((stage) => stage.id === id), '该组对阵已失效')
  // The match was chosen because it holds this id, so the second search cannot come back empty.
  return { activity, group: stagesOf(activity.match).find((stage) => stage.id === id)! }
}

/** The against of a call about one, with its match. */
export function againstOf(call: Call): { activity: Played; stage: Stage; against: Against } {
  const id = call.query.number('againstId')
  // The same test picks the match and then its stage, so the two searches cannot disagree.
  const holds = ({ againsts }: Stage) => againsts.some((against) => against.id === id)
  const activity = matchWhere(call.data, (match) => stagesOf(match).some(holds), '该场对阵已失效')
  const stage = stagesOf(activity.match).find(holds)!
  return { activity, stage, against: stage.againsts.find((against) => against.id === id)! }
}

/** Records or corrects the scores, or just one of them. */
export function score(call: SignedInCall) {
  const { activity, against } = againstOf(call)
  const { match } = judgedBy(call, activity)
  const [left, right] = ['leftTeamScore', 'rightTeamScore'].map((name) => call.query.number(name))
  // Both scores are required even if one was typed. A score of 0 passes, as only undefined is
  // refused.
  if (left === undefined || right === undefined) fail('请输入比分')
  const typedSide = call.query.text('typedSide')
  // With typedSide left and scores 21 and 15 only side 0 is written. The 15 may be what that phone
  // last saw, and storing it would undo a newer score from another phone. Without a typedSide both
  // are written.
  if (typedSide !== 'right') typeScore(match, against, 0, left)
  if (typedSide !== 'left') typeScore(match, against, 1, right)
}

function againstsOf(call: Call): { activity: Played; againsts: Against[] } {
  const { activity, group } = groupOf(call)
  const player = call.query.number('matchMemberId')
  // Without matchMemberId the whole group is returned. Otherwise the player may stand on either
  // side, so the two sides are flattened before looking.
  const againsts = group.againsts.filter(({ sides }) => player === undefined || sides.flat().includes(player))
  return { activity, againsts }
}

/**
 * Stored groups and whoever is in none of them. The waiting players are derived on each request,
 * so somebody who signs up after the grouping appears there by himself.
 */
function grouping(activity: Played, call: Call): Pick<MatchGroupView, 'groupInfos' | 'waitGroupMemberList'> {
  const groups = playerGroups(activity)
  const grouped = groups.flatMap(({ members }) => members)
  return {
    groupInfos: groups.map((group) => matchGroup(activity, group, call)),
    waitGroupMemberList: waitingPlayers(activity, grouped).map(({ id }) => matchMember(activity, id, call)),
  }
}

function saveGroups(call: SignedInCall) {
  const { match } = managedMatchOf(call)
  const { groupInfos = [] } = call.query.record<{ groupInfos: MatchGroup[] }>()
  // A new group comes with a null id: Number(null) is 0, which turns into undefined and marks it
  // as having no id. Ids sent as text become numbers, as the ids in members are compared by value.
  const groups = groupInfos.map(
    ({ matchGroupId, groupName, groupPlaceName, matchMemberInfoList = [] }): Partial<Stage> => ({
      id: Number(matchGroupId) || undefined,
      name: groupName,
      court: groupPlaceName,
      members: matchMemberInfoList.map(({ targetId }) => Number(targetId)),
    }),
  )
  storeGroups(match, groups)
}
