/*
 * Shows the entrants of a competition by project and group, exports them, and keeps the votes for
 * them. An entry belongs to one account but may hold several people, so the lists group by entry
 * while exports and votes go by person. Votes are stored as pairs of userId and memberId and
 * counted when read. What a reader sees of an idNumber depends on his role in the competition.
 */
import type { CompetitionEntrant, CompetitionEntries, CompetitionTeam, CompetitionVoteItem } from '@/api/competition'
import type { PageResult } from '@/common/request'
import { managerRole, organizingClub, userWith } from '../../access'
import { privateAsset } from '../../assets'
import { fail, type Operations, pageOf } from '../../call'
import { membership } from '../../data/clubs'
import { type CompetitionEntry, groupWith, isTeamContest } from '../../data/competitions'
import { maskCredentials } from '@/libs/masks'
import { contestOf, managedContestOf, publicContestOf } from './index'

/** Who has entered, and who is liked best. */
export function registerEntrants({ open, signedIn }: Operations) {
  open('GET /vorti/competitionMember/memberList', (call): { projectList: CompetitionEntries[] } => {
    const contest = publicContestOf(call)
    const { competition } = contest
    // Decided once for the whole list and passed down to entrant, which masks the numbers for
    // everybody else.
    const isManager = managerRole(contest, call) > 0
    const { projects, entries, teams } = competition
    // Gives one inner array for each entry, so people who entered together stay together.
    const peopleOf = (holds: (entry: CompetitionEntry) => boolean) =>
      entries.filter(holds).map(({ people }) => people.map((one) => entrant(one, isManager)))
    // Starts from projects and groups, not from entries, so a group or a team that nobody has
    // joined appears with an empty list.
    return {
      projectList: projects.map(({ projectName, groups }): CompetitionEntries => ({
        projectName,
        groupInfoList: groups.map(({ id, groupName }) =>
          isTeamContest(competition)
            ? {
                groupName,
                teamInfoList: teams
                  .filter(({ groupId }) => groupId === id)
                  .map((team): CompetitionTeam => ({
                    id: team.id,
                    teamName: team.name,
                    memberInfoList: peopleOf(({ teamId }) => teamId === team.id),
                  })),
              }
            : { groupName, memberInfoList: peopleOf(({ groupId }) => groupId === id) },
        ),
      })),
    }
  })

  // The numbers run through all projects and groups: two entries with two people each give 1 to 4.
  signedIn('POST /vorti/competitionMember/exportMemberText', (call): string =>
    publicContestOf(call)
      .competition.entries.flatMap(({ people }) => people)
      .map(({ realName }, index) => `${index + 1}. ${realName}`)
      .join('\n'),
  )

  // Unlike the plain text above, the table is for those who manage the competition, so the contest
  // is looked up by managedContestOf.
  signedIn('POST /vorti/competitionMember/exportMemberExcel', (call): string =>
    privateAsset(`members/${managedContestOf(call).activityId}/参赛名单.csv`),
  )

  open('GET /vorti/competitionMember/voteList', (call): PageResult<CompetitionVoteItem> => {
    const contest = contestOf(call)
    const { competition } = contest
    // One row for each person, though the avatar and the discountLevel come from the account that
    // made the entry. Two people of one entry therefore share them.
    const rows = competition.entries.flatMap(({ userId, groupId, people }) =>
      people.map(({ memberId, realName = '' }): CompetitionVoteItem => {
        // The count is the number of stored pairs for this person. A visitor who is not signed in
        // has no userId to match and sees isVote as 0.
        const votes = competition.votes.filter((one) => one.memberId === memberId)
        return {
          memberId,
          realName,
          avatar: userWith(userId, call.data)?.avatar ?? '',
          groupName: groupWith(competition, groupId).group.groupName,
          voteCount: votes.length,
          isVote: votes.some((one) => one.userId === call.user?.userId) ? 1 : 0,
          discountLevel: membership(organizingClub(contest, call.data), userId)?.discountLevel,
        }
      }),
    )
    // People with equal votes keep the order of their entries.
    return pageOf(
      rows.toSorted((a, b) => b.voteCount - a.voteCount),
      call.query,
      20,
    )
  })

  signedIn('POST /vorti/competitionMember/vote', (call): void => {
    const { competition } = contestOf(call)
    const memberId = call.query.number('memberId') ?? 0
    if (!competition.form.competitionDo.isOpenVote) fail('该比赛未开启投票')
    // An entry may have been withdrawn since the user loaded the list, and a vote for it would
    // point to nobody.
    if (!competition.entries.some(({ people }) => people.some((one) => one.memberId === memberId)))
      fail('该选手已取消报名')
    // A vote is his own if both person and voter match, so one user may vote for several people
    // but once for each.
    const isOwn = (one: { userId: number; memberId: number }) =>
      one.memberId === memberId && one.userId === call.user.userId
    // The same call gives a vote and takes it back. If user 5 votes twice for 12, the second call
    // removes the pair again.
    if (competition.votes.some(isOwn)) competition.votes = competition.votes.filter((one) => !isOwn(one))
    else competition.votes.push({ userId: call.user.userId, memberId })
  })
}

/** Everybody may read the list: only who runs the competition gets whole numbers. */
const entrant = (
  { memberId, realName = '', sex, idNumber }: CompetitionEntry['people'][number],
  isManager: boolean,
): CompetitionEntrant => ({
  memberId,
  realName,
  sex: sex ?? undefined,
  idNumber: isManager ? idNumber : maskCredentials(idNumber),
})
