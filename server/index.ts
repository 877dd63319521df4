/*
 * Puts one world behind a Hono app. Uploads, videos, assets and the map have routes of their own,
 * while the platform's operations share one table of handlers, keyed by method and path. For such
 * a request the handler is looked up, the user is found by his token, the parameters are merged,
 * and the world is brought up to the present before the handler runs. A result and a failure both
 * travel as JSON with HTTP status 200; the outcome is in the `code` of the body.
 */
import type { ApiResponse } from '@/common/request'
import { Hono } from 'hono'
import { userWith } from './access'
import { withAssetHost } from './assets'
import { type Address, type Call, Failure, type Operations, Query, type SignedInCall } from './call'
import { createWorld, type World } from './data'
import { passTime } from './data/passTime'
import { faceVideos } from './faceVideos'
import { mapService } from './mapService'
import { registerOperations } from './operations'
import { pictures } from './pictureHost'
import { simulated } from './simulated'
import { spreadsheets } from './spreadsheets'
import { storable } from './storable'
import { uploads } from './uploads'

/** A fresh platform server with its asset host and map service: its own data, its own clock. Tests may change its `world`. */
export function createServer({ now = Date.now }: { now?: () => number } = {}) {
  const world = createWorld(now)
  const app = new Hono()
  app.route('/', uploads())
  app.route('/', faceVideos(world))
  app.route('/assets-host', spreadsheets(world))
  app.route('/assets-host', pictures())
  app.route('/map-service', mapService())
  app.route('/simulated', simulated(world))
  const answer = platform(world)
  // Hono tries routes in the order they were added. The route of `faceVideos` also lies under
  // `/vorti/`, so it has to be mounted before these wildcards, which would answer it as an unknown
  // operation.
  for (const path of ['/vorti/*', '/store/*', '/match/api/*']) {
    app.all(path, async ({ req }) => {
      const reply = JSON.stringify(await answer(req.raw))
      return new Response(withAssetHost(reply, req.url), { headers: { 'Content-Type': 'application/json' } })
    })
  }
  return Object.assign(app, { world })
}

type Handler = (call: Call & { token: string }) => unknown

/** Answers the operations of src/api. */
function platform(world: World) {
  const handlers = new Map<string, Handler>()
  const register = (address: Address, handler: Handler) => {
    // A second handler for an address stops the server from being created, instead of silently
    // replacing the first.
    if (handlers.has(address)) throw new Error(`two handlers for ${address}`)
    handlers.set(address, handler)
  }
  const operations: Operations = {
    open: register,
    // The check runs at each call, ahead of the handler, so a handler registered here can count on
    // `user`.
    signedIn: (address, handler) => register(address, (call) => (isSignedIn(call) ? handler(call) : refuse())),
  }
  registerOperations(operations)

  return async (request: Request): Promise<ApiResponse> => {
    const url = new URL(request.url)
    const address = `${request.method} ${url.pathname}`
    const handler = handlers.get(address)
    if (!handler) {
      console.warn(`stand-in server: no operation ${address}`)
      return { code: 500, success: false, message: `暂不支持 ${address}`, result: null }
    }
    const token = request.headers.get('X-Access-Token') ?? ''
    const user = userWith(world.sessions.userId(token), world)
    // The body is spread last, so it wins over a parameter of the same name in the address.
    const sent = { ...Object.fromEntries(url.searchParams), ...(await bodyOf(request)) }
    const query = new Query(storable(sent) as typeof sent)
    const now = world.now()
    // What has fallen due by now must have happened before the handler looks at the world. Tests
    // use this, too: after moving the clock they send a request.
    passTime(world, now)
    try {
      const result = await handler({ query, user, token, data: world, now })
      return { code: 200, success: true, message: '', result: result ?? null }
    } catch (error) {
      // A `Failure` is an expected refusal, and its code and message go to the client without a
      // log entry. Anything else is logged, and the client sees only a general message with code
      // 500.
      if (!(error instanceof Failure)) console.error(`stand-in server: ${address}`, error)
      const { code, message } = error instanceof Failure ? error : { code: 500, message: '服务异常，请稍后重试' }
      return { code, success: false, message, result: null }
    }
  }
}

function isSignedIn(call: Call): call is SignedInCall {
  return call.user !== undefined
}

function refuse(): never {
  throw new Failure('请先登录', 403)
}

async function bodyOf(request: Request): Promise<object> {
  if (request.method === 'GET') return {}
  // A body that is missing or no valid JSON counts as one without values, so the handler still
  // runs.
  const body: unknown = await request.json().catch(() => null)
  return body !== null && typeof body === 'object' ? body : {}
}
