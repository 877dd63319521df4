import type { ActivityProject, TrackActConfig, TrackDiscountItem } from '@/api/activity'
import { SEX, type Sex } from '@/common/enums'

// The projects of an athletics activity.

/** A `limitSex` that admits everybody. */
const BOTH = 2

type LimitSex = ActivityProject['limitSex']

export const admits = (limitSex: LimitSex, sex: Sex) => limitSex === BOTH || limitSex === sex

/** The `limitSex` after a tap on one of the two. */
export function toggleSex(limitSex: LimitSex, sex: Sex): LimitSex {
  const other = sex === SEX.male ? SEX.female : SEX.male
  if (limitSex === BOTH) return other
  if (limitSex === sex) return null
  return limitSex === other ? BOTH : sex
}

/** Some names are too long for one line of a chip: "青年组（18至35岁）", "60岁以上". */
export function ageGroupLines(name: string) {
  const [, first = name, rest = ''] = /^(.*?(?:年组|60岁))(.+)$/.exec(name) ?? []
  return rest ? `${first}\n${rest}` : first
}

export const newDiscount = (): TrackDiscountItem => ({ projectCount: '', preferentialAmount: '' })

export const newProject = (): ActivityProject => ({
  sysProjectId: null,
  sysProjectName: '',
  projectAmount: '',
  needMemberNum: '',
  placeNum: '',
  limitSex: null,
  limitGroupList: [],
})

export const newTrackConfig = (): TrackActConfig => ({
  isFreeSixty: 0,
  isMultiDiscount: 0,
  trackActConfigItemList: [newDiscount()],
  maxProjectCount: '',
  needNum: '',
})
