/*
 * Checks which tools toolsOf offers to each kind of viewer, by comparing the labels in their
 * order. Each case lays partial states over one base activity. No tool is run, so the page and
 * most features are empty objects.
 */
import { expect, it } from 'vitest'
import type { PageHandle } from '@/libs/page'
import type { ActivityDetails } from '@/api/activity'
import { activityDetails } from '@/components/activity/activityDetails'
import { toolsOf } from './tools'

const ACTIVITY: Partial<ActivityDetails> = {
  activityId: 1,
  sportId: 1,
  activityType: 0,
  isOver: 0,
  isOpenSign: 1,
}
/**
 * Each of these is one state that a case can combine with others; where two set the same field,
 * the later one in the list wins.
 */
const MEMBER = { isSign: 1 }
const MANAGER = { isPublisher: 1 }
const DRAWN = { isSupportRaffle: 1, isRaffle: 1 }

type Case = [viewer: string, states: Partial<ActivityDetails>[], labels: string, hasInsurance?: boolean]

it.each<Case>([
  ['visitor', [], ''],
  ['member', [MEMBER, { isSupportRaffle: 1 }], '复制报名'],
  ['insured member', [MEMBER], '复制报名 运动保险 查看保单', true],
  ['member who may see the winners', [MEMBER, DRAWN, { isAllowRaffleList: 1 }], '复制报名 中奖名单'],
  ['manager', [MANAGER], '复制报名 导出实名 现场点名 创建分组 活动通知 推广活动'],
  [
    'manager of the cat-and-mouse game',
    [MANAGER, { sportId: 52 }],
    '复制报名 导出实名 现场点名 猫鼠分组 活动通知 推广活动',
  ],
  [
    'manager with groups, by invitation',
    [MANAGER, { activityType: 1, isOpenSign: 0 }],
    '复制报名 导出实名 现场点名 分组管理 活动通知',
  ],
  [
    'manager of athletics',
    [MANAGER, { sportId: 55, isSupportRaffle: 1 }],
    '复制报名 导出Excel 现场点名 活动通知 抽奖 推广活动',
  ],
  ['manager, called off', [MANAGER, { activityStatus: 1 }], '复制报名 导出实名 现场点名 活动通知'],
  ['manager, over', [MANAGER, DRAWN, { isOver: 1 }], '复制报名 导出实名 现场点名 中奖名单'],
])('offers its tools to a %s', (_, states, labels, hasInsurance = false) => {
  const activity = activityDetails(1, {} as PageHandle)
  // Copied into a fresh object, so that the states of one case do not leak into ACTIVITY and the
  // next case.
  activity.details = Object.assign({}, ACTIVITY, ...states)
  // One flag drives both insurance tools. Of the policies only their number matters, so an empty
  // object will do for one.
  const insurance = { showBuyInsuranceBtn: hasInsurance, insureList: hasInsurance ? [{}] : [] }
  const tools = toolsOf({ activity, share: {}, notify: {}, exports: {}, insurance } as never)
  expect(tools.map(({ label }) => label).join(' ')).toBe(labels)
})
