/*
 * Checks the pages that show a web document in a frame: any address handed over in the link, and
 * the terms of use. Playwright's routes stand in for the web, answering with a fixed text or
 * breaking the request off.
 */
import { expect, test } from './app'

test('a page of the web fills the screen, whole address included', async ({ app, page }) => {
  // It has a query of its own. Unless encoded, its `&id=5` would be read as a parameter of the
  // app's page and be missing from the frame.
  const address = 'https://club.example/rights?from=app&id=5'
  await page.route('https://club.example/**', (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: '权益说明' }),
  )
  await app.open(`/pages/mePages/gzh?url=${encodeURIComponent(address)}&pageName=${encodeURIComponent('俱乐部权益')}`)
  await expect(page.frameLocator('iframe').getByText('权益说明')).toBeVisible()
  const frame = page.locator('iframe')
  await expect(frame).toHaveAttribute('src', address)
  expect((await frame.boundingBox())!.height).toBeGreaterThan(600)
  // Anybody can make such a link: its title must not pass for ours.
  await expect(page.getByText('俱乐部权益')).toBeVisible()
  await expect(page.getByText('此网页由 club.example 提供')).toBeVisible()

  // Without a scheme the address must still load over https, since the route above answers nothing
  // else.
  await app.open('/pages/mePages/gzh?url=club.example%2Frights')
  await expect(page.frameLocator('iframe').getByText('权益说明')).toBeVisible()
  await expect(page.getByText('此网页由 club.example 提供')).toBeVisible()
})

test('terms that did not come are asked for once more', async ({ app, page }) => {
  const document = '**/staticImg/user_protocol.html'
  await page.route(document, (route) => route.abort())
  await app.open('/pages/systemSetting/userAgreement')
  await expect(app.button('重新加载')).toBeVisible()
  await page.unroute(document)
  await app.button('重新加载').tap()
  await expect(page.frameLocator('iframe').getByText('服务内容')).toBeVisible()
})
