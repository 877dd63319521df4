import type { StatisticsColumn } from '@/api/match'

export type StatisticsField = 'ownerScore' | 'holdingScore' | StatisticsColumn['filed']

interface Column {
  name: string
  field: StatisticsField
}

/** All columns of the statistics. Their places are the indexes that the server sorts and saves by. */
export const columnsOf = (extra: StatisticsColumn[]): Column[] => [
  { name: '得分', field: 'ownerScore' },
  { name: '助攻', field: 'holdingScore' },
  ...extra.map(({ name, filed: field }) => ({ name, field })),
]

/** Where a column stands; -1 once the organiser has taken it out. */
export const placeOf = (field: StatisticsField, extra: StatisticsColumn[]) =>
  columnsOf(extra).findIndex((column) => column.field === field)

export const BOARD_HELP = `*此页面仅展示该小组成员的数据信息，如需查看全部参赛人员的数据，可点击【查看全员榜单】
*点击榜单的“表头”，可切换排序维度`
