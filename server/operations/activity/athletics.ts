/*
 * Finds the projects open to a person in an athletics activity. The person is known by an id
 * number or by birthday and sex, and both ways end in the same lookup.
 */
import type { OpenProjects, SignUpProject } from '@/api/activity'
import { activityOf } from '../../access'
import { type Call, fail, type Operations } from '../../call'
import { type Athlete, openTo, ownerOf } from '../../data/athletics'
import { groupOf } from '../../data/entries'

/** The projects that a person can enter in an athletics activity. */
export function registerAthletics({ open }: Operations) {
  // The id number is turned into the same kind of athlete that the other request enters by hand.
  open('GET /vorti/trackAct/getProjectsByIdNumber', (call): OpenProjects =>
    openProjects(call, ownerOf(call.query.text('idNumber'))),
  )

  open('GET /vorti/trackAct/getProjectsByBirthday', (call): OpenProjects =>
    openProjects(call, {
      birthday: call.query.text('birthday'),
      sex: call.query.number('sex') ?? fail('请选择性别'),
    }),
  )
}

/**
 * Projects without an id of their own go out with 0, and amounts are turned into numbers for the
 * page.
 */
function openProjects(call: Call, athlete: Athlete): OpenProjects {
  const activity = activityOf(call)
  const { age, ageGroup, projects } = openTo(activity, athlete)
  return {
    projectList: projects.map(({ sysProjectId, sysProjectName, projectAmount }): SignUpProject => ({
      sysProjectId: sysProjectId ?? 0,
      sysProjectName,
      projectAmount: Number(projectAmount),
    })),
    maxProjectCount: Number(activity.settings.trackActConfigDto?.maxProjectCount),
    age,
    ageGroup,
    actGroupId: groupOf(activity).groupId,
  }
}
