import { type Id, isSame } from '@/common/request'
import { withStoredIds } from './storedIds'
import { deepClone } from './tool'

type Fields = Record<string, unknown>
type Row = Record<string, Id | undefined>

/** What tells the rows of a list apart. */
const KEYS = ['id', 'sysProjectId']

/** Fields that are one value: of two places, or two times, no third one may come. */
const UNITS = [
  ['placeDo', 'placeId', 'placeName', 'placeAddress', 'address', 'province', 'city', 'region', 'longitude', 'latitude'],
  ['isChangeTime', 'start', 'end'],
  ['isWeekPublish', 'weekNumber', 'startTimeList', 'endTimeList'],
]

/** One value of a form, or the whole of it. */
interface Versions {
  typed: unknown
  /** As it was loaded, and at each earlier try: after a lost reply the user may put back what he had changed. */
  held: unknown[]
  now: unknown
  /** What stood at the server before the first try: rows that are new since then may come from that. */
  first: unknown
}

export type Edit<Form> = (typed: Form, now: Form) => Form

/**
 * For a form whose record others may change while it lies open: give it the form as loaded, and before each try the
 * record as it stands now. It answers what goes out: the user's own changes, and all else as it stands now.
 */
export function startEdit<Form>(loaded: Form): Edit<Form> {
  const held = [deepClone(loaded)]
  let first: Form | undefined

  return (typed, now) => {
    first ??= now
    const sent = merge({ typed, held: [...held], now, first }) as Form
    held.push(deepClone(typed))
    return sent
  }
}

export type PageEdit<Form> = ReturnType<typeof useEdit<Form>>

/** `startEdit` for a page: `start` with what its form begins with, `load` is for `useChange`, whose `send` sends `merge`. */
export function useEdit<Form>(fetch: () => Promise<Form | null>, begin = startEdit<Form>) {
  let edit: Edit<Form>
  let now: Form | null

  return {
    start(form: Form) {
      edit = begin(form)
      return form
    },
    load: async () => (now = await fetch()),
    merge: (typed: Form) => edit(typed, now!),
  }
}

function merge(versions: Versions): unknown {
  const { typed, now } = versions
  if (!isTouched(versions)) return now
  if (isFields(typed) && isFields(now)) return mergeFields(versions, typed, now)
  const key = isRows(typed) && isRows(now) && KEYS.find((name) => now.every((row) => row[name]))
  return key ? mergeRows(versions, now as Row[], key) : typed
}

const mapped = ({ typed, held, now, first }: Versions, pick: (value: unknown) => unknown): Versions => ({
  typed: pick(typed),
  held: held.map(pick),
  now: pick(now),
  first: pick(first),
})

const isTouched = ({ typed, held }: Versions) => held.some((value) => textOf(value) !== textOf(typed))

/** The server has null, and numbers as text, where a field has "" and numbers. */
const textOf = (value: unknown) =>
  JSON.stringify([value], (_, part: unknown) => (typeof part === 'number' ? String(part) : (part ?? '')))

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
const isRows = (value: unknown): value is Row[] => Array.isArray(value) && value.every(isFields)

function mergeFields(versions: Versions, typed: Fields, now: Fields) {
  const fieldOf = (name: string) => mapped(versions, (value) => (value as Fields | undefined)?.[name])
  const isOwn = (name: string) =>
    UNITS.some((unit) => unit.includes(name) && unit.some((one) => isTouched(fieldOf(one))))
  const names = Object.keys({ ...now, ...typed })
  return Object.fromEntries(names.map((name) => [name, isOwn(name) ? typed[name] : merge(fieldOf(name))]))
}

function mergeRows(versions: Versions, now: Row[], key: string) {
  const rowIn = (rows: unknown, row: Row) =>
    row[key] ? (rows as Row[] | undefined)?.find((other) => isSame(other[key], row[key])) : undefined
  const known = mapped(versions, (list) => withStoredIds((list ?? []) as Row[], now, versions.first as Row[], key))
  const kept = (known.typed as Row[]).flatMap((row) => {
    const versionsOfRow = { ...mapped(known, (list) => rowIn(list, row)), typed: row }
    // Taken out by somebody else.
    return versionsOfRow.now || isTouched(versionsOfRow) ? [merge(versionsOfRow)] : []
  })
  const isKnown = (row: Row) => [known.typed, ...known.held].some((list) => rowIn(list, row))
  return [...kept, ...now.filter((row) => !isKnown(row))]
}
