import type { CompetitionEntries } from '@/api/competition'
import { type Id, isSame } from '@/common/request'

/** What the publisher can strike off the list. */
export interface Entry {
  isTeam: boolean
  id: Id
  name: string
}

const groupsOf = (projects: CompetitionEntries[]) => projects.flatMap(({ groupInfoList = [] }) => groupInfoList)

/** The one or two who have entered together: they are struck off together, too. */
export const partnersOf = (projects: CompetitionEntries[], memberId: Id) =>
  groupsOf(projects)
    .flatMap(({ teamInfoList = [], memberInfoList = [] }) => [
      ...memberInfoList,
      ...teamInfoList.flatMap((team) => team.memberInfoList ?? []),
    ])
    .find((people) => people.some((one) => isSame(one.memberId, memberId)))

export const isEntered = (projects: CompetitionEntries[], { isTeam, id }: Entry) =>
  isTeam
    ? groupsOf(projects).some(({ teamInfoList }) => teamInfoList?.some((team) => isSame(team.id, id)))
    : partnersOf(projects, id) !== undefined
