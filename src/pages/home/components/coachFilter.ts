import type { CoachListQuery } from '@/api/coach'
import { type CodeEntry, SEXEUMS } from '@/common/enums'
import { FEE_MODES, PUPILS } from '@/components/coach/coach'

/** Which coaches are wanted; the codes of a field are joined by ",". */
export type CoachFilter = Pick<CoachListQuery, 'teachType' | 'objects' | 'sexs' | 'employmentYearRange'>

/** The chosen codes, in the order of the taps. */
export type CoachChoice = Record<keyof CoachFilter, number[]>

interface FilterGroup {
  title: string
  field: keyof CoachFilter
  options: CodeEntry[]
  /** What the server is sent when nothing is chosen. */
  all: string
}

export const FILTER_GROUPS: FilterGroup[] = [
  { title: '授课模式', field: 'teachType', options: FEE_MODES, all: '0,1,2' },
  { title: '授课对象', field: 'objects', options: PUPILS, all: '0,1' },
  { title: '教练性别', field: 'sexs', options: SEXEUMS, all: '0,1' },
  {
    title: '从业时间',
    field: 'employmentYearRange',
    options: [
      { name: '5年内', value: 0 },
      { name: '5-10年', value: 1 },
      { name: '11-20年', value: 2 },
      { name: '20年以上', value: 3 },
    ],
    all: '',
  },
]

export const noChoice = (): CoachChoice => ({ teachType: [], objects: [], sexs: [], employmentYearRange: [] })

export function coachFilterOf(choice: CoachChoice) {
  const fields = FILTER_GROUPS.map(({ field, all }) => [field, choice[field].join() || all])
  return Object.fromEntries(fields) as CoachFilter
}
