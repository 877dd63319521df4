/*
 * Describes the filter groups above the coach list and turns what was chosen in them into query
 * fields. Each group names its field and the codes sent when it is left alone, so the popup's
 * options and the query come from one table.
 */
import type { CoachListQuery } from '@/api/coach'
import { SEXEUMS } from '@/common/enums'
import type { Id } from '@/common/request'
import { FEE_MODES, PUPILS } from '@/components/coach/coach'
import type { FilterGroup } from '@/components/ly-ui/filter-groups.vue'

/** Which coaches are wanted; the codes of a field are joined by ",". */
export type CoachFilter = Pick<CoachListQuery, 'teachType' | 'objects' | 'sexs' | 'employmentYearRange'>

interface CoachFilterGroup extends FilterGroup {
  field: keyof CoachFilter
  /** What the server is sent when nothing is chosen. */
  all: string
}

/**
 * The position is the code, from 0 for '5年内' to 3 for '20年以上', so reordering the names changes
 * what is asked.
 */
const YEARS = ['5年内', '5-10年', '11-20年', '20年以上'].map((name, value) => ({ name, value }))

export const FILTER_GROUPS: CoachFilterGroup[] = [
  { title: '授课模式', field: 'teachType', options: FEE_MODES, isMultiple: true, all: '0,1,2' },
  { title: '授课对象', field: 'objects', options: PUPILS, isMultiple: true, all: '0,1' },
  { title: '教练性别', field: 'sexs', options: SEXEUMS, isMultiple: true, all: '0,1' },
  { title: '从业时间', field: 'employmentYearRange', options: YEARS, isMultiple: true, all: '' },
]

/**
 * Fills each field: { teachType: '1' } gives teachType '1', objects and sexs '0,1' and
 * employmentYearRange ''. An empty string counts as nothing chosen.
 */
export function coachFilterOf(chosen: Record<string, Id> = {}) {
  return Object.fromEntries(FILTER_GROUPS.map(({ field, all }) => [field, chosen[field] || all])) as CoachFilter
}
