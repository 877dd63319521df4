import type { CodeEntry } from '@/common/enums'

/** Where a list looks: in a district, within a distance, or in the whole city. */
export interface Area {
  area: string
  /** 500 means metres, else kilometres. */
  nearby: number | ''
}

/** What the user sets above most lists. */
export interface OrderAndArea extends Area {
  rule: CodeEntry
}

const HALF_KILOMETRE = 500

export const kilometres = (nearby: number | string) => (Number(nearby) === HALF_KILOMETRE ? 0.5 : Number(nearby))

/** As the filter bar says it. */
export function areaText({ area, nearby }: Area) {
  if (area) return area
  if (!nearby) return '全城'
  return ` 附近${nearby}${nearby === HALF_KILOMETRE ? 'm' : 'km'} `
}
