import { getToken } from './auth'
import { events } from './events'
import { queryOf, send } from './send'
import { showToast, tell } from './util'

/** The body of every server reply. */
export interface ApiResponse {
  code: number
  success: boolean
  message?: string | null
  result?: unknown
}

/** What a command answers: nothing to read, only that it went through. */
export type Done = object

/** A list as the server sends it: without entries it may be null, which arrives here as an empty record. Read it with `listOf`. */
export type ListReply<Item> = Item[] | { [key in never]: Item }

/** A text, a number or an id as the server sends it: where it has none, an empty record arrives. Read it with `valueFrom`. */
export type ValueReply<Value> = Value | Record<string, never>

/** The server's record of one page of a list. */
export interface PageResult<Item> {
  records?: Item[]
  total: number
  current: number
  pages: number
}

/** What a paged list is asked with; operations add their own filters. */
export interface Paging {
  pageNo?: number
  pageSize?: number
}

/** A record's id. Pages get it from the server as a number and from an address as text; both may be sent. */
export type Id = number | string

/** Whether two ids name the same record, be one a number and the other its text. A missing id names none. */
export function isSame(one: Id | null | undefined, other: Id | null | undefined) {
  return one !== null && one !== undefined && String(one) === String(other)
}

/** Yes or no: the server sends 1 and 0, or true and false. */
export type Flag = number | boolean

/** What an operation is asked with that no page calls yet. */
export type OpenRecord = object | undefined

/** Where the user is, so that the server can tell distances; "" when not known. */
export interface PositionQuery {
  longitude?: number | string
  latitude?: number | string
}

type Method = 'get' | 'post'

/** Sent at once also without a token; everything else awaits the sign-in hook first. */
const PUBLIC_PATHS = new Set([
  '/auth/miniProRegister',
  '/user/getUserInfo',
  '/config/themeConfig',
  '/activity/detail',
  '/club/detail',
  '/activity/filterList',
  '/sport/sortList',
  '/user/getWaitPayList',
  '/api/venue/queryVenueDetail',
  '/api/yueSportVenue/venueProductList',
  '/api/yueSportVenue/detail',
])

const LOCKED_ACCOUNT = '账号已被锁定,请联系管理员!'
const NO_SUCH_USER = '未查到用户'
/** Told where the server refuses without a word. */
const NO_REASON = '服务异常，请稍后重试'

let told: { reason: string } | undefined

/** Why the platform last refused something, as the user has read it. Each refusal is a record of its own. */
export const lastRefusal = () => told

/** For callers that must stop at a refusal; the user has been told of it. */
export class RefusedError extends Error {}

/** The sign-in hook of the platform. Signing in is up to the pages here, so it has nothing to do. */
export async function login(): Promise<void> {}

/**
 * Sends one request and applies the reply rules: the reply's `result` on success, null on every failure that
 * the server reported (already shown to the user), a rejection only when no reply arrived.
 */
export async function requestData<Result = unknown>(
  path: string,
  data: object | null = {},
  method: Method = 'get',
  params: object = {},
): Promise<Result | null> {
  const record = { ...data }
  const query = { ...params }
  if (!getToken() && !PUBLIC_PATHS.has(path)) await login()
  const token = getToken()
  const reply =
    method === 'get'
      ? await send(path, queryOf(record, query))
      : await send(path, queryOf(query), JSON.stringify(record))
  return (await applyReplyRules(path, reply, token)) as Result | null
}

/** What `requestData` gives of a reply; for a request that went out another way. `token`: what it was sent with. */
export async function applyReplyRules(path: string, reply: ApiResponse, token: string): Promise<unknown> {
  const { code, message } = reply
  const text = (typeof message === 'string' && message.trim()) || NO_REASON
  const isSuccess = reply.success === true
  // Whose account is locked is told so: a new sign-in would not help him.
  if (code === 403 && text !== LOCKED_ACCOUNT) {
    // The first of several such answers clears the token.
    if (token && token === getToken()) events.emit('sessionEnded')
    else await login()
    return null
  }
  if (isSuccess && code === 200) return withoutNulls(reply.result) ?? {}
  if (code === 500 && !isSuccess && path === '/insurance/createInsureOrder') {
    return { errorMsg: '提交投保error', msg: message }
  }
  if (code === 1000 && !isSuccess) {
    void tell(text)
    told = { reason: text }
    return null
  }
  const isFailure = code === 500 || !isSuccess
  if (isFailure && text !== NO_SUCH_USER) {
    await showToast(text).catch(() => {})
    told = { reason: text }
  }
  return null
}

/** The platform writes null for what it has not. Left out, it gives way to every default, those of properties too. */
function withoutNulls(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value ?? undefined
  if (Array.isArray(value)) return value.filter((item) => item !== null).map(withoutNulls)
  const known = Object.entries(value).filter(([, item]) => item !== null)
  return Object.fromEntries(known.map(([key, item]) => [key, withoutNulls(item)]))
}

type Operation<Result, Sent> = undefined extends Sent
  ? (record?: Sent) => Promise<Result | null>
  : (record: Sent) => Promise<Result | null>

// Without the marks below, a page's code would hold every operation of each module that it takes one from.

/** An operation that reads: the record goes out as query parameters. */
/* @__NO_SIDE_EFFECTS__ */
export function get<Result = Done, Sent extends object | undefined = undefined>(path: string) {
  return ((record?: Sent) => requestData<Result>(path, record)) as Operation<Result, Sent>
}

/** An operation that sends its record as the JSON body. */
/* @__NO_SIDE_EFFECTS__ */
export function post<Result = Done, Sent extends object | undefined = undefined>(path: string) {
  return ((record?: Sent) => requestData<Result>(path, record, 'post')) as Operation<Result, Sent>
}

/** A POST whose record goes out as query parameters, with an empty JSON body. */
/* @__NO_SIDE_EFFECTS__ */
export function postQuery<Result = Done, Sent extends object | undefined = undefined>(path: string) {
  return ((record?: Sent) => requestData<Result>(path, {}, 'post', record)) as Operation<Result, Sent>
}

/** The entries of a list reply, [] when there are none or the request failed. */
export function listOf<Item>(reply: ListReply<Item> | null | undefined): Item[] {
  return Array.isArray(reply) ? reply : []
}

/** The text, number or id of a reply, undefined when there is none or the request failed. */
export function valueFrom<Value extends Id>(reply: ValueReply<Value> | null | undefined): Value | undefined {
  return typeof reply === 'object' ? undefined : reply
}

/**
 * The answer to a question; null when the request failed. An operation that asks one reads its reply itself: as a
 * condition an empty record would be a yes.
 */
export function isYes(reply: ValueReply<boolean> | null) {
  return reply === null ? null : reply === true
}
