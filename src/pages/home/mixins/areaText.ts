const HALF_KILOMETRE = 500

/** Where a list looks, as its filter says it: a district, a distance (500 means metres), or the whole city. */
export function areaText({ area, nearby }: { area: string; nearby: number | '' }) {
  if (area) return area
  if (!nearby) return '全城'
  return ` 附近${nearby}${nearby === HALF_KILOMETRE ? 'm' : 'km'} `
}
