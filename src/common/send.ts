import { getToken } from './auth'
import config from './config'
import type { ApiResponse } from './request'

// How requests travel. The entry script asks with it before the rest of the code is there, so it brings little along.

interface EarlyReply {
  reply: Promise<ApiResponse>
  sentAt: number
}

/** The phone has no network: nothing has left it. */
export class UnsentError extends Error {}

/** How soon a request fails that can't leave the phone, in milliseconds. Later it may have arrived. */
const AT_ONCE = 500

/** How long an early reply may wait for the app, in milliseconds. */
const FRESH = 10_000

const earlyReplies = new Map<string, EarlyReply>()

const keyOf = (path: string, query: string) => `${getToken()} ${path}?${query}`

function serverPrefix(path: string) {
  if (path.startsWith('/api/')) return '/store'
  if (path.startsWith('/match/api')) return ''
  return '/vorti'
}

/** The entries that can stand in a URL: callers pass whole paging states, lists and records included. */
export function queryOf(...records: object[]) {
  const entries = records
    .flatMap((record) => Object.entries(record))
    .filter(([, value]) => value !== undefined && value !== null && typeof value !== 'object')
  return new URLSearchParams(Object.fromEntries(entries)).toString()
}

async function fetchReply(path: string, query: string, body?: string): Promise<ApiResponse> {
  const sentAt = Date.now()
  const response = await fetch(config.baseUrl + serverPrefix(path) + path + (query && `?${query}`), {
    method: body === undefined ? 'GET' : 'POST',
    headers: {
      'X-Access-Token': getToken(),
      'Request-Channel': config.requestChannel,
      ...(body !== undefined && { 'Content-Type': 'application/json' }),
    },
    body,
    // Toggles and status polls repeat the same URL and must reach the server each time.
    cache: 'no-store',
    signal: AbortSignal.timeout(config.networkTimeout),
  }).catch((error: unknown) => {
    throw Date.now() - sentAt < AT_ONCE ? new UnsentError(String(error)) : error
  })
  const reply: unknown = await response.json()
  // A gateway may answer in its place, with a record of its own.
  if (typeof reply !== 'object' || reply === null || !('code' in reply)) {
    throw new Error(`not a reply of the platform: ${response.status}`)
  }
  return reply as ApiResponse
}

/** Asks before the app is there: the first request that asks the same finds the reply. */
export function sendEarly(path: string, record: object = {}) {
  const query = queryOf(record)
  const key = keyOf(path, query)
  const reply = fetchReply(path, query)
  earlyReplies.set(key, { reply, sentAt: Date.now() })
  // Who looks for it then asks himself.
  reply.catch(() => earlyReplies.delete(key))
}

/** Posts the body, reads without one. Rejects without an answer, also when only a gateway's error page came. */
export function send(path: string, query: string, body?: string): Promise<ApiResponse> {
  const key = keyOf(path, query)
  const early = body === undefined ? earlyReplies.get(key) : undefined
  earlyReplies.delete(key)
  if (early && Date.now() - early.sentAt < FRESH) return early.reply
  return fetchReply(path, query, body)
}
