/*
 * Searches for activities, venues and cities, with replies that are refused, lost, cut short or
 * late. The tests step in between page and server by routing requests, and compare what was asked
 * as well as what is shown. The stored `HANGZHOU` values are set before each test opens its page.
 */
import { HANGZHOU, expect, test } from './app'

const SEARCH = '/pages/search_pages'

test.beforeEach(({ app }) => app.store(HANGZHOU))

test('a word finds activities, is kept, and goes only when the server has deleted it', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open(`${SEARCH}/search-act?city=杭州市&sportId=0`)
  const cards = app.top.locator('.activity-card')
  const field = app.top.getByRole('searchbox')
  await expect(cards.first()).toBeVisible()

  await field.fill(' 飞盘 ')
  await field.press('Enter')
  await expect(app.top.getByRole('button', { name: '飞盘', exact: true })).toBeVisible()
  // `allTextContents` reads the cards at once without waiting, so the wait for the kept word has
  // to come first.
  for (const text of await cards.allTextContents()) expect(text).toContain('飞盘')

  await field.fill('没有这样的活动')
  await app.top.getByRole('button', { name: '搜索', exact: true }).tap()
  await expect(app.top).toContainText('暂无相关活动')
  await app.top.getByRole('button', { name: '飞盘', exact: true }).tap()
  await expect(field).toHaveValue('飞盘')
  await expect(cards.first()).toContainText('飞盘')

  const refusal = { json: { code: 500, success: false, message: '删除失败' } }
  // Refuses one deletion; the second press of 确定 reaches the server.
  await page.route('**/activity/deleteRecord*', (route) => route.fulfill(refusal), { times: 1 })
  const remove = app.top.getByRole('button', { name: '删除历史记录' })
  const dialog = page.getByText('是否确认删除所有历史记录？')
  // The second of two quick taps does not close the dialog.
  const { x, y } = (await remove.boundingBox())!
  // Raw touches at fixed coordinates land on whatever is there by then. A locator's `tap` would
  // wait for the button to be uncovered, and the second touch would not hit the dialog.
  await Promise.all([1, 2].map(() => page.touchscreen.tap(x + 5, y + 5)))
  await page.getByRole('button', { name: '确定' }).tap()
  await app.says('删除失败')
  await expect(dialog).toBeVisible()
  await page.getByRole('button', { name: '确定' }).tap()
  await expect(dialog).toBeHidden()
  await expect(app.top).not.toContainText('最近搜索')
})

test('later pages belong to the word searched for; one that got lost can be asked for again', async ({ app, page }) => {
  // Page number and word in one text: '1' is the first page with an empty word, while a missing
  // parameter would read '1null'.
  const asked: string[] = []
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname.endsWith('/searchList')) asked.push(`${searchParams.get('pageNo')}${searchParams.get('keyWord')}`)
  })
  await app.open(`${SEARCH}/search-act?city=杭州市&sportId=0`)
  const cards = app.top.locator('.activity-card')
  await expect(cards).toHaveCount(15)

  // Typed but not submitted, so the second page must still be asked for without this word.
  await app.top.getByRole('searchbox').fill('飞盘')
  await page.route('**/activity/searchList*', (route) => route.abort(), { times: 1 })
  await cards.last().scrollIntoViewIfNeeded()
  const retry = app.top.getByRole('button', { name: '加载失败，点击重试' })
  await retry.tap()
  await expect(cards).toHaveCount(30)
  // Page 2 stands twice: the aborted request and the retry.
  expect(asked).toEqual(['1', '2', '2'])
})

test('the search for venues to book goes on behind a short page, until one is empty', async ({ app, page }) => {
  const asked: number[] = []
  await page.route('**/yueSportVenue/list*', async (route) => {
    const url = new URL(route.request().url())
    const pageNo = Number(url.searchParams.get('pageNo'))
    asked.push(pageNo)
    // Cuts the server's first page into pages of two: page 1 gets items 0 and 1, page 2 items 2
    // and 3, and page 3 is empty. That makes four cards and three requests.
    url.searchParams.set('pageNo', '1')
    const reply = (await (await app.server.request(String(url))).json()) as { result: object[] }
    const result = reply.result.slice(pageNo * 2 - 2, pageNo * 2)
    await route.fulfill({ json: { ...reply, result: pageNo < 3 ? result : [] } })
  })
  await app.open(`${SEARCH}/search-dw-venue?city=杭州市&sportId=2`)
  await expect(app.top.locator('.card-frame')).toHaveCount(4)
  await expect(app.top).toContainText('· 到底啦 ·')
  expect(asked).toEqual([1, 2, 3])
})

test('a city is found while the user types, whatever the order of the replies, and kept', async ({ app, page }) => {
  await app.open('/pages/homePages/citys')
  await expect(app.top).toContainText('当前定位城市：')
  const held = await app.holdReplies('**/area/searchCity*')
  const field = app.top.getByRole('searchbox')
  await field.fill('州')
  await field.fill('苏州')
  await expect.poll(() => held.length).toBe(2)
  // Lets the reply for 苏州 go first and the older one for 州 after it, which must not replace the
  // newer result.
  held[1]!()
  const found = app.top.getByRole('listitem').filter({ visible: true })
  await expect(found).toHaveText(['苏州市'])
  // Listening starts before the reply is released, otherwise it could arrive unnoticed.
  const late = page.waitForResponse('**/area/searchCity*')
  held[0]!()
  await late
  await expect(found).toHaveText(['苏州市'])
  await found.getByRole('button').tap()
  // The value is stored as JSON, so the quotation marks belong to it.
  expect(await page.evaluate(() => localStorage.getItem('city'))).toBe('"苏州市"')
})
