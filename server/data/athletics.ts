import type { ActivityProject, TrackProject } from '@/api/activity'
import { BATTLE, SPORT } from '@/common/enums'
import { fail } from '../call'
import { pick } from '../pick'
import { chinaTime, momentOf } from '../time'
import type { Activity } from './activities'

export const isTrackSport = (sportId: unknown) =>
  [SPORT.athletics, SPORT.teamAthletics].some((sport) => sport === Number(sportId))

/** By age on the day of the activity. */
export const AGE_GROUPS = [
  { id: 1, ageGroupName: '少年组', from: 0 },
  { id: 2, ageGroupName: '青年组', from: 18 },
  { id: 3, ageGroupName: '中年组', from: 35 },
  { id: 4, ageGroupName: '常青组', from: 60 },
]

/** What organisers can offer; in a relay or a doubles event two persons are one entry. */
export const TRACK_PROJECTS = projectsNamed(1, [
  '100米',
  '200米',
  '400米',
  '800米',
  '1500米',
  '5000米',
  '跳远',
  '三级跳远',
  '跳高',
  '铅球',
  '4×100米接力',
  '4×400米接力',
  '混合接力',
])

/** The same where two sides play each other. */
export const GAME_PROJECTS = projectsNamed(101, ['男子单打', '女子单打', '男子双打', '女子双打', '混合双打'])

function projectsNamed(firstId: number, names: string[]): TrackProject[] {
  return names.map((trackName, index) => ({
    id: firstId + index,
    trackName,
    battleType: /接力|双打/.test(trackName) ? BATTLE.doubles : BATTLE.singles,
  }))
}

const MEN = 1
const BOTH = 2

/** What athletics activities offer: the relay only to grown-ups, the shot only to men. */
export const PROJECTS: ActivityProject[] = [
  project(1, '100米', 80),
  project(2, '200米', 80),
  project(3, '跳远', 60),
  project(4, '4×100米接力', 50, BOTH, [2, 3]),
  project(5, '铅球', 60, MEN),
]

function project(
  sysProjectId: number,
  sysProjectName: string,
  projectAmount: number,
  limitSex = BOTH,
  limitGroupList = AGE_GROUPS.map(({ id }) => id),
): ActivityProject {
  return { sysProjectId, sysProjectName, projectAmount, limitSex, limitGroupList, needMemberNum: 60, placeNum: '' }
}

function ageGroupOf(age: number) {
  return AGE_GROUPS.findLast(({ from }) => age >= from) ?? pick(AGE_GROUPS)
}

function isOpenTo({ limitSex, limitGroupList }: ActivityProject, sex: number, groupId: number) {
  return (limitSex === BOTH || limitSex === sex) && limitGroupList.includes(groupId)
}

/** What decides over the projects that are open to somebody. */
export interface Athlete {
  birthday: string
  sex: number
}

const OLD_LENGTH = 15

/** What a resident card tells; those of old leave out the century. */
export function ownerOf(idNumber: string): Athlete {
  const isOld = idNumber.length === OLD_LENGTH
  const digits = isOld ? `${idNumber.slice(0, 6)}19${idNumber.slice(6)}` : idNumber
  const [, birthday = '', serial] = /^\d{6}(\d{8})(\d{3})/.exec(digits) ?? fail('请输入正确的身份证号')
  return { birthday: birthday.replace(/(....)(..)(..)/, '$1-$2-$3'), sex: Number(serial) % 2 }
}

export function openTo({ start, settings }: Activity, { birthday, sex }: Athlete) {
  const age = chinaTime(start).diff(chinaTime(momentOf(birthday)), 'year')
  const ageGroup = ageGroupOf(age)
  const projects = (settings.activityProjectDtoList ?? []).filter((one) => isOpenTo(one, sex, ageGroup.id))
  return { age, ageGroup, projects }
}

const FREE_ABOVE = 60

/** What he pays for these projects together. Each group may have one of the same name, at a price of its own. */
export function projectsFee(activity: Activity, names: string[], athlete: Athlete) {
  const { trackActConfigDto: config } = activity.settings
  const { age, projects } = openTo(activity, athlete)
  const isOpen = (name: string) => projects.some(({ sysProjectName }) => sysProjectName === name)
  if (!names.every(isOpen)) fail('报名项目已变动，请返回重新选择')
  if (config?.isFreeSixty && age > FREE_ABOVE) return 0
  const chosen = projects.filter(({ sysProjectName }) => names.includes(sysProjectName))
  const discounts = (config?.isMultiDiscount && config.trackActConfigItemList) || []
  const discount = discounts.find(({ projectCount }) => Number(projectCount) === chosen.length)
  const full = chosen.reduce((sum, { projectAmount }) => sum + Number(projectAmount), 0)
  return full - Number(discount?.preferentialAmount ?? 0)
}
