import type { OpenProjects, SignUpProject } from '@/api/activity'
import { activityOf } from '../../access'
import { type Call, fail, type Operations } from '../../call'
import { ageAt, ageGroupOf, isOpenTo, ownerOf } from '../../data/athletics'
import { groupOf } from '../../data/entries'

/** The projects that a person can enter in an athletics activity. */
export function registerAthletics({ open }: Operations) {
  open('GET /vorti/trackAct/getProjectsByIdNumber', (call): OpenProjects => {
    const { birthday, sex } = ownerOf(call.query.text('idNumber'))
    return openProjects(call, birthday, sex)
  })

  open('GET /vorti/trackAct/getProjectsByBirthday', (call): OpenProjects =>
    openProjects(call, call.query.text('birthday'), call.query.number('sex') ?? fail('请选择性别')),
  )
}

function openProjects(call: Call, birthday: string, sex: number): OpenProjects {
  const activity = activityOf(call)
  const { start, settings } = activity
  const age = ageAt(start, birthday)
  const ageGroup = ageGroupOf(age)
  const projects = (settings.activityProjectDtoList ?? []).filter((one) => isOpenTo(one, sex, ageGroup.id))
  return {
    projectList: projects.map(({ sysProjectId, sysProjectName, projectAmount }): SignUpProject => ({
      sysProjectId: sysProjectId ?? 0,
      sysProjectName,
      projectAmount: Number(projectAmount),
    })),
    maxProjectCount: Number(settings.trackActConfigDto?.maxProjectCount),
    age,
    ageGroup,
    actGroupId: groupOf(activity).groupId,
  }
}
