import { expect, test } from './app'

test.use({ viewport: { width: 1280, height: 900 }, isMobile: false })

test('on a desk the app stands in a phone-sized frame, at the address that was asked for', async ({ app, page }) => {
  await app.signInAs(3)
  await app.open('/pages/systemSetting/systemSetting')
  const phone = page.frameLocator('iframe')
  await expect(phone.getByText('退出登录')).toBeVisible()
  expect(await phone.locator('.page-frame').evaluate(({ clientWidth }) => clientWidth)).toBe(390)
})
