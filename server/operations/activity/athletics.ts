import type { OpenProjects, SignUpProject } from '@/api/activity'
import { activityOf } from '../../access'
import { type Call, fail, type Operations } from '../../call'
import { ageGroupOf, isOpenTo } from '../../data/athletics'
import { groupOf } from '../../data/entries'
import { chinaTime, momentOf } from '../../time'

const OLD_LENGTH = 15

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

/** What a resident card tells; those of old leave out the century. */
function ownerOf(idNumber: string): { birthday: string; sex: number } {
  const isOld = idNumber.length === OLD_LENGTH
  const digits = isOld ? `${idNumber.slice(0, 6)}19${idNumber.slice(6)}` : idNumber
  const [, birthday = '', serial] = /^\d{6}(\d{8})(\d{3})/.exec(digits) ?? fail('请输入正确的身份证号')
  return { birthday: birthday.replace(/(....)(..)(..)/, '$1-$2-$3'), sex: Number(serial) % 2 }
}

function openProjects(call: Call, birthday: string, sex: number): OpenProjects {
  const activity = activityOf(call)
  const { start, settings } = activity
  const age = chinaTime(start).diff(chinaTime(momentOf(birthday)), 'year')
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
