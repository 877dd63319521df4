/*
 * Types identities into a reactive form and checks which athletics projects are found, kept and
 * priced. The two requests are mocked, so a test decides what each reply holds and when it comes.
 * A change of the identity sets off a watcher, which is why `flushPromises` follows before
 * anything is compared.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { type SignUpProject, getProjectsByBirthday, getProjectsByIdNumber } from '@/api/activity'
import { ID_KIND } from '@/common/enums'
import { newIdentity } from '@/components/person/identity'
import type { SignUpActivity } from './useSignUpActivity'
import { useTrackProjects } from './useTrackProjects'

vi.mock('@/api/activity', () => ({ getProjectsByBirthday: vi.fn(), getProjectsByIdNumber: vi.fn() }))

const project = (sysProjectId: number, sysProjectName: string, projectAmount: number): SignUpProject => {
  return { sysProjectId, sysProjectName, projectAmount }
}
const SPRINT = project(1, '100米', 80)
const JUMP = project(2, '跳远', 60)
const SHOT = project(3, '铅球', 60)

/**
 * A reply of the server for somebody of this age, with the projects open to him.
 */
const open = (age: number, ...projectList: SignUpProject[]) => {
  return { projectList, age, maxProjectCount: 2, ageGroup: { ageGroupName: '' }, actGroupId: 1 }
}

function openForm(sportId = 55) {
  const form = reactive({ sportInsureInfo: newIdentity() })
  const details = { sportId, trackActConfigDto: { isFreeSixty: 1 } }
  // `getConfirmMemberInsure` has to exist, as it is called whenever the list of chosen projects
  // changes.
  const activity = { id: 9, isAthletics: true, details, getConfirmMemberInsure: vi.fn() }
  const projects = useTrackProjects(activity as unknown as SignUpActivity, form)
  return { identity: form.sportInsureInfo, projects }
}

/**
 * The names come in the order of the server's list, not in the order of choosing.
 */
const names = ({ trackActMemberProjectDoList: chosen }: ReturnType<typeof useTrackProjects>) =>
  chosen.map(({ sysProjectName }) => sysProjectName).join()

it('finds the projects of the number that was typed, not of the half one on the way', async () => {
  const { identity, projects } = openForm()
  // Holds the `resolve` of the first request, so that its reply can be sent after the second one.
  let answerHalf = (_: ReturnType<typeof open>) => {}
  vi.mocked(getProjectsByIdNumber)
    .mockImplementationOnce(() => new Promise((resolve) => (answerHalf = resolve)))
    .mockResolvedValue(open(18, SPRINT, JUMP))
  // The first 15 digits are the old number of somebody born in 1920.
  identity.idNumber = '110105200508150'
  // Without this pause both changes would reach the watcher as one, and the half number would
  // never be asked about.
  await flushPromises()
  identity.idNumber = '110105200508150018'
  await flushPromises()
  projects.chooseProject(SPRINT)
  // The late reply says 106 years; had it replaced the newer one, the age below would not be 18.
  answerHalf(open(106, SPRINT))
  await flushPromises()
  expect(projects.projectsInfo.age).toBe(18)
  expect(projects.price).toBe(80)
})

it('keeps of a choice what the next person may enter, and asks nothing for a name', async () => {
  const { identity, projects } = openForm()
  const ask = vi.mocked(getProjectsByIdNumber).mockResolvedValue(open(33, SPRINT, JUMP))
  identity.idNumber = '330106199305121228'
  await flushPromises()
  projects.chooseProject(SPRINT)
  projects.chooseProject(JUMP)
  // The calls so far are forgotten, so that the next check sees only what the name sets off.
  ask.mockClear().mockResolvedValue(open(41, JUMP, SHOT))
  identity.realName = '许晴'
  await flushPromises()
  expect(ask).not.toHaveBeenCalled()
  expect(names(projects)).toBe('100米,跳远')

  identity.idNumber = '330106198505121218'
  await flushPromises()
  // Projects 1 and 2 were chosen and 2 and 3 are open now, so only 2 is left.
  expect(names(projects)).toBe('跳远')
  identity.idNumber = '3301061985'
  await flushPromises()
  // An incomplete number empties the record without a request, and the projects go with it.
  expect([names(projects), projects.projectsInfo]).toEqual(['', {}])
})

it('takes all projects of a team, once a passport is complete', async () => {
  const { identity, projects } = openForm(56)
  const ask = vi.mocked(getProjectsByBirthday).mockResolvedValue(open(30, SPRINT, JUMP))
  Object.assign(identity, { cardType: ID_KIND.passport, birthday: '1996-02-01', xbSex: 0, idNumber: 'E123456' })
  await flushPromises()
  // Seven characters are one too few for a passport.
  expect(ask).not.toHaveBeenCalled()
  identity.idNumber = 'E1234567'
  await flushPromises()
  // The ninth character asks nothing new: the request depends on birthday and sex, which are the
  // same as with eight.
  identity.idNumber = 'E12345678'
  await flushPromises()
  expect(ask.mock.calls).toEqual([[{ activityId: 9, birthday: '1996-02-01', sex: 0 }]])
  // All projects are fixed for this sport, so choosing one neither adds nor removes any.
  projects.chooseProject(JUMP)
  expect(names(projects)).toBe('100米,跳远')
})
