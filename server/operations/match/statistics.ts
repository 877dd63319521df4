/*
 * Records what each player did in an against and adds it up into rankings. Figures are kept per
 * against under the player's entryId, which goes out as memberId and comes back under that name.
 * Writing one figure recounts the team's score on the server. The ranking first narrows the
 * stages, then sums figures over their againsts, sorts and cuts a page.
 */
import type { GMUpdateMemberScore, MemberRankRow, MemberScoreRow, StatisticsColumn } from '@/api/match'
import type { PageResult } from '@/common/request'
import { judgedBy, managedMatchOf, matchOf } from '../../access'
import { type Call, fail, type Operations, pageOf, type ReplyOf } from '../../call'
import { type Played, type Team, playerWith, stagesOf } from '../../data/matches'
import { columnFields, countPoints, sumOfFigures, teamWith } from '../../data/teamMatch'
import { teamMember } from '../../records/match'
import { againstOf } from './rotation'

const GROUP_STAGE = 1
const KNOCKOUT = 2

/** What each player of a team match did. */
export function registerStatistics({ open, signedIn }: Operations) {
  open('GET /vorti/tMatch/matchStatisticsTab', (call): StatisticsColumn[] => {
    const { isTackleTag, isCustomTag, customName } = matchOf(call).match.columns
    // A column that is switched off is left out, not sent empty, so the positions of the later
    // ones move up.
    return [
      ...(isTackleTag ? [{ name: '抢断', filed: 'tackleScore' } as const] : []),
      ...(isCustomTag ? [{ name: customName, filed: 'otherScore' } as const] : []),
    ]
  })

  signedIn('POST /vorti/tMatch/updateStatisticsTab', (call): void => {
    const { columns } = managedMatchOf(call, 'id').match
    // Changed in place, and a switch missing from the request counts as off, so a request has to
    // carry both.
    Object.assign(columns, {
      isTackleTag: call.query.number('isTackleTag') ?? 0,
      isCustomTag: call.query.number('isCustomTag') ?? 0,
      customName: call.query.text('customName'),
    })
  })

  open('GET /vorti/tMatch/against/memberScoreList', (call): MemberScoreRow[] => {
    const { activity, against } = againstOf(call)
    const team = teamWith(activity.match, call.query.number('teamId') ?? 0) ?? fail('队伍不存在')
    const word = call.query.text('keyWord')
    // A search word may hit the nickname or the tips. Players without figures in this against are
    // still listed, just without numbers.
    return peopleOf(activity, team, call)
      .filter(({ nickName, memberTips }) => nickName.includes(word) || memberTips?.includes(word))
      .map(({ entryId, ...person }): MemberScoreRow => ({
        ...person,
        memberId: entryId,
        ...against.figures.get(entryId),
      }))
  })

  signedIn('POST /vorti/tMatch/against/updateMemberScore', (call): ReplyOf<typeof GMUpdateMemberScore> => {
    const { activity, against } = againstOf(call)
    const { match } = judgedBy(call, activity)
    const [member = 0, team = 0, score = 0, index = 0] = ['memberId', 'teamId', 'score', 'index'].map((name) =>
      call.query.number(name),
    )
    // The column is named by its position among the fields in use, so an index beyond them is
    // refused before anything is written.
    const field = columnFields(match)[index] ?? fail('该数据项已关闭')
    const side = against.sides[0].includes(team) ? 0 : 1
    // The spread keeps his other figures: with tackleScore 1 stored, setting ownerScore to 4
    // leaves both. The figure is replaced and not added to, so sending the same one twice does no
    // harm.
    against.figures.set(member, { ...against.figures.get(member), [field]: score })
    // The sum of a phone lacks what others have sent.
    countPoints(match, against, side)
    // Read after the recount, which has to come first for the reply to include the figure just
    // set.
    return { teamScore: against.scores![side] }
  })

  open('GET /vorti/teamMember/memberRank', (call): PageResult<MemberRankRow> => {
    const activity = matchOf(call)
    const { match } = activity
    const againsts = stagesAskedFor(activity, call).flatMap((stage) => stage.againsts)
    // Only teams that stand in one of these againsts are ranked, so asking for a knockout round
    // leaves out those who are not in it.
    const playing = new Set(againsts.flatMap(({ sides }) => sides.flat()))
    // An index without a column falls back to sorting by ownerScore.
    const field = columnFields(match)[call.query.number('sortIndex') ?? 0] ?? 'ownerScore'
    const rows = match.teams
      .filter(({ id }) => playing.has(id))
      .flatMap((team) =>
        peopleOf(activity, team, call).map(({ entryId, ...person }): MemberRankRow => ({
          ...person,
          teamName: team.name,
          ...sumOfFigures(againsts, entryId),
        })),
      )
      .toSorted((a, b) => (b[field] ?? 0) - (a[field] ?? 0))
    // Sorted before it is cut, so a page is a slice of the whole ranking and not a ranking of its
    // own.
    return pageOf(rows, call.query)
  })
}

/** A group or a round, a whole stage, or without one the whole match. */
function stagesAskedFor({ match }: Played, { query }: Call) {
  const id = query.number('targetId')
  // A targetId outweighs the type. An unknown one gives no stages and so an empty ranking.
  if (id) return stagesOf(match).filter((stage) => stage.id === id)
  const type = query.number('type')
  return type === GROUP_STAGE ? match.groups : type === KNOCKOUT ? match.rounds : stagesOf(match)
}

const peopleOf = (activity: Played, team: Team, call: Call) =>
  team.members.map((member): Omit<MemberScoreRow, 'memberId'> & { entryId: number } => {
    const { avatar, nickName, memberTips } = teamMember(activity, member, call)
    const entry = playerWith(activity, member.entryId)
    // A friend's entry carries the userId of whoever signed him up, so the id alone would mark
    // friends as oneself too.
    const isOneself = !entry?.friend && entry?.userId === call.user?.userId
    return { entryId: member.entryId, avatar, nickName, memberTips, isOneself }
  })
