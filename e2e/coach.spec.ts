/*
 * Checks the list of coaches: its filter, its loading page by page, the return from a profile, and
 * a lost connection. `openCoaches` leads to a loaded list, and `recordQueries` is called after it,
 * so that the first load is not counted among the queries a test causes.
 */
import type { Page } from '@playwright/test'
import { type App, HANGZHOU, expect, test } from './app'

const LIST = /\/vorti\/coach\/(coachList|trainList)\?/

async function openCoaches(app: App, userId = 3) {
  await app.store({ userLocationInfo: HANGZHOU })
  await app.signInAs(userId)
  await app.open('/pages/home/coach')
  // The last card shows that the first load is through; a recording begun earlier could catch it.
  await expect(app.top.locator('.card-ad-coach').last()).toContainText('我是阿杰教练')
}

/** What the list was asked for, each time that it began. */
function recordQueries(page: Page) {
  const queries: Record<string, string>[] = []
  page.on('request', (request) => {
    // Further pages of the same list are left out: just a request for page 1 means that the list
    // began anew. The returned array keeps filling after the call.
    const query = Object.fromEntries(new URL(request.url()).searchParams)
    if (LIST.test(request.url()) && query.pageNo === '1') queries.push(query)
  })
  return queries
}

const coaches = (app: App) => app.top.locator('.feed-list .coach-name')

test('finds a coach by what he should be like; only "确定" sends the choice', async ({ app, page }) => {
  await openCoaches(app)
  const queries = recordQueries(page)
  const tap = (name: string) => app.top.getByRole('button', { name, exact: true }).tap()

  await tap('筛选')
  await tap('女')
  await tap('男')
  // The second tap takes "男" back, so "女" alone remains, sent below as sexs '0'.
  await tap('男')
  await tap('5-10年')
  // Taps beside the sheet, which closes it without a request. The choice survives, as reopening
  // and confirming sends it unchanged.
  await page.touchscreen.tap(180, 700)
  await expect(app.top.getByText('授课模式')).toBeHidden()
  expect(queries).toHaveLength(0)

  await tap('筛选')
  await tap('确定')
  await expect(coaches(app)).toHaveText(['小雨教练', '栗子教练'])
  expect(queries.at(-1)).toMatchObject({ sexs: '0', employmentYearRange: '1', objects: '0,1', teachType: '0,1,2' })

  await tap('筛选')
  await tap('男')
  await tap('确定')
  await expect.poll(() => queries.at(-1)?.sexs).toBe('0,1')
  await tap('筛选')
  await tap('重置')
  await expect(app.top.locator('.card-ad-coach').last()).toContainText('我是阿杰教练')
  expect(queries.at(-1)).toMatchObject({ sexs: '0,1', employmentYearRange: '' })
})

test('a late page of one kind does not get among another kind', async ({ app, page }) => {
  // Held before the list opens, in case it asks for its second page early.
  const held = await app.holdReplies(/coachList\?.*pageNo=2/)
  await openCoaches(app)
  await app.top.locator('.feed-list').evaluate((list) => list.lastElementChild!.scrollIntoView())
  await expect.poll(() => held.length).toBe(1)

  await app.top.getByRole('button', { name: '个人教练' }).tap()
  await expect(coaches(app).first()).toHaveText('Kevin')
  const late = page.waitForResponse(/pageNo=2/)
  held[0]!()
  await (await late).finished()
  // Gives the page time to deal with the late reply; the right list is already there and would
  // match at once.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)))
  await expect(coaches(app)).toHaveText(['Kevin', '陈教练', '陈教练', '一鸣教练', '文博教练'])
})

test('back from a coach the list is new and looks in the whole city', async ({ app, page }) => {
  await openCoaches(app)
  const queries = recordQueries(page)
  await app.top.getByRole('button', { name: '全城' }).tap()
  await app.top.getByRole('button', { name: '上城区' }).tap()
  await expect(coaches(app)).toHaveText(['安安教练'])

  await coaches(app).tap()
  await expect(coaches(app)).toBeHidden()
  await app.goBack()
  await expect(app.top.getByRole('button', { name: '全城' })).toBeVisible()
  await expect(coaches(app).nth(1)).toBeVisible()
  // Two queries: the district that was tapped, then an empty area for the return.
  expect(queries.map(({ area }) => area)).toEqual(['上城区', ''])
})

test('without a connection the list offers to try again', async ({ app }) => {
  await openCoaches(app)
  await app.loseNetwork()
  await app.top.getByRole('button', { name: '推荐培训' }).tap()
  await expect(app.top.getByText('加载失败，请检查网络后重试')).toBeVisible()
  // A failed load must not pass for a list without entries.
  await expect(app.top.getByText('暂无培训')).toBeHidden()
})
