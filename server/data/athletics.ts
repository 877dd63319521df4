import type { ActivityProject, TrackProject } from '@/api/activity'
import { BATTLE, SPORT } from '@/common/enums'
import { pick } from '../pick'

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

export function ageGroupOf(age: number) {
  return AGE_GROUPS.findLast(({ from }) => age >= from) ?? pick(AGE_GROUPS)
}

export function isOpenTo({ limitSex, limitGroupList }: ActivityProject, sex: number, groupId: number) {
  return (limitSex === BOTH || limitSex === sex) && limitGroupList.includes(groupId)
}
