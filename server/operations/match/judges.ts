/*
 * Lets the managers of a match choose who may score it from the members of the organizing club.
 * Judges are stored on the match as an id of their own and a userId, while candidates are chosen
 * by memberId, so the routes translate between the two. Names and avatars are looked up at each
 * request and not stored with the judge.
 */
import type { JudgeCandidate, MatchJudge } from '@/api/match'
import type { PageResult } from '@/common/request'
import { managedBy, managedMatchOf, matchWhere, organizingClub, userWith } from '../../access'
import { type Call, type Operations, pageOf } from '../../call'
import type { Played } from '../../data/matches'
import { memberName } from '../../records/clubMember'

/** Members of the club who may score its match. */
export function registerJudges({ signedIn }: Operations) {
  signedIn('GET /vorti/tMatch/searchClubMemberWithoutJudge', (call): PageResult<JudgeCandidate> => {
    const activity = managedMatchOf(call)
    const judges = activity.match.judges.map(({ userId }) => userId)
    const candidates = membersOf(activity, call)
      .filter(({ userId }) => !judges.includes(userId))
      .map(({ memberId, userId }): JudgeCandidate => ({ memberId, ...aboutJudge(activity, userId, call) }))
      .filter(({ memberName: name }) => name.includes(call.query.text('keyWord')))
    return pageOf(candidates, call.query)
  })

  signedIn('POST /vorti/tMatch/addJudge', (call): void => {
    const activity = managedMatchOf(call)
    const { match } = activity
    const chosen = call.query.numbers('clubMemberIds')
    // Walking the members and not the chosen ids means that an id from outside the club adds
    // nobody.
    for (const { memberId, userId } of membersOf(activity, call)) {
      const isNew = !match.judges.some((judge) => judge.userId === userId)
      // With lastId at 8 the new judge gets 9 and lastId stays 9. The counter is raised and never
      // taken from the list's length, so removing a judge does not free his id.
      if (isNew && chosen.includes(memberId)) match.judges.push({ id: ++match.lastId, userId })
    }
  })

  signedIn('GET /vorti/tMatch/matchJudgeList', (call): MatchJudge[] => {
    const activity = managedMatchOf(call)
    return activity.match.judges.map(({ id, userId }): MatchJudge => ({ id, ...aboutJudge(activity, userId, call) }))
  })

  signedIn('POST /vorti/tMatch/delJudge', (call): void => {
    const id = call.query.number('id')
    // The request names only the judge, so his match is searched among all matches, and managedBy
    // then ties the change to the caller's rights over it.
    const { match } = managedBy(
      call,
      matchWhere(call.data, ({ judges }) => judges.some((judge) => judge.id === id)),
    )
    match.judges = match.judges.filter((judge) => judge.id !== id)
  })
}

/**
 * Without an organizing club there are no members, so there is nobody to choose.
 */
const membersOf = (activity: Played, { data }: Call) => organizingClub(activity, data)?.members ?? []

function aboutJudge(activity: Played, userId: number, call: Call): Omit<MatchJudge, 'id'> {
  const user = userWith(userId, call.data)
  const member = membersOf(activity, call).find((one) => one.userId === userId)
  // A judge who is no longer a member still shows, under his nickname, and one whose user is gone
  // gets empty texts.
  return {
    memberAvatar: user?.avatar ?? '',
    memberName: member ? memberName(member, call) : (user?.nickName ?? ''),
    sex: user?.sex,
    sportLevel: user?.levels[activity.settings.sportId],
  }
}
