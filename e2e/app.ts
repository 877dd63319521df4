import { fileURLToPath } from 'node:url'
import { type Page, type Request, type Route, test as base } from '@playwright/test'
import { runnerImport } from 'vite'

type ServerModule = typeof import('../server')
type StandInServer = ReturnType<ServerModule['createServer']>

/** A Tuesday morning in the week that the demonstration data is made for. */
export const NOW = new Date('2026-12-22T09:00:00+08:00')

const PLATFORM = /^\/(vorti|store|match\/api|file\/upload|upload|map-service|simulated)(\/|$)/
const root = fileURLToPath(new URL('..', import.meta.url))

let serverModule: Promise<ServerModule> | undefined

/** The stand-in server's code, loaded once for each worker. */
async function loadServer() {
  serverModule ??= runnerImport<ServerModule>('/server/index.ts', {
    root,
    configFile: false,
    resolve: { alias: { '@': `${root}src`, '#server': `${root}server` } },
  }).then(({ module }) => module)
  return serverModule
}

/** A phone with the app, and a platform server of its own behind it. */
export class App {
  constructor(
    readonly page: Page,
    readonly server: StandInServer,
  ) {}

  /** What the phone has stored before the app starts. */
  async store(entries: Record<string, unknown>) {
    await this.page.addInitScript((values) => {
      // Only before the first start: a reload keeps what the app stored.
      const mark = `prepared ${Object.keys(values).join()}`
      if (sessionStorage.getItem(mark)) return
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
      sessionStorage.setItem(mark, '1')
    }, entries)
  }

  signInAs(userId: number) {
    return this.store({ TOKEN: `user-${userId}` })
  }

  async open(address = '') {
    await this.page.goto(address ? `/#${address}` : '/')
  }

  /** The page on top: covered pages stay in the document, closed ones until they have slid away. */
  get top() {
    return this.page.locator('.page-frame:not(.page-covered, [class*="-leave-"])')
  }

  /** Presses the back key once a loading mask, which would swallow it, has gone. */
  async goBack() {
    await this.page.locator('.layer.mask').waitFor({ state: 'hidden' })
    await this.page.goBack()
  }

  async loseNetwork() {
    await this.page.route(isPlatform, (route) => route.abort())
  }

  /** The next such call takes effect, but the phone never learns of it. */
  async loseReply(path: string) {
    const call = async (route: Route) => {
      await ask(this.server, route.request())
      await route.abort()
    }
    await this.page.route(`**${path}`, call, { times: 1 })
  }
}

const isPlatform = (url: URL) => PLATFORM.test(url.pathname)

async function ask(server: StandInServer, request: Request) {
  const body = request.postDataBuffer()
  return server.request(request.url(), {
    method: request.method(),
    headers: request.headers(),
    body: body ? new Uint8Array(body) : undefined,
  })
}

async function answer(server: StandInServer, route: Route) {
  const response = await ask(server, route.request())
  await route
    .fulfill({
      status: response.status,
      headers: Object.fromEntries(response.headers),
      body: Buffer.from(await response.arrayBuffer()),
    })
    // The page may have gone meanwhile.
    .catch(() => {})
}

export const test = base.extend<{ app: App }>({
  app: async ({ page }, use) => {
    const { createServer } = await loadServer()
    const started = Date.now()
    const server = createServer({ now: () => NOW.getTime() + Date.now() - started })
    await page.clock.install({ time: NOW })
    await page.route(isPlatform, (route) => answer(server, route))
    await use(new App(page, server))
  },
})

export { expect } from '@playwright/test'
