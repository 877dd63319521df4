import { type CompetitionForm, competitionEdit, getCompetitionInfo } from '@/api/competition'
import type { Id } from '@/common/request'
import { useAddedRows } from '@/components/activity/form/addedRows'
import { useChange } from '@/libs/change'

type Projects = CompetitionForm['projectInfoList']

/** Loads a published competition, and saves its form. */
export function useCompetitionEdit(competitionId: Id) {
  const projects = useAddedRows()
  const groups = useAddedRows()
  let before: Projects = []

  async function load() {
    const stored = await getCompetitionInfo({ competitionId })
    if (stored) before = stored.projectInfoList
    return stored
  }

  const withIds = (sent: Projects): Projects =>
    sent.map((project) => ({
      ...project,
      id: projects.idOf(project),
      groupInfoList: project.groupInfoList.map((group) => ({ ...group, id: groups.idOf(group) })),
    }))

  const save = useChange({
    send: ({ projectInfoList, ...form }: CompetitionForm & { sportId: Id }) =>
      competitionEdit({ ...form, projectInfoList: withIds(projectInfoList), competitionId }),
    async isDone({ projectInfoList: sent }) {
      const stored = (await getCompetitionInfo({ competitionId }))?.projectInfoList
      if (!stored) return null
      projects.areAdded(sent, stored, before)
      // A new project has a new group, too.
      return groups.areAdded(groupsOf(sent), groupsOf(stored), groupsOf(before))
    },
  })

  return { load, save }
}

const groupsOf = (projects: Projects) => projects.flatMap(({ groupInfoList }) => groupInfoList)
