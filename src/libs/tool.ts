import config from '@/common/config'
import { log } from '@/common/log'
import { decodePhone } from '@/common/phoneCoding'

const WAIT = 300

/** Copies lists and plain records at every level; functions stay, and class instances become plain records. */
export function deepClone<Value>(value: Value): Value {
  if (value === null || typeof value !== 'object') return value
  if (Array.isArray(value)) return value.map((member) => deepClone(member)) as Value
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, deepClone(member)])) as Value
}

/* Form fields */

/** Whether a field is filled in; 0 counts as filled in, blanks do not. */
export function isEmptyNotZero(value: unknown) {
  return value !== undefined && value !== null && (typeof value !== 'string' || value.trim() !== '')
}

/** As `isEmptyNotZero`, but 0 does not count as filled in. */
export function isEmptyhasZero(value: unknown) {
  return isEmptyNotZero(value) && value !== 0 && value !== '0'
}

const ID_FORM = /^(?:\d{15}|\d{17}[\dX])$/
const ID_WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
const ID_CHECK_CHARACTERS = '10X98765432'

/** A resident identity number of 18 characters, or of 15 digits as issued before 2000. */
export function checkIDCard(text?: string | null) {
  const id = (text ?? '').toUpperCase()
  if (!ID_FORM.test(id)) return false
  if (id.length === 15) return isRealDate(`19${id.slice(6, 12)}`)
  const sum = ID_WEIGHTS.reduce((total, weight, index) => total + weight * Number(id[index]), 0)
  return isRealDate(id.slice(6, 14)) && id[17] === ID_CHECK_CHARACTERS[sum % 11]
}

/** `digits` is YYYYMMDD. */
function isRealDate(digits: string) {
  const text = digits.replace(/(....)(..)(..)/, '$1-$2-$3')
  const date = new Date(text)
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(text)
}

const OLD_RESIDENT_ID = /^[1-9]\d{7}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}$/
const RESIDENT_ID = /^[1-9]\d{5}(18|19|[23]\d)\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dX]$/i

/** By its form alone, as insurers and the real-name check want it: `checkIDCard` also reckons date and check character. */
export function isResidentId(text = '') {
  return OLD_RESIDENT_ID.test(text) || RESIDENT_ID.test(text)
}

/** What a record holds: null is nothing. */
export const givenOf = <Kind extends object>(record: Kind) =>
  Object.fromEntries(
    Object.entries(record).filter(([, value]) => value !== null && value !== undefined),
  ) as Partial<Kind>

/** The parts of a text that a record joined by ",". */
export function splitList(text?: string | null) {
  return typeof text === 'string' && text ? text.split(',') : []
}

/** The list without that value, or with it at the end. */
export const toggled = <Value>(list: readonly Value[], value: Value) =>
  list.includes(value) ? list.filter((other) => other !== value) : [...list, value]

/* Lengths of texts */

/** The length that name limits count: 2 for a Chinese character, 1 for a Latin letter. */
export function changeByte(text?: string | null) {
  return text ? text.length + (text.match(/[\u0100-\uffff]/g)?.length ?? 0) : 0
}

export function encodeUtf8(text: string) {
  return [...new TextEncoder().encode(text)]
}

/** The longest beginning of at most `length` bytes in UTF-8 (3 for a Chinese character); splits no character. */
export function spliceTitleByLength(text: string, length: number) {
  let title = ''
  let bytes = 0
  for (const character of text) {
    bytes += encodeUtf8(character).length
    if (bytes > length) break
    title += character
  }
  return title
}

/* Arithmetic */

/** Exact arithmetic on decimal numbers. For money take `money` of libs/money, which also rounds and writes it. */
export function amend(a: number | string, b: number | string, op: string) {
  const factor = 10 ** Math.max(countDecimals(a), countDecimals(b))
  // 1.15 * 100 is 114.99999999999999.
  const [left, right] = [a, b].map((value) => Math.round(Number(value) * factor)) as [number, number]
  switch (op) {
    case '+':
      return (left + right) / factor
    case '-':
      return (left - right) / factor
    case '*':
      return (left * right) / (factor * factor)
    case '/':
      return left / right
  }
}

function countDecimals(value: number | string) {
  return String(value).split('.')[1]?.length ?? 0
}

/* Calls over time */

/** Runs a call at once and drops those that follow within `wait` ms. `fn` gets the arguments as one list. */
export function throttle<Values extends unknown[]>(fn: (values: Values) => unknown, wait = WAIT) {
  let lastRun = -Infinity
  return function (this: unknown, ...values: Values) {
    const now = Date.now()
    if (now - lastRun <= (wait || WAIT)) return
    lastRun = now
    fn.call(this, values)
  }
}

/** Runs the last call once no other has come for `wait` ms. */
export function debounce<Values extends unknown[]>(fn: (...values: Values) => unknown, wait = WAIT) {
  let timer: ReturnType<typeof setTimeout> | undefined
  return function (this: unknown, ...values: Values) {
    clearTimeout(timer)
    timer = setTimeout(() => fn.apply(this, values), wait)
  }
}

/* Phone numbers */

export const isMobileNumber = (text: string) => /^1[3-9]\d{9}$/.test(text)

/** The plain number of a protected one; a text that is none comes back unchanged. */
export function decryptPhone<Text extends string | null | undefined>(text: Text) {
  try {
    return decodePhone(text as string, config.phoneCodingKey)
  } catch (error) {
    log.warn('phone number not decoded', error)
    return text
  }
}

export default {
  isEmptyNotZero,
  isEmptyhasZero,
  amend,
  changeByte,
  deepClone,
  throttle,
  debounce,
  decryptPhone,
}
