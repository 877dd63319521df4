/*
 * Drives the home page the way somebody with a phone would: the activity feed with its filters,
 * the notices laid over it, and the venue lists. Stored places, sign-ins, routes and request
 * listeners are set up before `app.open()`, because the first load already depends on them. What
 * the screen shows is then held against the requests that left the page, or against the server's
 * own answer. Where replies are held back, their order is chosen by the test and not by the
 * network.
 */
import { type App, HANGZHOU, expect, test } from './app'

/**
 * Fits only where a query follows `list` directly. One pattern serves for holding, for `unroute`
 * and for counting, so all of these mean the same requests.
 */
const LIST = /\/vorti\/activity\/list\?/

/** What the cards say of the activities, from the top. */
const rowsOf = (app: App) => app.top.locator('.activity-card .card-facts').allTextContents()

test('a visitor sees activities around the default place, and signs in to open one', async ({ app }) => {
  await app.open()
  await expect(app.top).toContainText('北京市')
  await app.top.getByRole('heading', { name: '工体' }).first().tap()
  await app.says('请先登录，即将跳转登陆页面')
  // The message only announces the jump, so the address is polled until it changes. The page's
  // route stands in the hash.
  await expect.poll(() => app.page.evaluate(() => location.hash)).toContain('loginPages/login')
})

test('the list holds every activity once, whatever the order of the replies', async ({ app, page }) => {
  await app.store({ userLocationInfo: HANGZHOU })
  await app.open()
  await expect(app.top.locator('.card-frame').first()).toBeVisible()

  // Holding starts only after the first cards are visible. The first load is therefore not among
  // the held ones, and index 0 belongs to 羽毛球, index 1 to 篮球.
  const held = await app.holdReplies(LIST)
  await app.top.getByRole('button', { name: '羽毛球' }).tap()
  await expect.poll(() => held.length).toBe(1)
  await app.top.getByRole('button', { name: '篮球' }).tap()
  await expect.poll(() => held.length).toBe(2)
  // The later question is answered first. The reply for 羽毛球 then arrives after the filter has
  // moved on and must not bring its rows into the list.
  held[1]!()
  await expect(app.top.locator('.activity-card').first()).toContainText('篮')
  // Has to come before the release below: requests for further pages that follow from scrolling
  // would otherwise be held as well, and the end would never be reached.
  await page.unroute(LIST)
  // The first one is late; the rest are further pages.
  for (const answer of held) answer()

  const end = app.top.getByText('· 到底啦 ·')
  // Each pass scrolls to the last row, which may bring another page and so a new last row. The
  // short timeout of 100 ms lets a pass fail quickly and scroll again, instead of waiting at a
  // place that is no longer the end.
  await expect(async () => {
    await app.top.locator('.feed-list').evaluate((list) => list.lastElementChild!.scrollIntoView())
    await expect(end).toBeVisible({ timeout: 100 })
  }).toPass()
  // Asks the server for the same list in a single page, past the app. The coordinates stand after
  // the spread and so replace those of `HANGZHOU`. The comparison holds as long as no more than 99
  // activities match.
  const query = new URLSearchParams({
    ...HANGZHOU,
    latitude: '30.2671',
    longitude: '120.1302',
    sportId: '2',
    pageSize: '99',
  })
  const reply = await app.server.request(`/vorti/activity/list?${query}`)
  const { result } = (await reply.json()) as { result: { records: { type: number }[] } }
  const rows = await rowsOf(app)
  // Records of another type are not counted as cards: of 12 records with 10 of type 1, the list
  // would have to show 10.
  expect(rows).toHaveLength(result.records.filter(({ type }) => type === 1).length)
  // A set drops equal texts, so one activity shown twice among 10 rows leaves 9. This needs
  // activities whose facts differ from each other.
  expect(new Set(rows).size).toBe(rows.length)
})

test('one tap leads from one filter to the next, and from the sports to a filter', async ({ app }) => {
  await app.store({ userLocationInfo: HANGZHOU })
  await app.open()
  // Each of these three buttons belongs to one panel, so its being visible tells which panel is
  // open. Locators are looked up anew at each use and can be made before the panels exist.
  const sports = app.button('网球')
  const areas = app.button('附近')
  const orders = app.button('距离优先')
  await app.button('更多').tap()
  await expect(sports).toBeVisible()
  await app.button('全城').tap()
  await expect(areas).toBeVisible()
  await expect(sports).toBeHidden()
  await app.button('智能排序').tap()
  await expect(orders).toBeVisible()
  await expect(areas).toBeHidden()
  await app.button('智能排序').first().tap()
  await expect(orders).toBeHidden()
})

test('back from an activity the list stands as it was left; back from elsewhere it is new', async ({ app, page }) => {
  let requests = 0
  // Listens before the page is opened, so the first load is counted too. Later checks compare with
  // a remembered count and need no exact number of loads.
  page.on('request', (request) => (requests += LIST.test(request.url()) ? 1 : 0))
  await app.store({ userLocationInfo: HANGZHOU })
  await app.signInAs(10)
  await app.open()
  const scrollTop = () =>
    page
      .locator('.page-scroller')
      .first()
      .evaluate((element) => element.scrollTop)
  const card = app.top.locator('.card-frame').nth(4)
  await card.scrollIntoViewIfNeeded()
  await card.getByRole('heading').tap()
  await expect(app.top).toContainText('已报名')
  // Read while the activity lies on top: the list's scroller is still in the document and can be
  // asked for its position.
  const before = { requests, top: await scrollTop() }

  await page.goBack()
  await expect(card).toBeVisible()
  // An equal position alone could also come from a reload that scrolls back; the unchanged number
  // of requests rules that out.
  expect(await scrollTop()).toBe(before.top)
  expect(requests).toBe(before.requests)

  await app.top.getByRole('button', { name: '活动/俱乐部/场馆' }).last().tap()
  await expect(app.top).toContainText('我发布的活动')
  await app.goBack()
  await expect.poll(() => requests).toBeGreaterThan(before.requests)
})

test('lost sports are asked for again by a tap; the next day the feed is new, also for who only left the app', async ({
  app,
  page,
}) => {
  let requests = 0
  page.on('request', (request) => (requests += LIST.test(request.url()) ? 1 : 0))
  // Loses only the first request for the sports. The tap on 更多 can then succeed, as the second
  // request goes through.
  await page.route('**/sport/sortList*', (route) => route.abort(), { times: 1 })
  await app.open()
  await expect(app.top.locator('.card-frame').first()).toBeVisible()
  await app.button('更多').tap()
  await app.top.getByRole('button', { name: '飞盘' }).last().tap()
  await expect(app.top.locator('.sport-strip')).toContainText('飞盘')

  const leaveAndReturn = () =>
    page.evaluate(() => {
      for (const hidden of [true, false]) {
        // `hidden` has to be redefined for the second value. Without `configurable` the second
        // pass would throw, since a fixed property can't change its value.
        Object.defineProperty(document, 'hidden', { configurable: true, value: hidden })
        document.dispatchEvent(new Event('visibilitychange'))
      }
    })
  const before = requests
  await leaveAndReturn()
  await page.clock.fastForward('24:00:00')
  // Neither a return on the same day nor the passing of 24 hours has sent a request. Only the next
  // return may do so.
  expect(requests).toBe(before)
  await leaveAndReturn()
  await expect.poll(() => requests).toBeGreaterThan(before)
})

test('unpaid orders come first, then the news of a version, and those only once', async ({ app, page }) => {
  const news = { id: 9, version: '2.0.0', isShow: 1, updateContent: '首页更快了。' }
  await page.route('**/serverLog/lastOne*', (route) =>
    route.fulfill({ json: { code: 200, success: true, result: news } }),
  )
  await app.signInAs(2)
  await app.open()
  const orders = app.top.getByText('您的未支付订单')
  const note = app.top.getByText(news.updateContent)
  const close = app.top.getByRole('button', { name: '关闭' })
  await expect(orders).toBeVisible()
  await expect(note).toBeHidden()
  await close.tap()
  await expect(note).toBeVisible()

  await page.reload()
  // The wait begins before the tap, so a quick answer can't be missed. Waiting until it has
  // finished matters for the last check: the note would also be hidden while its answer was still
  // under way.
  const answer = page.waitForResponse('**/serverLog/lastOne*')
  await close.tap()
  await (await answer).finished()
  await expect(orders).toBeHidden()
  await expect(note).toBeHidden()
})

test('each list of venues begins with its own order and distance, also when the user comes back', async ({
  app,
  page,
}) => {
  const asked: Record<string, string>[] = []
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    const query = Object.fromEntries(searchParams)
    // Only first pages are kept, so a further page loaded by scrolling can't pass for the latest
    // choice of filters.
    if (/\/(yueSportVenue|venue)\/list$/.test(pathname) && query.pageNo === '1') asked.push(query)
  })
  const tap = (name: string) => app.top.getByRole('button', { name, exact: true }).last().tap()
  const nearby = { orderBy: '0', distance: '10', sportType: '' }
  await app.store({ userLocationInfo: HANGZHOU })
  await app.open('/pages/home/home?tabId=4')
  await tap('篮球')
  await tap('人气最高')
  await tap('价格最低')
  // 人气最高 is replaced by 价格最低, which leaves order 3, while the distance of 10 stays from the start.
  // Polling the last entry passes over the questions in between.
  await expect.poll(() => asked.at(-1)).toMatchObject({ orderBy: '3', distance: '10', sportType: '2' })
  expect(asked[0]).toMatchObject(nearby)

  await tap('场馆名称')
  await expect(app.top).toContainText('搜索场馆')
  await app.goBack()
  // The list is asked for with its first values again: the sport and the order chosen before the
  // search are gone.
  await expect.poll(() => asked.at(-1)).toMatchObject(nearby)
  await app.top.getByRole('tab', { name: '购门票' }).tap()
  // This list names its parameters differently, so `nearby` the constant does not fit here and the
  // values are spelled out.
  await expect.poll(() => asked.at(-1)).toMatchObject({ sortRule: '1', nearby: '', sportId: '0' })
})
