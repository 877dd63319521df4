/*
 * Loads a published competition for editing and saves the form under the ids that the server
 * holds. `load` remembers the projects as they were; `save` reads them again and hands both states
 * to `withStoredIds`, first for the projects and then for the groups of each. `load` has to come
 * first, or `loaded` is still an empty list.
 */
import { type CompetitionForm, competitionEdit, getCompetitionInfo } from '@/api/competition'
import { type Id, isSame } from '@/common/request'
import { useChange } from '@/libs/change'
import { withStoredIds } from '@/libs/storedIds'

type Projects = CompetitionForm['projectInfoList']

/** Loads a published competition, and saves its form. */
export function useCompetitionEdit(competitionId: Id) {
  let loaded: Projects = []

  async function load() {
    const stored = await getCompetitionInfo({ competitionId })
    if (stored) loaded = stored.projectInfoList
    return stored
  }

  const save = useChange({
    async send(form: CompetitionForm & { sportId: Id }) {
      const stored = (await getCompetitionInfo({ competitionId }))?.projectInfoList
      // Nothing is sent when the stored projects cannot be read.
      if (!stored) return null
      const projectInfoList = withStoredIds(form.projectInfoList, stored, loaded).map((project) => {
        // Looked up by the id that the project has just been given, so the projects must be
        // matched before their groups. Without a match the stored groups are an empty list.
        const { groupInfoList: groups = [] } = stored.find(({ id }) => isSame(id, project.id)) ?? {}
        return { ...project, groupInfoList: withStoredIds(project.groupInfoList, groups, groupsOf(loaded)) }
      })
      return competitionEdit({ ...form, projectInfoList, competitionId })
    },
  })

  return { load, save }
}

const groupsOf = (projects: Projects) => projects.flatMap(({ groupInfoList }) => groupInfoList)
