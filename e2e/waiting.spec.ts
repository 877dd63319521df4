import { expect, test } from './app'

const SOON = { timeout: 2000 }

test('nobody is locked in while the server hangs', async ({ app, page }) => {
  await app.signInAs(10)
  await app.open()
  await expect(app.top.locator('.card-frame').first()).toBeVisible()
  const held = await app.holdReplies(/\/vorti\/coach/)
  await app.button(/找教练/).tap()
  await expect(page.locator('.notice', { hasText: '加载中' })).toBeVisible()
  await app.button('我的').tap()
  await expect(page).toHaveURL(/mePages\/me$/, SOON)

  await app.button(/找教练/).tap()
  await expect.poll(() => held.length).toBeGreaterThan(1)
  await page.goBack()
  await expect(page).toHaveURL(/home\/home$/, SOON)
})

test("nor while a page's code hangs: its place has a way back", async ({ app, page }) => {
  await app.signInAs(10)
  await page.route(/activity_details.*\.js/, () => {})
  await app.open()
  const card = app.top.getByRole('button', { name: '去报名' }).first()
  for (const leave of [() => page.goBack(), () => app.button('返回').tap()]) {
    await card.tap()
    await expect(page.locator('.notice', { hasText: '加载中' })).toBeVisible()
    await leave()
    await expect(page).toHaveURL(/home\/home$/, SOON)
  }
})
