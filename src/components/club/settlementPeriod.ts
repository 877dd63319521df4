import type { SettlementPeriod } from '@/api/club'
import type { Id } from '@/common/request'

// How often a club counts activities and recharges, and gives its members new discount levels.

const text1 = '*充值金额仅能在该俱乐部使用'

/** With what a member reads before he fills his card: how long the discount lasts. */
export const weekList = [
  {
    value: 0,
    name: '周',
    text1,
    text2: '*优惠有效期为：充值成功起，直到下一周最后一天24点结束',
    text3: '*例如：在本周三成功充值，则在下周日最后一天24点前报名活动，皆可享受对应优惠',
  },
  {
    value: 1,
    name: '月',
    text1,
    text2: '*优惠有效期为：充值成功起，直到下个月最后一天24点结束',
    text3: '*例如：在7月16号成功充值，则在8月31号24点前报名活动，皆可享受对应优惠',
  },
  {
    value: 2,
    name: '季度',
    text1,
    text2: '*优惠有效期为：充值成功起，直到下个季度最后一天24点结束',
    text3: '*例如：在2月16号成功充值，则在6月30号24点前报名活动，皆可享受对应优惠',
  },
  {
    value: 3,
    name: '年',
    text1,
    text2: '*优惠有效期为：充值成功起，直到下一年最后一天24点结束',
    text3: '*例如：在2022年2月16号成功充值，则在2023年12月31号24点前报名活动，皆可享受对应优惠',
  },
]

type Period = SettlementPeriod | Id | null | undefined

const findRow = (period: Period) => weekList.find(({ value }) => String(value) === String(period ?? ''))

export const weekValueToText = (period: Period) => findRow(period)?.name ?? '--'

export const weekValueToItem = (period: Period) => findRow(period) ?? { text1: '', text2: '', text3: '' }
