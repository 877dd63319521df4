/** Lists search, split and sort by these: a single one that is no text would end them for everybody. */
const TEXTS = new Set(
  `activityTitle address addressSelectionTypes album albumPics areas avatar city clubName contactPerson content
  doorPics earlyTime endTime eventDate idNumber memberName nickName objects phone pics placeName promotionDate
  realName region sportIds startTime teamName title`.split(/\s+/),
)
const LONGEST = 10_000

/** What was sent as it may be stored, at any depth: without empty rows and absurd numbers. */
export function storable(value: unknown, name = ''): unknown {
  if (TEXTS.has(name)) return String(value ?? '').slice(0, LONGEST)
  if (typeof value === 'number') return Math.abs(value) <= Number.MAX_SAFE_INTEGER ? value : undefined
  if (Array.isArray(value)) return value.map((row) => storable(row)).filter((row) => row !== null && row !== undefined)
  if (value === null || typeof value !== 'object') return value
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, storable(one, key)]))
}
