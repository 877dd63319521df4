import { expect, test } from './app'

test.use({ viewport: { width: 1280, height: 900 }, isMobile: false })

test('on a desk the app stands in a phone-sized frame, at the address that was asked for', async ({ app, page }) => {
  await app.signInAs(3)
  await app.open('/pages/systemSetting/systemSetting')
  const phone = page.frameLocator('iframe')
  await expect(phone.getByText('退出登录')).toBeVisible()
  expect(await phone.locator('.page-frame').evaluate(({ clientWidth }) => clientWidth)).toBe(390)
})

test('the mouse moves a picker as a finger does', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/add_hange?id=1&hangListLength=0')
  const phone = page.frameLocator('iframe')
  await phone.getByRole('button', { name: '级别' }).click()
  const start = (await phone.getByRole('button', { name: 'L1', exact: true }).boundingBox())!
  await page.mouse.move(start.x + 20, start.y + 20)
  await page.mouse.down()
  await page.mouse.move(start.x + 20, start.y - 68, { steps: 5 })
  await page.waitForTimeout(400)
  await page.mouse.up()
  await phone.getByRole('button', { name: '确认' }).click()
  await expect(phone.getByRole('button', { name: '级别' })).toContainText('L2')
})
