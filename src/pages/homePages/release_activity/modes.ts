import type { GROUPING } from '@/common/enums'
import {
  type Code,
  type CodeEntry,
  KIND,
  MATCH_TYPE,
  ORGANIZATIONEUMS,
  ORGANIZER,
  PAYMENT,
  SPORT,
} from '@/common/enums'
import { type Id, isSame } from '@/common/request'

/** What the form publishes. */
export interface PublishMode {
  /** The number in the key of its draft. */
  pubType: number
  title: string
  /** What the labels call it. */
  word: '活动' | '比赛'
  tabs: string[]
  /** Which templates are offered. */
  kind: Code<typeof KIND>
  isTraining?: boolean
  /** A weekly activity of a club is edited. */
  taskId?: string
  match?: { matchType: Code<typeof MATCH_TYPE>; subType: string }
}

const TABS = ['填写活动', '历史', '收藏', '其他']

const ACTIVITY: PublishMode = { pubType: 0, title: '发布活动', word: '活动', tabs: TABS, kind: KIND.activity }
const MATCH: PublishMode = {
  pubType: 1,
  title: '发布比赛',
  word: '比赛',
  tabs: ['填写比赛', '历史模版'],
  kind: KIND.match,
}
const TRAINING: PublishMode = {
  pubType: 2,
  title: '发布培训',
  word: '活动',
  tabs: TABS,
  kind: KIND.training,
  isTraining: true,
}
const TASK: PublishMode = { pubType: 3, title: '编辑周期活动', word: '活动', tabs: [], kind: KIND.activity }

interface Address {
  importWat?: string
  taskId?: string
  matchType?: string
  subType?: string
}

export function modeOf({ importWat, taskId, matchType, subType = '' }: Address): PublishMode {
  const format = Object.values(MATCH_TYPE).find((type) => String(type) === matchType)
  if (format) return { ...MATCH, match: { matchType: format, subType } }
  if (importWat === 'releaseTrain') return TRAINING
  return importWat === 'editTask' && taskId ? { ...TASK, taskId } : ACTIVITY
}

/** A payment type, and what it means for the members. */
export const PAYMENTS: (CodeEntry<Code<typeof PAYMENT>> & { hint: string })[] = [
  { name: 'AA制', value: PAYMENT.aa, hint: '报名时缴纳保证金，活动结束后可多退少补' },
  { name: '预付全部费用', value: PAYMENT.prepaid, hint: '报名时预付全部费用，后续不再收取其他费用' },
  { name: '预付多退少补', value: PAYMENT.settledLater, hint: '报名时预付费用，活动结束后可多退少补' },
]

export const paymentsOf = ({ isTraining }: PublishMode) =>
  PAYMENTS.filter(({ value }) => !isTraining || value === PAYMENT.prepaid)

/** Only clubs hold matches of the tour. */
export const organizersOf = ({ match }: PublishMode, sport: Id) =>
  ORGANIZATIONEUMS.filter(({ value }) => !(match && isSame(sport, SPORT.tour)) || value === ORGANIZER.club)

const GROUP_NAMES = { [MATCH_TYPE.rotation]: '分组报名', [MATCH_TYPE.teams]: '分队报名' }

export function groupingsOf({ match }: PublishMode, sport: Id): CodeEntry<Code<typeof GROUPING>>[] {
  const names = match ? ['统一报名', GROUP_NAMES[match.matchType]] : ['常规活动', '分组活动']
  const all = names.map((name, value) => ({ name, value: value as Code<typeof GROUPING> }))
  // Cats and mice are grouped when all have come.
  return isSame(sport, SPORT.catAndMouse) ? all.slice(0, 1) : all
}
