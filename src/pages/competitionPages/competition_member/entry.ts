import type { CompetitionEntries } from '@/api/competition'
import { type Id, isSame } from '@/common/request'

/** What the publisher can strike off the list. */
export interface Entry {
  isTeam: boolean
  id: Id
  name: string
}

export const isEntered = (projects: CompetitionEntries[], { isTeam, id }: Entry) =>
  projects
    .flatMap(({ groupInfoList = [] }) => groupInfoList)
    .some(({ teamInfoList, memberInfoList }) =>
      isTeam
        ? teamInfoList?.some((team) => isSame(team.id, id))
        : [...(memberInfoList ?? []), ...(teamInfoList ?? []).flatMap((team) => team.memberInfoList ?? [])]
            .flat()
            .some(({ memberId }) => isSame(memberId, id)),
    )
