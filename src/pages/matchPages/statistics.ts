import type { StatisticsColumn } from '@/api/match'

export type StatisticsField = 'ownerScore' | 'holdingScore' | StatisticsColumn['filed']

export interface Column {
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
