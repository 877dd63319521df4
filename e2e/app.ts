import { fileURLToPath } from 'node:url'
import { type Locator, type Page, type Request, type Route, expect, test as base } from '@playwright/test'
import { runnerImport } from 'vite'

type ServerModule = typeof import('../server')
type StandInServer = ReturnType<ServerModule['createServer']>

/** A Tuesday morning in the week that the demonstration data is made for. */
export const NOW = new Date('2026-12-22T09:00:00+08:00')

/** A place in the middle of the demonstration data. */
export const HANGZHOU = { city: '杭州市', name: '黄龙体育中心', latitude: 30.2671, longitude: 120.1302 }

const PICTURE = 'public/static/weixin1.jpg'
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

  private readonly others: App[] = []
  /** What the platform has been asked, and what it has answered. */
  private readonly calls = { asked: 0, answered: 0 }

  async answer(route: Route) {
    this.calls.asked += 1
    await answer(this.server, route)
    this.calls.answered += 1
  }

  /** Resolves once the app has asked nothing for a moment. */
  async rest() {
    const { asked } = this.calls
    await this.page.waitForTimeout(200)
    if (asked !== this.calls.asked || asked !== this.calls.answered) await this.rest()
  }

  /** Somebody else's phone, with the same platform server behind it. */
  async otherPhone() {
    const context = await this.page.context().browser()!.newContext()
    const other = await connect(await context.newPage(), this.server)
    this.others.push(other)
    return other
  }

  async closeOthers() {
    await Promise.all(this.others.map(({ page }) => page.context().close()))
  }

  /** What the phone has stored before the app starts. */
  async store(entries: Record<string, unknown>) {
    await this.page.addInitScript((values) => {
      // A frame in a sandbox has no storage.
      if (origin === 'null') return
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

  /** On the sign-in page, by a code that his phone gets. */
  async signInHere(userId: number) {
    await this.top.getByPlaceholder(/^手机号/).fill(this.userOf(userId).phone)
    await this.button('获取验证码').click()
    await expect(this.top.getByText(/^\d+s$/)).toBeVisible()
    await this.top.getByPlaceholder('验证码').fill('123456')
    await this.top.getByRole('checkbox').click()
    await this.button('登录/注册').click()
  }

  /** From now on the platform refuses the token that he began with: the next tap learns of it. */
  async endSession(userId: number) {
    await this.rest()
    await this.post(userId, '/vorti/user/logout')
  }

  /** What this user sends from elsewhere. */
  post(userId: number, path: string, body = {}) {
    const headers = { 'X-Access-Token': `user-${userId}` }
    return this.server.request(path, { method: 'POST', headers, body: JSON.stringify(body) })
  }

  /** Starts the app at an address. */
  async open(address = '') {
    // Coming from another page of the app only the part behind "#" would change, and the browser load nothing.
    if (this.page.url() !== 'about:blank') await this.page.goto('about:blank')
    await this.page.goto(address ? `/#${address}` : '/')
  }

  /** The page on top: covered pages stay in the document, closed ones until they have slid away. */
  get top() {
    return this.page.locator('.page-frame:not(.page-covered, [class*="-leave-"])')
  }

  /** The button on top: a sheet or a dialog stands behind the page that it covers. */
  button(name: string | RegExp) {
    return this.page.getByRole('button', { name, exact: true }).last()
  }

  /** Expects a toast, and sets the clock forward until it has passed: much happens only then. */
  async says(text: string) {
    await expect(this.page.getByRole('status').filter({ hasText: text })).toBeVisible()
    await this.page.clock.runFor(2000)
  }

  /** The app's own sheet, with the ways to pay. */
  get paySheet() {
    return this.page.locator('.pay-sheet')
  }

  /** What the provider asks, above the page's own sheet. */
  get provider() {
    return this.page.getByRole('dialog', { name: '微信支付' })
  }

  /** Taps what asks for a picture, and gives one. */
  async choosePicture(name: string | RegExp, count = 1) {
    await this.seeNoPictureSheet()
    await this.button(name).tap()
    await this.page.getByLabel('从相册选择').setInputFiles(Array.from({ length: count }, () => PICTURE))
  }

  /** That of the picture before may still be fading out. */
  seeNoPictureSheet() {
    return expect(this.page.getByRole('dialog', { name: '选择图片' })).toHaveCount(0)
  }

  /** The same where only the album is offered: it opens at once. */
  async choosePhoto(name: string | RegExp) {
    const chooser = this.page.waitForEvent('filechooser')
    await this.button(name).first().tap()
    await (await chooser).setFiles(PICTURE)
  }

  /** In the phone's own view. The next one has the same words: it may open once this one has gone. */
  async pickPlace(name: string) {
    const picker = this.page.getByRole('dialog', { name: '选择位置' })
    await picker.getByPlaceholder('搜索地点').fill(name)
    await picker.getByRole('listitem').filter({ hasText: name }).getByRole('button').tap()
    await picker.getByRole('button', { name: '确定' }).tap()
    await expect(picker).toHaveCount(0)
  }

  async acceptTerms() {
    await this.page.getByRole('checkbox', { name: '我已仔细阅读并同意' }).click()
  }

  /** Sets the clock forward, a second at a time, until that shows for which a user would wait. */
  async skipTo(locator: Locator) {
    await expect(async () => {
      await this.page.clock.runFor(1000)
      expect(await locator.isVisible()).toBe(true)
    }).toPass({ intervals: [50] })
  }

  activityOf(id: number) {
    return this.server.world.activities.find(({ activityId }) => activityId === id)!
  }

  userOf(id: number) {
    return this.server.world.users.find(({ userId }) => userId === id)!
  }

  clubOf(clubId: number) {
    return this.server.world.clubs.find(({ id }) => id === clubId)!
  }

  /** The sign-ups of a user and his friends. */
  entriesOf(activityId: number, user: number) {
    return this.activityOf(activityId).entries.filter(({ userId }) => userId === user)
  }

  /** The amounts that somebody has paid since the start. */
  get paidAmounts() {
    return this.server.world.orders.list.filter(({ state }) => state === 'paid').map(({ amount }) => amount)
  }

  /** The server learns only now that the last order is paid. */
  settleLastOrder() {
    const { orders } = this.server.world
    orders.settle(orders.list.at(-1)!.orderSn)
  }

  /** Presses the back key once a loading mask, which would swallow it, has gone. */
  async goBack() {
    await this.page.locator('.layer.mask').waitFor({ state: 'hidden' })
    await this.page.goBack()
  }

  /** A push message about an activity, as the phone hands it on once the app stands. */
  async tapMessage(activityId: number) {
    await this.page.locator('.page-frame').first().waitFor({ state: 'attached' })
    await this.page.evaluate((detail) => void dispatchEvent(new CustomEvent('pushmessage', { detail })), {
      type: 'click',
      payload: { activityId },
    })
  }

  async loseNetwork() {
    await this.page.route(isPlatform, abort)
  }

  async findNetwork() {
    await this.page.unroute(isPlatform, abort)
  }

  /** Holds such replies back; the test lets each go by calling it. */
  async holdReplies(url: string | RegExp) {
    const held: (() => void)[] = []
    await this.page.route(url, async (route) => {
      await new Promise<void>((resolve) => held.push(resolve))
      await route.fallback()
    })
    return held
  }

  /** The next such call takes effect, but the phone never learns of it. */
  async loseReply(path: string) {
    const call = async (route: Route) => {
      await ask(this.server, route.request())
      await route.abort()
    }
    await this.page.route(`**${path}`, call, { times: 1 })
  }

  /** The same, and the network is gone with it: nor can the phone ask what came of the call. */
  async loseNetworkDuring(path: string) {
    const call = async (route: Route) => {
      await this.loseNetwork()
      await ask(this.server, route.request())
      await route.abort()
    }
    await this.page.route(`**${path}`, call, { times: 1 })
  }

  /** The next such call does not arrive. */
  async loseRequest(path: string) {
    await this.page.route(`**${path}`, (route) => route.abort(), { times: 1 })
  }

  /** What was changed after a lost reply came too late: the user is told. */
  async standsAsSent() {
    await expect(this.page.getByText('您上次的内容已提交成功，之后的修改未提交，请核对')).toBeVisible()
    await this.button('我知道了').tap()
  }
}

const abort = (route: Route) => route.abort()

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

async function connect(page: Page, server: StandInServer) {
  await page.clock.install({ time: NOW })
  const app = new App(page, server)
  await page.route(isPlatform, (route) => app.answer(route))
  return app
}

export const test = base.extend<{ app: App }>({
  app: async ({ page }, use) => {
    const { createServer } = await loadServer()
    const started = Date.now()
    const server = createServer({ now: () => NOW.getTime() + Date.now() - started })
    const app = await connect(page, server)
    await use(app)
    await app.closeOthers()
  },
})

export { expect }
