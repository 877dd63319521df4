/*
 * Starts the app under different conditions: as a visitor, signed in, by a link, offline, with
 * damaged storage and after a reload. State is prepared before the app opens, because these tests
 * are about what it makes of the storage and the network at its start. The checks are mostly the
 * text of the top page and the address, including where a step back leads.
 */
import { HANGZHOU, expect, test } from './app'

test('a visitor meets the home page and can look around', async ({ app }) => {
  await app.open()
  await expect(app.top).toContainText('北京市')
  await app.top.getByText('我的', { exact: true }).click()
  await expect(app.page).toHaveURL(/mePages\/me$/)
})

test('a signed-in user is known from the start, also where a scan or a link opens another page', async ({ app }) => {
  await app.signInAs(5)
  await app.open('/pages/systemSetting/systemSetting?from=link')
  await expect(app.top).toContainText('退出登录')
  // The pattern ends with the page name, so the query of the link must be gone from the address.
  await expect(app.page).toHaveURL(/systemSetting$/)
  // The link was the first page opened, yet a step back has to end on the home page.
  await app.page.goBack()
  await expect(app.page).toHaveURL(/home\/home$/)
})

test('without a server the entry page shows, says so, and reacts', async ({ app }) => {
  await app.loseNetwork()
  await app.open()
  await expect(app.top).toContainText('加载失败')
  await app.top.getByText('我的', { exact: true }).click()
  await expect(app.page).toHaveURL(/mePages\/me$/)
})

test('damaged storage and an unknown address do not keep the app from starting', async ({ app, page }) => {
  // Runs before the app's own scripts on every load, so the app meets the broken values at once.
  // They are cut-off JSON that no parser accepts.
  await page.addInitScript(() => {
    for (const key of ['userInfo', 'userLocationInfo', 'TOKEN', 'sportId']) localStorage.setItem(key, '{"')
  })
  await app.open('/pages/no/where')
  await expect(app.top).toContainText('北京市')
})

test('a reload keeps the page, and the way back from it', async ({ app, page }) => {
  await app.signInAs(5)
  await app.open()
  await app.top.getByText('我的', { exact: true }).click()
  await app.top.getByRole('button', { name: '设置' }).click()
  await expect(app.top).toContainText('退出登录')
  await page.reload()
  await expect(app.top).toContainText('退出登录')
  await page.goBack()
  await expect(page).toHaveURL(/mePages\/me$/)
})

test('the first rows are asked for once, for the place and the sport of last time', async ({ app, page }) => {
  // Filled by a listener that is set before the first opening and stays for both rounds.
  const asked: URLSearchParams[] = []
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname === '/vorti/activity/list') asked.push(searchParams)
  })
  await app.signInAs(5)
  for (const stored of [{}, { userLocationInfo: HANGZHOU, sportId: 2 }]) {
    await app.store(stored)
    await app.open()
    await expect(app.top.getByRole('article').first()).toBeVisible()
  }
  // Exactly two entries for two openings: a request with default values before the stored ones are
  // read would show up here as a third.
  expect(asked.map((query) => [query.get('city'), query.get('sportId')])).toEqual([
    ['北京市', '0'],
    ['杭州市', '2'],
  ])
})
